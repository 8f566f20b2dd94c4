#pragma once

#include "engine/canvas/LayoutPart.h"
#include "engine/data/Fields.h"

namespace engine {

// Scales its node, which keeps its size and place, up until no edge of the display shows beside it:
// for grounds that belong to something which is laid out by another rule.
class ScreenCover final : public LayoutPart {
  ENGINE_TYPE(ScreenCover)
 public:
  bool Arrange(bool isForced) override;

 private:
  float m_Scale = 1;
};

}  // namespace engine
