#pragma once

#include "engine/log/Log.h"
#include "services/screens/GameScreenHolder.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

class SimpleSlotScreen;
class SlotPayTableScreen;

// The screens of a slot: its own at the bottom, popups above it. The back key leaves the slot from
// there.
class SimpleSlotScreenHolder final : public GameScreenHolder,
                                     public IInitializeWithContext<ISlotContext> {
  ENGINE_TYPE(SimpleSlotScreenHolder)
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override { GameScreenHolder::DeInitialize(); }

  // Makes the slot's own screen before its services need it, and those that come over it while the
  // player spins, so that the first of each begins at once.
  engine::Task<engine::Ref<SimpleSlotScreen>> PreInitSlotScreen();

  // Those that the scene brings along, once its services are there.
  engine::Task<> PreInitScreens();

  // A popup that a game within the slot shows later. If that fails, the slot can be played without;
  // who needs the screen tries again.
  template <typename TScreenId>
  engine::Task<> TryToPreInit(TScreenId screen) {
    try {
      co_await PreInitScreen(screen);
    } catch (const std::exception& error) {
      engine::LogError("A screen of the slot failed: {}", error.what());
    }
  }

 private:
  engine::Task<> PreInitPopups();
  void OnBackAction() override;
  std::string GetAnalyticsName(ScreenType screen) const override;

  // Of a slot that has its own in its scene, in place of those that the settings name.
  engine::Ref<SimpleSlotScreen> m_CustomSlotScreen;
  engine::Ref<SlotPayTableScreen> m_PayTableScreen;

  engine::Ref<ISlotContext> m_SlotContext;
};

}  // namespace velmora
