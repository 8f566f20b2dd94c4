#include <gtest/gtest.h>

#include "app/KilledGame.h"
#include "engine/data/Files.h"
#include "framework/messages/Messages.h"
#include "framework/random/SeedRandom.h"
#include "HasContent.h"
#include "meta/gifts/PiggyBankService.h"
#include "meta/minigames/MiniGamesService.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {
namespace {

// Notes each payment in the frame in which it is made.
class Payments final : public engine::Object {
 public:
  explicit Payments(KilledGame& game) : m_Game(game), m_MayHave{game.Coins()} {
    Messages().Subscribe(AnalyticsChannels::ON_TRANSACTION_COMPLETED, *this, &Payments::OnPaid);
    game.MayHave(m_MayHave);
  }
  // One that may also come at the next start.
  void MayWin(const std::vector<std::int64_t>& wins) {
    const std::int64_t coins = m_Game.Coins();
    for (const std::int64_t win : wins) m_MayHave.push_back(coins + win);
    m_Game.MayHave(m_MayHave);
  }

 private:
  void OnPaid(TransactionAnalyticsEventContext transaction) {
    if (transaction.CurrencyType != AnalyticsCurrencyType::Coins) return;
    m_MayHave.push_back(m_Game.Coins());
    m_Game.MayHave(m_MayHave);
  }
  KilledGame& m_Game;
  std::vector<std::int64_t> m_MayHave;
};

void MakeMiniGameReady() {
  const auto* lobby = engine::Scenes().FindComponent<MainScene>(engine::Search::All);
  const auto data = lobby->GetSceneContext()->UserData().Get<MiniGamesUserData>();
  data->TimerData->ExpirationUtcSeconds = 0;
  data->MarkAsDirty();
}

TEST(KilledPastimesTest, AMiniGameIsThereStillOrPaid) {
  if (!HasContent()) GTEST_SKIP();
  KilledGame::Play(6, [](KilledGame& game) {
    const auto note = engine::DataFolder() / "CoinsBeforeTheGame";
    const auto games = game.Get<MiniGamesService>();
    const std::string before = std::to_string(game.Coins());
    if (exists(note) && engine::ReadFile(note) == before) {
      ASSERT_TRUE(games->GetActiveMiniGame()) << "it is gone without a win";
    }
    const auto payments = engine::Make<Payments>(game);
    MakeMiniGameReady();
    game.Do("wait 0.2");
    engine::WriteFile(note, before);
    const std::string key = (*games->GetActiveMiniGame())->ScreenKey;
    game.KillWithin(40);
    game.Do(fmt::format("until MiniGames/Ready/{0}\ntap MiniGames/Ready/{0}\nuntil Turn", key));
    for (int i = key == "Balls" ? 5 : 1; i > 0; --i) game.Do("wait 0.6\ntap Turn");
    game.Do("until Double\nwait 0.5\ntap Double\nwait 7\ntap Collect\nuntil Buy\nwait 1");
    if (key == "Wheel") {
      const auto wheel = games->GetSequence().front();
      std::vector<std::int64_t> wins;
      for (const auto& first : games->GetPrizes(*wheel.GetSettings(), MiniGameType::Paid)) {
        for (const auto& second : games->GetPrizes(*wheel.GetSettings(), MiniGameType::Paid)) {
          wins.push_back(first.Value + second.Value);
        }
      }
      payments->MayWin(wins);
      game.Do("tap Buy\nuntil ConfirmPurchase\nwait 0.5\ntap ConfirmPurchase");
    }
    game.Do("wait 40");
  });
}

TEST(KilledPastimesTest, ThePigIsFullStillOrPaid) {
  if (!HasContent()) GTEST_SKIP();
  KilledGame::Play(5, [](KilledGame& game) {
    const auto pig = game.Get<PiggyBankService>();
    const auto payments = engine::Make<Payments>(game);
    for (int i = 0; i < 1000 && !pig->IsFull(); ++i) {
      Messages().Publish(SlotChannelChannelId::Output::PAID_SPIN_STARTED, 0.0f, 0);
    }
    payments->MayWin({pig->Coins().Value});
    game.KillWithin(12);
    game.Do("until PiggyBank\nwait 0.5\ntap PiggyBank\nwait 1");
    if (pig->IsForAd()) {
      game.Do("tap WatchAd\nwait 20");
    } else {
      game.Do("tap Buy\nuntil ConfirmPurchase\nwait 0.5\ntap ConfirmPurchase\nwait 20");
    }
  });
}

}  // namespace
}  // namespace velmora
