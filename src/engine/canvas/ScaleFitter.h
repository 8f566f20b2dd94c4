#pragma once

#include "engine/canvas/Insets.h"
#include "engine/canvas/LayoutPart.h"
#include "engine/data/Fields.h"

namespace engine {

// Scales its node, which keeps its size, so that it is as large as has room in its parent: for
// things whose parts must keep their places.
class ScaleFitter final : public LayoutPart {
  ENGINE_TYPE(ScaleFitter)
 public:
  bool Arrange(bool isForced) override;

 private:
  Insets m_Margin;        // left free in the parent
  bool m_Covers = false;  // at least as large as its parent instead, and wherever it was moved to
  float m_Most = 1000;    // 1: only shrinks
  float m_Scale = 0;
};

}  // namespace engine
