#include "framework/visuals/animators/AnimationPreset.h"

namespace velmora {

void AnimationPreset::Event::DescribeTo(engine::Fields& fields) {
  fields.Add("Time", Time);
  fields.Add("Calls", Calls);
}

void AnimationPreset::DescribeTo(engine::Fields& fields) {
  fields.Add("Clip", Clip);
  fields.Add("Events", Events);
}

}  // namespace velmora
