#pragma once

#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/SizeFitter.h"

namespace velmora {

// Shares its rectangle among the children, in about as many columns as rows: 3 x 2 for five.
class FlexGrid final : public engine::LayoutGroup {
  ENGINE_TYPE(FlexGrid)
 public:
  engine::Vec2 GetPreferredSize(float) const override { return GetRoom(); }

 private:
  void PlaceItems() override;

  engine::Vec2 m_Spacing;
};

// As large as its content, and at least as large as its parent.
class SmartContentSizeFitter final : public engine::SizeFitter {
  ENGINE_TYPE(SmartContentSizeFitter)
 private:
  engine::Vec2 Limit(engine::Vec2 size) const override;

  bool m_MinSizeAsParent = false;
};

}  // namespace velmora
