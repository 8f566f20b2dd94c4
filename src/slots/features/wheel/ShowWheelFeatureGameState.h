#pragma once

#include "slots/features/FeatureGameStates.h"
#include "slots/features/wheel/WheelFeatureGameContext.h"

namespace velmora {

// The whole game with the wheel, from its promise to the sum that it has won.
class ShowWheelFeatureGameState final : public FeatureGameState {
 public:
  ShowWheelFeatureGameState(ISlot& slot, WheelFeatureGameContext& context)
      : FeatureGameState(slot, context), m_Wheel(context) {}

 private:
  engine::Task<> Play() override;
  engine::Task<> ShowFeatureStartScreen();
  engine::Task<> ShowFeatureFinishScreen();

  WheelFeatureGameContext& m_Wheel;
};

}  // namespace velmora
