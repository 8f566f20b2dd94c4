#pragma once

#include "engine/canvas/LayoutPart.h"
#include "engine/data/Fields.h"

namespace velmora {

// Keeps its node, and so what hangs on its edges, to the part of the screen that nothing covers:
// no notch, no rounded corner, none of the bands that are left free. On a screen that is wider or
// narrower than its limits the node stays in the middle.
class CanvasScalerCustom final : public engine::LayoutPart {
  ENGINE_TYPE(CanvasScalerCustom)
 public:
  bool Arrange(bool isForced) override;

 private:
  void OnAwake() override;

  float m_ShiftYTop = 0;
  float m_ShiftYBottom = 0;
  float m_MaximumAspectRatio = 2.3f;
  float m_MinimumAspectRatio = 1.59f;
};

// Leaves a band free at the bottom: shrinks what fills the screen to the part above it.
class CanvasScalerAdvanced final : public engine::Component {
  ENGINE_TYPE(CanvasScalerAdvanced)
 public:
  void Refresh();

 private:
  float m_ShiftYBottom = 0;
  std::vector<engine::Ref<engine::Node>> m_ScrollItems;
};

// Keeps the proportions of its node where those above are scaled more in one direction.
class ScaleConstantRatio final : public engine::Component {
  ENGINE_TYPE(ScaleConstantRatio)

  void OnFrame() override;
};

}  // namespace velmora
