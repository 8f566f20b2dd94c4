#pragma once

#include "framework/animation/AnimationCommand.h"
#include "framework/screens/IScreenHolder.h"
#include "slots/presentation/highwin/SlotHighWinScreen.h"

namespace velmora {

// Celebrates a high win on its screen; ends when that has closed. Other wins take no time. Skipping
// changes nothing: the player closes the screen.
class HighWinScreenAnimationCommand final : public AnimationCommand {
 public:
  // Waits so many seconds first. A sum that the player knows is not counted up again.
  HighWinScreenAnimationCommand(engine::Ref<IScreenHolder> screenHolder, WinRecord win,
                                SlotWinType winType, double delay = 0, bool isKnown = false)
      : m_ScreenHolder(std::move(screenHolder)),
        m_Data{std::move(win), winType, isKnown},
        m_Delay(delay) {}

 private:
  engine::Task<> PlayInternal() override;

  engine::Ref<IScreenHolder> m_ScreenHolder;
  SlotHighWinScreenData m_Data;
  double m_Delay;
};

}  // namespace velmora
