#pragma once

#include "engine/data/Fields.h"
#include "engine/motion/Ease.h"

namespace velmora {

// The curve of a motion, as data gives it.
struct MotionSetup {
  engine::Ease Ease = engine::Ease::Linear;
  engine::Curve CustomEase;  // counts when the ease is Custom

  float At(float t) const;
  void DescribeTo(engine::Fields& fields);
};

// A value, or one that depends on the speed of the reel: MinY at MinX to MaxY at MaxX, and no
// further.
struct SlotInterpolationSetup {
  bool SingleValue = true;
  float Value = 0;
  float MinX = 0, MaxX = 0;
  float MinY = 0, MaxY = 0;
  velmora::MotionSetup MotionSetup;

  float At(float x) const;
  void DescribeTo(engine::Fields& fields);
};

}  // namespace velmora
