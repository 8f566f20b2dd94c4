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
    slot->StepUntilIn<IdleSlotState>();
  }
  // The next spin brings a game. Returns the balance with all that both will have won.
  std::int64_t BeginRide() {
    module->StartFeatureGame();
    slot->slot->RegisterSpinListener(*m_Draw);
    m_Draw->balance.reset();
    slot->Send(SlotChannelChannelId::Input::SPIN);
    slot->StepUntil([&] { return m_Draw->balance.has_value(); });
    return *m_Draw->balance;
  }
  void EndRide() {
    slot->StepUntil([this] {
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
  // Without popups and animations a whole game may end in the frame in which it is drawn.
  struct Draw final : engine::Object, ISlotSpinListeners {
    explicit Draw(FeatureGameTest& test) : test(test) {}
    void OnSpin(const ISlotRuntimeData& data, std::int64_t) override {
      const IWinData& win = data.Win();
      if (balance) return;
      balance = test.game->Coins() +
                (win.TotalWin() + win.UnprocessedWin() + win.ComingWin()).TotalValue().Value;
    }
    FeatureGameTest& test;
    std::optional<std::int64_t> balance;
  };

  const char* m_Name;
  std::shared_ptr<Draw> m_Draw = engine::Make<Draw>(*this);
};

}  // namespace velmora
