#pragma once

#include "framework/animation/AnimationCommand.h"
#include "framework/screens/IScreenHolder.h"
#include "slots/presentation/highwin/SlotHighWinScreen.h"

namespace velmora {

// Celebrates a high win on its screen; ends when that has closed. Other wins take no time. Skipping
// changes nothing: the player closes the screen.
class HighWinScreenAnimationCommand final : public AnimationCommand {
 public:
  // Waits so many seconds first.
  HighWinScreenAnimationCommand(engine::Ref<IScreenHolder> screenHolder, SlotHighWinScreenData data,
                                double delay = 0)
      : m_ScreenHolder(std::move(screenHolder)), m_Data(std::move(data)), m_Delay(delay) {}

 private:
  engine::Task<> PlayInternal() override;

  engine::Ref<IScreenHolder> m_ScreenHolder;
  SlotHighWinScreenData m_Data;
  double m_Delay;
};

}  // namespace velmora
