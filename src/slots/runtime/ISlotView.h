#pragma once

#include "economy/CurrencyValue.h"
#include "engine/object/Signal.h"
#include "engine/task/Task.h"
#include "engine/task/Waits.h"
#include "slots/outcome/SlotWinType.h"

namespace velmora {

class ScreenWidget;

// Where the screen of a slot has room for the widgets of feature games.
enum class SlotScreenPlacement {
  BottomRight = 0,
  SlotZone = 1,
  BottomFreeSpin = 2,
  BottomBuyFeatureGame = 3,
  UnderTopAndBottomBar = 4,
  BottomUnderSpinHandle = 5,
};

// The slot's screen as the slot sees it.
class ISlotView {
 public:
  virtual ~ISlotView() = default;
  // The player can't leave while anybody blocks the exit.
  virtual bool ExitLocked() const = 0;
  virtual void AddExitBlocker(const void* blocker) = 0;
  virtual void RemoveExitBlocker(const void* blocker) = 0;
  virtual engine::Signal<bool /*locked*/>& OnExitBlockerChanged() = 0;

  // Not covered by another screen or panel.
  virtual bool IsVisible() const = 0;
  // Its bars appear or go.
  virtual engine::Task<> FadePanels(bool fadeIn) = 0;

  // A widget from its template.
  virtual engine::Task<engine::Ref<ScreenWidget>> InstantiateComponent(
      std::string widgetTemplate, SlotScreenPlacement placement, bool active) = 0;
  // Ends when it was shown.
  virtual engine::Task<> ShowBottomBarHighWin(SlotWinType winType, CurrencyValue win) = 0;
};

// For what the slot shows by itself: with the tap before, the player may have opened an album or
// the shop, and it must not come over that. Also ends when the slot was left.
inline engine::Task<> WaitUntilVisible(engine::Ref<ISlotView> slot) {
  return engine::Until([slot] { return !slot || slot->IsVisible(); });
}

}  // namespace velmora
