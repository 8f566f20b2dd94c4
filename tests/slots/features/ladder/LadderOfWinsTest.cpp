#include <gtest/gtest.h>

#include "HasContent.h"
#include "slots/features/ladder/SlotWinMultiplierChainGenerator.h"
#include "slots/runtime/HeadlessSlot.h"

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

}  // namespace
}  // namespace velmora
