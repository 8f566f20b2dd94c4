#pragma once

#include "framework/random/SeedRandom.h"
#include "framework/visuals/wheel/WheelAnimatorBase.h"

namespace velmora {

// Turns its node clockwise to the wanted slice: it draws back a little, runs, and slows down until
// it rests anywhere within that slice. The slices follow each other clockwise, the first at the
// top.
class WheelAnimator final : public WheelAnimatorBase {
  ENGINE_TYPE(WheelAnimator)
 public:
  void Setup(int itemCount, bool resetRotation, SliceHandler onSpinCompleted,
             SliceHandler onIndexChanged) override;
  engine::Task<int> Spin(int targetIndex) override;
  void Stop() override {}

 private:
  float PartAt(float seconds) const;
  void TurnTo(float angle);

  std::int32_t m_FullTurns = 3;
  float m_ChargeSeconds = 0.3f;
  float m_RunSeconds = 1;
  float m_SlowDownSeconds = 3;

  int m_ItemCount = 1;
  SliceHandler m_OnSpinCompleted;
  SliceHandler m_OnIndexChanged;
  std::optional<float> m_StartAngle;
  int m_Index = 0;
  SeedRandom m_Random;
};

}  // namespace velmora
