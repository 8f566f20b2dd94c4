#include "slots/runtime/SimpleSlot.h"

#include <gmock/gmock.h>

#include "engine/data/Files.h"
#include "slots/runtime/HeadlessSlot.h"
#include "slots/runtime/states/CleanupSlotState.h"
#include "slots/runtime/states/IdleSlotState.h"

namespace velmora {
namespace {

using Input = SlotChannelChannelId::Input;

class SimpleSlotTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!exists(engine::GameFolder() / "build/content")) {
      GTEST_SKIP() << "tools/content has made no grids yet";
    }
    BrainService::Reset(1);
  }
};

TEST_F(SimpleSlotTest, PlaysFromTheEntranceToTheWayOut) {
  HeadlessGame game;
  HeadlessSlot slot(game, "GoldenOrchard");
  while (!slot.IsIn<IdleSlotState>()) slot.Step();
  std::int64_t expected = game.Coins();
  for (int i = 0; i < 50; ++i) {
    slot.Send(Input::SPIN);
    expected -= slot.context->CurrentBet().Value;
    EXPECT_EQ(game.Coins(), expected);
    do slot.Step();
    while (!slot.IsIn<IdleSlotState>());
    expected += slot.context->CurrentSpin()->Win().Value;
    EXPECT_EQ(game.Coins(), expected);
    EXPECT_EQ(slot.context->CurrentSpin()->SpinNumber(), i + 1);
  }
  slot.Send(Input::BACK);
  EXPECT_FALSE(slot.Step());
}

}  // namespace
}  // namespace velmora
