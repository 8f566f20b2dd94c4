#pragma once

#include "framework/animation/AnimationCommand.h"
#include "framework/screens/IScreenHolder.h"
#include "slots/presentation/highwin/SlotHighWinScreen.h"
#include "slots/runtime/ISlotView.h"

namespace velmora {

// Celebrates a high win on its screen; ends when that has closed. Other wins take no time. Skipping
// changes nothing: the player closes the screen.
class HighWinScreenAnimationCommand final : public AnimationCommand {
 public:
  // Waits so many seconds first, and until a `slot` is visible.
  HighWinScreenAnimationCommand(engine::Ref<IScreenHolder> screenHolder, SlotHighWinScreenData data,
                                double delay = 0, engine::Ref<ISlotView> slot = {})
      : m_ScreenHolder(std::move(screenHolder)),
        m_Data(std::move(data)),
        m_Delay(delay),
        m_Slot(std::move(slot)) {}

 private:
  engine::Task<> PlayInternal() override;

  engine::Ref<IScreenHolder> m_ScreenHolder;
  SlotHighWinScreenData m_Data;
  double m_Delay;
  engine::Ref<ISlotView> m_Slot;
};

}  // namespace velmora
