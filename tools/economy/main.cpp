// Lets made-up new players play at the bet that the game chooses, or a higher one when they are
// rich, twenty minutes a day and each day in the next slot that is open. They take each day's gift,
// and open the free chest when their coins run out; they watch no ads and buy nothing. Tells how
// their coins last, how fast they rise, and where the coins come from:
//
//   velmora_economy [PLAYERS] [SPINS] [SEED]        1000 players, 1000 spins each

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

constexpr int kSpinsPerDay = 300;
constexpr int kManySpins = 1000;
const auto kSpinTime = engine::TimeSpan::FromSeconds(4);
const auto kBreak = engine::TimeSpan::FromHours(23);
constexpr int kBand = 5;  // levels

struct Band {
  double bet = 0;
  double win = 0;
  double levelUps = 0;
  double gifts = 0;
  std::int64_t spins = 0;
  std::int64_t hits = 0;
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
  MadeUpPlayer(std::vector<Band>& bands, PastimeNotes& notes) : m_Bands(bands), m_Notes(notes) {
    Messages().Subscribe(AnalyticsChannels::ON_TRANSACTION_COMPLETED, *this,
                         &MadeUpPlayer::OnTransaction);
  }

  Result Play(int spins) {
    for (int wanted = kSpinsPerDay; wanted <= spins; wanted += kSpinsPerDay) {
      TakeGift();
      for (const auto& pastime : m_Pastimes) pastime->BeginDay();
      HeadlessSlot slot(m_Game, ChooseSlot());
      while (!slot.IsIn<IdleSlotState>()) slot.Step();
      int left = kSpinsPerDay;
      for (; left > 0 && ChooseBet(slot); --left) Spin(slot);
      for (const auto& pastime : m_Pastimes) pastime->EndDay();
      ++m_Result.days;
      if (left > 0) ++m_Result.shortDays;
      m_Game.clock->start += kBreak;
    }
    for (const auto& pastime : m_Pastimes) pastime->Report(m_Notes);
    m_Result.level = m_Levels.GetLevel();
    return m_Result;
  }

 private:
  void TakeGift() {
    const std::int64_t coins = m_Game.Coins();
    m_Game.data->Get<CommonUserData>()->SetLastDailyResetUtc(m_Game.clock->UtcNow());
    m_Game.Get<WelcomeWeekService>().Claim();
    m_Game.Get<ReturnWeekService>().Claim();
    CurrentBand().gifts += static_cast<double>(m_Game.Coins() - coins);
  }

  std::string ChooseSlot() const {
    std::vector<std::string> open;
    for (const auto& slot : BaseSettingsManager::Get<SlotUnlockSettings>()->SlotUnlockDefinitions) {
      if (slot.RequiredLevel <= m_Levels.GetLevel()) open.push_back(slot.Game->GetName());
    }
    return open[m_Result.days % open.size()];
  }

  // Bets more once the coins last for long. When they are short, takes a chest, or else goes down
  // with the bet rather than stop.
  bool ChooseBet(HeadlessSlot& slot) {
    PlayerBetsService& bets = slot.Bets();
    while (m_Game.Coins() > kManySpins * bets.CurrentBet().Value && bets.CanIncreaseBet()) {
      bets.IncreaseBet();
    }
    if (!bets.CanDeductBet()) m_Game.Get<AdChestsService>().Open(0, [](const OpenedAdChest&) {});
    while (!bets.CanDeductBet() && bets.CanDecreaseBet()) bets.DecreaseBet();
    return bets.CanDeductBet();
  }

  void OnTransaction(TransactionAnalyticsEventContext transaction) {
    if (transaction.CurrencyType != AnalyticsCurrencyType::Coins) return;
    const auto coins = static_cast<double>(transaction.Value);
    (transaction.Source.starts_with("level_up") ? m_LevelUps : CurrentBand().gifts) += coins;
  }
  Band& CurrentBand() {
    return m_Bands[std::min<std::size_t>((m_Levels.GetLevel() - 1) / kBand, m_Bands.size() - 1)];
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
  std::vector<std::unique_ptr<Pastime>> m_Pastimes = MakePastimes(m_Game);
  std::vector<Band>& m_Bands;
  PastimeNotes& m_Notes;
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

void Simulate(int players, int spins, int seed) {
  engine::SetLogWritten(false);
  std::vector<Band> bands(20);
  std::vector<Result> results;
  PastimeNotes notes;
  for (int i = 0; i < players; ++i) {
    BrainService::Reset(seed + i);
    results.push_back(engine::Make<MadeUpPlayer>(bands, notes)->Play(spins));
  }

  const auto sum = [&](int Result::*member) {
    return std::accumulate(results.begin(), results.end(), 0,
                           [&](int total, const Result& result) { return total + result.*member; });
  };
  fmt::print("{} players, {} spins each\n\n{:<34}{:>9}{:>9}{:>9}{:>9}{:>9}\n", players, spins, "",
             "least", "5 %", "half", "95 %", "most");
  PrintSpread("first level-up after spins", results, &Result::firstLevelUp);
  PrintSpread("second slot after spins", results, &Result::secondSlot);
  PrintSpread("level at the end", results, &Result::level);
  PrintSpread("coins for so many spins: at worst", results, &Result::fewestSpins);
  PrintSpread("                         at the end", results, &Result::spinsLeft);
  for (const auto& [what, values] : notes) PrintSpread(what, values);
  fmt::print("\ndays on which the coins ran short: {:.1f} %\n\n",
             100.0 * sum(&Result::shortDays) / sum(&Result::days));
  fmt::print("{:<12}{:>10}{:>10}{:>10}{:>10}{:>10}\n", "levels", "spins", "hit rate", "return",
             "level-ups", "gifts");
  for (int from = 1; const Band& band : bands) {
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
    return argc > place ? std::atoi(argv[place]) : otherwise;
  };
  velmora::Simulate(std::max(number(1, 1000), 1), std::max(number(2, 1000), 1), number(3, 1));
  engine::StopThreadPool();
  return 0;
} catch (const std::exception& error) {
  fmt::print(stderr, "economy: {}\n", error.what());
  return 1;
}
