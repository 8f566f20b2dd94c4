#pragma once

#include "engine/scene/Component.h"

namespace engine {

// A component that sets sizes or places by a rule. They run in each frame before the drawing, from
// the top of the tree down, until nothing changes any more.
class LayoutPart : public Component {
 public:
  // Whether anything changed. `isForced`: also what was moved by hand since the last time is put
  // back; without it such things stay until the rule has another result.
  virtual bool Arrange(bool isForced) = 0;

 protected:
  // Derived classes that override them call these too.
  void OnEnabled() override;
  void OnDisabled() override;
};

// Lays out a node and everything below it at once, for code that needs the places in this frame.
void RebuildLayout(const Node& node);

}  // namespace engine
