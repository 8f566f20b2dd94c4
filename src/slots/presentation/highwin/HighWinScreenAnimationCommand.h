#pragma once

#include "framework/animation/AnimationCommand.h"
#include "framework/screens/IScreenHolder.h"
#include "slots/outcome/SlotWinType.h"
#include "slots/runtime/WinData.h"

namespace velmora {

// Celebrates a high win on its screen; ends when that has closed. Other wins take no time. Skipping
// changes nothing: the player closes the screen.
class HighWinScreenAnimationCommand final : public AnimationCommand {
 public:
  // Waits so many seconds first.
  HighWinScreenAnimationCommand(engine::Ref<IScreenHolder> screenHolder, WinRecord win,
                                SlotWinType winType, double delay = 0)
      : m_ScreenHolder(std::move(screenHolder)),
        m_Win(std::move(win)),
        m_WinType(winType),
        m_Delay(delay) {}

 private:
  engine::Task<> PlayInternal() override;

  engine::Ref<IScreenHolder> m_ScreenHolder;
  WinRecord m_Win;
  SlotWinType m_WinType;
  double m_Delay;
};

}  // namespace velmora
