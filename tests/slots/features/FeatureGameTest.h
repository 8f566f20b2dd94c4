#pragma once

#include <gmock/gmock.h>

#include "HasContent.h"
#include "slots/features/FeatureSlotModule.h"
#include "slots/runtime/HeadlessSlot.h"
#include "slots/runtime/states/IdleSlotState.h"

namespace velmora {

// Plays the feature game of a whole slot without a screen.
class FeatureGameTest : public testing::Test {
 protected:
  explicit FeatureGameTest(const char* name) : m_Name(name) {}

  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
    BrainService::Reset(1);
    game = std::make_unique<HeadlessGame>();
    Open();
  }
  void TearDown() override {
    slot = nullptr;
    game = nullptr;
  }

  virtual void Open() {
    slot = std::make_unique<HeadlessSlot>(*game, m_Name);
    module = slot->services->Get<FeatureSlotModule>();
    StepUntil([this] { return slot->IsIn<IdleSlotState>(); });
  }
  template <typename Condition>
  void StepUntil(Condition condition) {
    int frames = 0;
    do slot->Step();
    while (!condition() && ++frames < 100000);
    ASSERT_LT(frames, 100000) << "the slot hangs";
  }
  // The next spin brings a game. Returns what both win in all.
  std::int64_t BeginRide() {
    module->StartFeatureGame();
    const int spins = SpinNumber();
    slot->Send(SlotChannelChannelId::Input::SPIN);
    StepUntil([&] { return SpinNumber() > spins; });
    const IWinData& win = slot->context->Win();
    return (win.TotalWin() + win.UnprocessedWin() + win.ComingWin()).TotalValue().Value;
  }
  void EndRide() {
    StepUntil([this] {
      const FeatureGameContext& context = *module->Context();
      return slot->IsIn<IdleSlotState>() && !context.GameActive() && !context.ShouldTrigger();
    });
  }
  int SpinNumber() const {
    const ISpinData* spin = slot->context->CurrentSpin();
    return spin ? spin->SpinNumber() : 0;
  }

  std::unique_ptr<HeadlessGame> game;
  std::unique_ptr<HeadlessSlot> slot;
  engine::Ref<FeatureSlotModule> module;

 private:
  const char* m_Name;
};

}  // namespace velmora
