#pragma once

#include <vector>

#include "engine/canvas/Insets.h"
#include "engine/canvas/LayoutContent.h"
#include "engine/canvas/LayoutPart.h"
#include "engine/data/Fields.h"

namespace engine {

enum class LayoutAlign {
  TopLeft,
  Top,
  TopRight,
  Left,
  Center,
  Right,
  BottomLeft,
  Bottom,
  BottomRight,
};

// Places the active children of its node. Switched off it leaves them where they are. Derive from
// it for a rule of your own: call Place for each of GetItems() in PlaceItems.
class LayoutGroup : public LayoutPart, public ILayoutContent {
  ENGINE_TYPE(LayoutGroup)
 public:
  const Insets& GetPadding() const { return m_Padding; }
  void SetPadding(const Insets& padding) { m_Padding = padding; }
  // Where the items stand when there is room left.
  void SetAlign(LayoutAlign align) { m_Align = align; }

  bool Arrange(bool isForced) override;

 protected:
  virtual void PlaceItems() = 0;
  // From the upper left corner of the node to that of the item; y counts downwards.
  void Place(Node& item, Vec2 corner, Vec2 size) { m_Placed.push_back({&item, corner, size}); }

  // The node's size without the padding.
  Vec2 GetRoom() const;
  // Of something so large, when it is aligned.
  Vec2 AlignedCorner(Vec2 size) const;

  // The active children, without those whose LayoutItem leaves them out.
  const std::vector<Node*>& GetItems() const;

 private:
  struct Placed {
    Node* item;
    Vec2 corner, size;
    bool operator==(const Placed&) const = default;
  };

  Insets m_Padding;
  LayoutAlign m_Align = LayoutAlign::TopLeft;
  mutable std::vector<Node*> m_Items;
  std::vector<Placed> m_Placed;
  std::vector<Placed> m_LastPlaced;
};

}  // namespace engine
