#pragma once

#include "framework/random/SeedRandom.h"
#include "framework/visuals/wheel/WheelAnimatorBase.h"

namespace velmora {

// Chooses one slice after another at random until it is stopped, whatever the target: only for
// wheels on which nothing is decided before.
class RandomizedNonWheelAnimator final : public WheelAnimatorBase {
  ENGINE_TYPE(RandomizedNonWheelAnimator)
 public:
  void Setup(int itemCount, bool resetRotation, SliceHandler onSpinCompleted,
             SliceHandler onIndexChanged) override;
  engine::Task<int> Spin(int targetIndex) override;
  void Stop() override;

 private:
  int m_ItemCount = 0;
  SliceHandler m_OnSpinCompleted;
  SliceHandler m_OnIndexChanged;
  int m_Index = -1;  // before the first choice
  bool m_IsSpinning = false;
  SeedRandom m_Random;
};

}  // namespace velmora
