#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Node.h"

namespace velmora {

// The wall on which the album's pictures hang. It repeats itself, so it can move for ever.
class GalleryWall final : public engine::Component {
  ENGINE_TYPE(GalleryWall)
 public:
  void ScrollTo(float x);

 private:
  engine::Ref<engine::Node> m_Tiles;  // one more than the screen is wide
  float m_TileWidth = 448;
};

}  // namespace velmora
