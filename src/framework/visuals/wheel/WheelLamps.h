#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

namespace velmora {

// The lamps around a wheel, of which every second one is lit. They change places every half second,
// and with each Step.
class WheelLamps final : public engine::Component {
  ENGINE_TYPE(WheelLamps)
 public:
  void Step();
  void ShineAll();  // until the next Step

 private:
  void OnFrame() override;

  engine::Ref<engine::Node> m_Even;
  engine::Ref<engine::Node> m_Odd;
  bool m_ShineAll = false;
  double m_SteppedAt = 0;
};

}  // namespace velmora
