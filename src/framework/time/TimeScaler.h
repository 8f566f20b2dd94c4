#pragma once

#include "engine/canvas/Label.h"
#include "engine/object/Ref.h"
#include "engine/scene/Component.h"

namespace velmora {

// Sets the speed of the game in its scene, and shows testers for a moment what they have chosen.
// The template debug/time-scale has one.
class TimeScaler final : public engine::Component {
  ENGINE_TYPE(TimeScaler)
 public:
  // The game's own factor; the speed itself stays between 0.009 and 50.
  static void SetTimeScale(float multiplier);
  // The testers'.
  static void SetTimeScaleDebug(float multiplier);

 private:
  void OnStart() override;
  void OnFrame() override;

  float m_StartTimeScaleMultiplier = 1;
  engine::Ref<engine::Node> m_Box;
  engine::Ref<engine::Label> m_Label;
};

}  // namespace velmora
