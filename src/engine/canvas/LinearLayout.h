#pragma once

#include "engine/canvas/LayoutGroup.h"

namespace engine {

// How large an item becomes along an axis.
enum class ItemSize {
  Keep,       // as it is
  Preferred,  // as its LayoutItem or its content wants it
  Stretch,    // along the row: preferred, and its share of the room left; across: all the room
};

// Places items one after another. Use HorizontalLayout and VerticalLayout.
class LinearLayout : public LayoutGroup {
  ENGINE_TYPE(LinearLayout)
 public:
  float GetSpacing() const { return m_Spacing; }
  void SetSpacing(float spacing) { m_Spacing = spacing; }

  Vec2 GetPreferredSize(float width) const override;

 protected:
  explicit LinearLayout(bool isVertical) : m_IsVertical(isVertical) {}
  void PlaceItems() override;

 private:
  Vec2 WantedSize(const Node& item, float width) const;

  const bool m_IsVertical;
  float m_Spacing = 0;
  ItemSize m_ItemWidth = ItemSize::Keep;
  ItemSize m_ItemHeight = ItemSize::Keep;
  bool m_IsReversed = false;  // begins with the last child
};

class HorizontalLayout final : public LinearLayout {
  ENGINE_TYPE(HorizontalLayout)
 public:
  HorizontalLayout() : LinearLayout(false) {}
};

// The first child is on top.
class VerticalLayout final : public LinearLayout {
  ENGINE_TYPE(VerticalLayout)
 public:
  VerticalLayout() : LinearLayout(true) {}
};

}  // namespace engine
