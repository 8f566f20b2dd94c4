#pragma once

#include <vector>

#include "engine/canvas/Image.h"
#include "engine/scene/Component.h"

namespace velmora {

// Shows pictures a second time, as a polished floor below them does: upside down, soft, and fainter
// with the distance. Its node hangs on their lower edge.
class Reflection final : public engine::Component {
  ENGINE_TYPE(Reflection)
 public:
  // After so much of it nothing is left. Less saves drawing where something else stands before it.
  void SetLength(float length);

 private:
  void OnAwake() override;

  std::vector<engine::Ref<engine::Image>> m_Pictures;
  float m_Length = 150;
};

}  // namespace velmora
