#include <gtest/gtest.h>

#include "HasContent.h"
#include "slots/features/ladder/SlotWinMultiplierChainGenerator.h"
#include "slots/runtime/HeadlessSlot.h"
#include "slots/runtime/states/IdleSlotState.h"

namespace velmora {
namespace {

// A slot whose archetypes promise a return must pay its wins, as they are offered, on average.
TEST(LadderOfWinsTest, PaysWhatItOffers) {
  if (!HasContent()) GTEST_SKIP();
  constexpr int kDraws = 4000;
  HeadlessGame game;
  HeadlessSlot slot(game, "MoonCastle");
  auto& chains = *slot.services->Get<SlotWinMultiplierChainGenerator>();
  auto& processor = *slot.services->Get<IWinProcessor>();
  for (const WinMultiplier win : chains.GetWinList()) {
    WinMultiplier sum;
    for (int i = 0; i < kDraws; ++i) {
      sum +=
          processor.ProcessWinnings(chains.GetPrototype(win))->winMultiplier + chains.ComingWin();
    }
    EXPECT_NEAR(sum.Multiplier() / kDraws, win.Multiplier(), 0.01 * win.Multiplier());
  }
}

TEST(LadderOfWinsTest, ItsSumGrowsFromStepToStep) {
  if (!HasContent()) GTEST_SKIP();
  HeadlessGame game;
  game.Get<LevelProgressService>().SetLevel(100);  // none is reached meanwhile, which would pay
  HeadlessSlot slot(game, "MoonCastle");
  const auto& chains = *slot.services->Get<SlotWinMultiplierChainGenerator>();
  const auto settle = [&] {
    slot.StepUntil([&] { return slot.IsIn<IdleSlotState>() && !chains.IsBlocked(); });
  };
  settle();
  std::int64_t shown = 0, most = 0;
  engine::Connection display =
      slot.context->Win().OnTotalWinChanged().Connect([&](const WinRecord& total, const auto&) {
        const std::int64_t value = total.TotalValue().Value;
        if (chains.IsBlocked()) EXPECT_GE(value, shown);
        shown = value;
        most = std::max(most, shown);
      });
  const auto spin = [&](WinMultiplier win) {
    WinTypeMultiplier forced;
    forced.multiplier = win;
    slot.slot->Activate(forced);
    slot.Send(SlotChannelChannelId::Input::SPIN);
    most = 0;
    settle();
  };
  const std::int64_t bet = slot.context->CurrentBet().Value;
  for (int i = 0; i < 20; ++i) {
    const std::int64_t before = game.Coins();
    spin(chains.GetWinList()[5 + i % 5]);
    EXPECT_EQ(most, game.Coins() - before + bet);
  }
  spin(WinMultiplier::ZERO);
  EXPECT_EQ(shown, 0);
  display.Disconnect();
}

}  // namespace
}  // namespace velmora
