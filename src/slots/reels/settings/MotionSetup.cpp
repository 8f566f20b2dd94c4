/*
 * Turns progress, or the speed of a reel, into a value by way of an ease or a custom curve.
 */
#include "slots/reels/settings/MotionSetup.h"

#include <algorithm>

#include "engine/math/Math.h"

namespace velmora {

void MotionSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("Ease", Ease);
  fields.Add("CustomEase", CustomEase);
}

float MotionSetup::At(float t) const {
  const bool isCurve = Ease == engine::Ease::Custom && !CustomEase.IsEmpty();
  return isCurve ? CustomEase.At(t) : engine::Evaluate(Ease, t);
}

void SlotInterpolationSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("SingleValue", SingleValue);
  fields.Add("Value", Value);
  fields.Add("MinX", MinX);
  fields.Add("MaxX", MaxX);
  fields.Add("MinY", MinY);
  fields.Add("MaxY", MaxY);
  fields.Add("MotionSetup", MotionSetup);
}

float SlotInterpolationSetup::At(float x) const {
  if (SingleValue) return Value;
  // Avoids a division by zero below.
  if (MinX == MaxX) return MinY;
  x = std::clamp(x, std::min(MinX, MaxX), std::max(MinX, MaxX));
  // From MinX 2 to MaxX 6, x = 3 gives 0.25. Swapped limits work too: from 6 to 2, x = 5 also
  // gives 0.25. Clamp01 then cuts off eases that leave 0 to 1.
  const float t = (x - MinX) / (MaxX - MinX);
  return engine::Lerp(MinY, MaxY, engine::Clamp01(MotionSetup.At(t)));
}

}  // namespace velmora
