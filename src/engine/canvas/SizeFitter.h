#pragma once

#include "engine/canvas/LayoutPart.h"
#include "engine/data/Fields.h"

namespace engine {

// Makes its node as large as its content wants it: a text, a picture, a layout group.
class SizeFitter : public LayoutPart {
  ENGINE_TYPE(SizeFitter)
 public:
  bool Arrange(bool isForced) override;

 protected:
  // Lets a derived class change the size before it is set.
  virtual Vec2 Limit(Vec2 size) const { return size; }

 private:
  bool m_Width = true;
  bool m_Height = true;
};

}  // namespace engine
