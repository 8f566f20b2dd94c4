// Lets made-up new players play at the bet that the game chooses, or a higher one when they are
// rich, twenty minutes at a time and each day in the next slot that is open. They take every gift
// that needs no ad, or none at all, and buy nothing. Tells how their coins last, how fast they
// rise, and where the coins come from:
//
//   velmora_economy [PLAYERS] [DAYS] [SPINS A DAY] [SEED] [none]
//
// 40 players, 60 days and 300 spins if not given.

#include <fmt/format.h>

#include <numeric>

#include "economy/levels/GameUnlockingService.h"
#include "engine/log/Log.h"
#include "engine/task/ThreadPool.h"
#include "Pastime.h"
#include "services/analytics/AnalyticsChannels.h"
#include "slots/runtime/HeadlessSlot.h"
#include "slots/runtime/states/IdleSlotState.h"

namespace velmora {
namespace {

constexpr int kSpinsPerVisit = 300;
constexpr int kManySpins = 1000;
const auto kSpinTime = engine::TimeSpan::FromSeconds(4);
constexpr int kBand = 5;  // levels

struct Band {
  double bet = 0;
  double win = 0;
  double levelUps = 0;
  double gifts = 0;
  std::int64_t spins = 0;
  std::int64_t hits = 0;
};

struct Habits {
  int days = 0;
  int spinsPerDay = 0;
  bool takesGifts = true;
};

// Of all players.
struct Books {
  std::vector<Band> bands = std::vector<Band>(20);
  std::map<std::string, double> given;  // by its source, in suggested bets
  PastimeNotes notes;
};

struct Result {
  int firstLevelUp = 0;  // after so many spins; 0: never
  int secondSlot = 0;
  int level = 1;
  double spinsLeft = 0;    // that the coins pay for at the end
  double fewestSpins = 0;  // that they ever paid for
  int days = 0;
  int shortDays = 0;  // that ended because the coins were short of the lowest bet
};

class MadeUpPlayer final : public engine::Object {
 public:
  MadeUpPlayer(const Habits& habits, Books& books) : m_Habits(habits), m_Books(books) {
    if (habits.takesGifts) m_Pastimes = MakePastimes(m_Game);
    Messages().Subscribe(AnalyticsChannels::ON_TRANSACTION_COMPLETED, *this,
                         &MadeUpPlayer::OnTransaction);
  }

  Result Play() {
    for (; m_Result.days < m_Habits.days; ++m_Result.days) PlayDay();
    for (const auto& pastime : m_Pastimes) pastime->Report(m_Books.notes);
    m_Result.level = m_Levels.GetLevel();
    return m_Result;
  }

 private:
  void PlayDay() {
    if (m_Habits.takesGifts) TakeGift();
    for (const auto& pastime : m_Pastimes) pastime->BeginDay();
    const engine::DateTime morning = m_Game.clock->start;
    const int visits = (m_Habits.spinsPerDay + kSpinsPerVisit - 1) / kSpinsPerVisit;
    bool isShort = false;
    for (int visit = 1; visit <= visits; ++visit) {
      isShort |= !Visit(m_Habits.spinsPerDay / visits);
      m_Game.clock->start = morning + engine::TimeSpan::FromHours(24.0 * visit / visits);
      for (int i = 0; i < 10; ++i) m_Game.events->OnUpdate();  // a timer each
    }
    for (const auto& pastime : m_Pastimes) pastime->EndDay();
    m_Result.shortDays += isShort;
  }

  // False when the coins have run short.
  bool Visit(int spins) {
    if (m_Habits.takesGifts) OpenChest();
    for (const auto& pastime : m_Pastimes) pastime->BeginVisit();
    HeadlessSlot slot(m_Game, ChooseSlot());
    while (!slot.IsIn<IdleSlotState>()) slot.Step();
    for (; spins > 0 && ChooseBet(slot); --spins) Spin(slot);
    return spins == 0;
  }

  void TakeGift() {
    const std::int64_t coins = m_Game.Coins();
    m_Game.data->Get<CommonUserData>()->SetLastDailyResetUtc(m_Game.clock->UtcNow());
    m_Game.Get<WelcomeWeekService>().Claim();
    m_Game.Get<ReturnWeekService>().Claim();
    NoteGift("weeks", static_cast<double>(m_Game.Coins() - coins));
  }
  void OpenChest() {
    m_Game.Get<AdChestsService>().Open(0, [](const OpenedAdChest&) {});
  }

  std::string ChooseSlot() const {
    std::vector<std::string> open;
    for (const auto& slot : BaseSettingsManager::Get<SlotUnlockSettings>()->SlotUnlockDefinitions) {
      if (slot.RequiredLevel <= m_Levels.GetLevel()) open.push_back(slot.Game->GetName());
    }
    return open[m_Result.days % open.size()];
  }

  // Bets more once the coins last for long. When they are short, opens the free chest that the game
  // then offers, and goes down with the bet rather than stop.
  bool ChooseBet(HeadlessSlot& slot) {
    PlayerBetsService& bets = slot.Bets();
    while (m_Game.Coins() > kManySpins * bets.CurrentBet().Value && bets.CanIncreaseBet()) {
      bets.IncreaseBet();
    }
    if (!bets.CanDeductBet()) OpenChest();
    while (!bets.CanDeductBet() && bets.CanDecreaseBet()) bets.DecreaseBet();
    return bets.CanDeductBet();
  }

  void OnTransaction(TransactionAnalyticsEventContext transaction) {
    if (transaction.CurrencyType != AnalyticsCurrencyType::Coins) return;
    const auto coins = static_cast<double>(transaction.Value);
    const auto isFrom = [&](const char* source) { return transaction.Source.starts_with(source); };
    if (isFrom("level_up")) {
      m_LevelUps += coins;
      return NoteGiven("levels", coins);
    }
    NoteGift(isFrom("ad_chest") ? "chests"
             : isFrom("city")   ? "city"
             : isFrom("puzzle") ? "albums"
                                : "mini games",
             coins);
  }
  void NoteGift(const char* source, double coins) {
    CurrentBand().gifts += coins;
    NoteGiven(source, coins);
  }
  void NoteGiven(const char* source, double coins) {
    const CurrencyValue bet = m_Game.Get<PlayerBetsUnlockService>().GetSuggestedBet();
    m_Books.given[source] += coins / static_cast<double>(bet.Value);
  }
  Band& CurrentBand() {
    auto& bands = m_Books.bands;
    return bands[std::min<std::size_t>((m_Levels.GetLevel() - 1) / kBand, bands.size() - 1)];
  }

  void Spin(HeadlessSlot& slot) {
    m_Game.clock->start += kSpinTime;
    m_Game.events->OnUpdate();
    Band& band = CurrentBand();
    const std::int64_t coins = m_Game.Coins();
    m_LevelUps = 0;
    const bool isFree = slot.context->FreeSpinCount() > 0;
    const ISpinData* const last = slot.context->CurrentSpin();
    slot.Send(SlotChannelChannelId::Input::SPIN);
    int frames = 0;
    do {
      if (++frames % 50 == 0) slot.Step(0.1);  // something is still being made or shown
      slot.slot->OnUpdate(1.0f / 60);
    } while (!slot.IsIn<IdleSlotState>());
    if (++m_Spins % 20 == 0) engine::Frames().Step(0);  // frees what the spins have left behind

    // Whatever has paid them: spins, rides at their end, turns of a wheel.
    band.win += static_cast<double>(m_Game.Coins() - coins) - m_LevelUps;
    band.levelUps += m_LevelUps;
    if (slot.context->CurrentSpin() == last) return;  // a ride was begun or ended
    const ISpinData& spin = *slot.context->CurrentSpin();
    if (!isFree) {
      band.bet += static_cast<double>(spin.Bet().Value);
      band.win += static_cast<double>(spin.Bet().Value);
    }
    ++band.spins;
    if (spin.IsWin()) ++band.hits;
    Note(static_cast<double>(m_Game.Coins()) / static_cast<double>(slot.Bets().CurrentBet().Value));
  }

  void Note(double spinsLeft) {
    const auto notice = [this](int& after, int level) {
      if (after == 0 && m_Levels.GetLevel() >= level) after = m_Spins;
    };
    notice(m_Result.firstLevelUp, 2);
    notice(m_Result.secondSlot, m_SecondSlotLevel);
    m_Result.spinsLeft = spinsLeft;
    m_Result.fewestSpins = m_Spins == 1 ? spinsLeft : std::min(m_Result.fewestSpins, spinsLeft);
  }

  HeadlessGame m_Game;
  LevelProgressService& m_Levels = m_Game.Get<LevelProgressService>();
  int m_SecondSlotLevel =
      BaseSettingsManager::Get<SlotUnlockSettings>()->SlotUnlockDefinitions.at(1).RequiredLevel;
  std::vector<std::unique_ptr<Pastime>> m_Pastimes;
  const Habits m_Habits;
  Books& m_Books;
  Result m_Result;
  int m_Spins = 0;
  double m_LevelUps = 0;  // what the last spin has brought
};

void PrintSpread(const std::string& what, std::vector<double> values) {
  std::ranges::sort(values);
  const auto at = [&](double part) {
    return values[static_cast<std::size_t>(part * double(values.size() - 1))];
  };
  fmt::print("{:<34}{:>9.0f}{:>9.0f}{:>9.0f}{:>9.0f}{:>9.0f}\n", what, at(0), at(0.05), at(0.5),
             at(0.95), at(1));
}
template <typename Value>
void PrintSpread(const char* what, const std::vector<Result>& results, Value Result::*member) {
  std::vector<double> values;
  for (const Result& result : results) values.push_back(static_cast<double>(result.*member));
  PrintSpread(what, std::move(values));
}

void Simulate(int players, const Habits& habits, int seed) {
  engine::SetLogWritten(false);
  Books books;
  std::vector<Result> results;
  for (int i = 0; i < players; ++i) {
    BrainService::Reset(seed + i);
    results.push_back(engine::Make<MadeUpPlayer>(habits, books)->Play());
  }

  const auto sum = [&](int Result::*member) {
    return std::accumulate(results.begin(), results.end(), 0,
                           [&](int total, const Result& result) { return total + result.*member; });
  };
  fmt::print("{} players, {} days, {} spins a day, {} gifts\n\n{:<34}{:>9}{:>9}{:>9}{:>9}{:>9}\n",
             players, habits.days, habits.spinsPerDay, habits.takesGifts ? "all" : "no", "",
             "least", "5 %", "half", "95 %", "most");
  PrintSpread("first level-up after spins", results, &Result::firstLevelUp);
  PrintSpread("second slot after spins", results, &Result::secondSlot);
  PrintSpread("level at the end", results, &Result::level);
  PrintSpread("coins for so many spins: at worst", results, &Result::fewestSpins);
  PrintSpread("                         at the end", results, &Result::spinsLeft);
  for (const auto& [what, values] : books.notes) PrintSpread(what, values);
  const auto hasEnough = [](const Result& result) {
    return result.spinsLeft >= 250 && result.spinsLeft <= 1000;
  };
  fmt::print("\nplayers with coins for 250 to 1000 spins: {:.0f} %",
             100.0 * double(std::ranges::count_if(results, hasEnough)) / players);
  fmt::print("\ndays on which the coins ran short: {:.1f} %\n\n",
             100.0 * sum(&Result::shortDays) / sum(&Result::days));
  double total = 0;
  for (const auto& [source, bets] : books.given) total += bets;
  for (const auto& [source, bets] : books.given) {
    fmt::print("{:<12}{:>6.1f} bets a day{:>6.1f} % of what is given\n", source,
               bets / sum(&Result::days), 100 * bets / total);
  }
  fmt::print("\n{:<12}{:>10}{:>10}{:>10}{:>10}{:>10}\n", "levels", "spins", "hit rate", "return",
             "level-ups", "gifts");
  for (int from = 1; const Band& band : books.bands) {
    if (band.spins > 0) {
      fmt::print("{:<12}{:>10}{:>9.1f}%{:>9.1f}%{:>9.1f}%{:>9.1f}%\n",
                 fmt::format("{} - {}", from, from + kBand - 1), band.spins,
                 100.0 * double(band.hits) / double(band.spins), 100 * band.win / band.bet,
                 100 * band.levelUps / band.bet, 100 * band.gifts / band.bet);
    }
    from += kBand;
  }
}

}  // namespace
}  // namespace velmora

int main(int argc, char** argv) try {
  const auto number = [&](int place, int otherwise) {
    const int value = argc > place ? std::atoi(argv[place]) : otherwise;
    if (value > 0) return value;
    throw std::invalid_argument(
        "usage: velmora_economy [PLAYERS] [DAYS] [SPINS A DAY] [SEED] [none]");
  };
  const velmora::Habits habits{.days = number(2, 60),
                               .spinsPerDay = number(3, 300),
                               .takesGifts = argc <= 5 || argv[5] != std::string_view("none")};
  velmora::Simulate(number(1, 40), habits, number(4, 1));
  engine::StopThreadPool();
  return 0;
} catch (const std::exception& error) {
  fmt::print(stderr, "economy: {}\n", error.what());
  return 1;
}
