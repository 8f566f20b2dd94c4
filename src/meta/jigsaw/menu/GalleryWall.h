#pragma once

#include "engine/canvas/Image.h"
#include "engine/scene/Node.h"

namespace velmora {

// The wall on which the album's pictures hang. It repeats itself, so it can move for ever.
class GalleryWall final : public engine::Component {
  ENGINE_TYPE(GalleryWall)
 public:
  // Each album has its own, a picture that repeats.
  void SetSilk(const std::string& picture) { m_Silk->SetSprite(picture); }
  void ScrollTo(float x);

 private:
  engine::Ref<engine::Node> m_Tiles;  // one more than the screen is wide
  engine::Ref<engine::Image> m_Silk;
  float m_TileWidth = 448;
};

}  // namespace velmora
