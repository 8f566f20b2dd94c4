#pragma once

#include "engine/canvas/LayoutPart.h"
#include "engine/data/Fields.h"

namespace engine {

// Keeps its node's proportions.
class AspectFitter final : public LayoutPart {
  ENGINE_TYPE(AspectFitter)
 public:
  enum class Mode {
    WidthControlsHeight,
    HeightControlsWidth,
    FitInParent,  // as large as has room
    CoverParent,  // as small as leaves no gap: backgrounds
  };

  void SetRatio(float ratio) { m_Ratio = ratio; }
  bool Arrange(bool isForced) override;

 private:
  Mode m_Mode = Mode::FitInParent;
  float m_Ratio = 1;  // width / height
};

}  // namespace engine
