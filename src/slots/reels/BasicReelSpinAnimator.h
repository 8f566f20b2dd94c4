#pragma once

#include "slots/reels/ReelSpinAnimator.h"

namespace velmora {

// A reel that turns: it draws back, gains speed, runs until it is told to stop, and passes the
// place of its result a little before it comes to rest there. See CylinderSpinAnimationSetup.
class BasicReelSpinAnimator final : public ReelSpinAnimator {
  ENGINE_TYPE(BasicReelSpinAnimator)
 public:
  bool Accepts(const SlotReelMovementSetup& movement) const override;

  // While it runs; not any more when it lands.
  void ChangeSpeed(const BasicReelSpinSpeedModifierSetup& change);
  bool IsChangingSpeed() const { return m_SpeedChange.has_value(); }

 private:
  struct SpeedChange {
    BasicReelSpinSpeedModifierSetup setup;
    float from, to;
    float time = 0;
  };

  engine::Task<> Move(Spin spin) override;
  void Run(float seconds);  // at the reel's speed
  engine::Task<> Land(const CylinderSpinAnimationSetup* setup);
  // `curve` goes from 0 to 1, and perhaps beyond it on the way.
  engine::Task<> MoveBy(float cells, float seconds, std::function<float(float)> curve);
  float CellsPerSecond() const { return m_Speed * float(GetCells().GetInnerCellCount()); }

  float m_Speed = 0;  // reel heights a second
  bool m_IsReversed = false;
  bool m_IsRunning = false;
  std::optional<SpeedChange> m_SpeedChange;
};

}  // namespace velmora
