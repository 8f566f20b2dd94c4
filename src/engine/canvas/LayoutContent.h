#pragma once

#include "engine/math/Math.h"

namespace engine {

class Node;

// A component whose content wants a certain size: texts, pictures, groups.
class ILayoutContent {
 public:
  virtual ~ILayoutContent() = default;
  // When it may be at most so wide. Below 0: any size will do.
  virtual Vec2 GetPreferredSize(float width) const = 0;
};

constexpr float kAnyWidth = 1e6f;

// What a layout gives a node that may have the size it likes: a LayoutItem's wish, else its
// content's, else what it has.
Vec2 PreferredSize(const Node& node, float width = kAnyWidth);

}  // namespace engine
