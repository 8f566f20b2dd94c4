#include "meta/jigsaw/menu/GalleryWall.h"

#include <cmath>

#include "engine/data/Fields.h"

namespace velmora {

ENGINE_DESCRIBE(GalleryWall) {
  fields.Add("Tiles", m_Tiles);
  fields.Add("Silk", m_Silk);
  fields.Add("TileWidth", m_TileWidth);
}

void GalleryWall::ScrollTo(float x) {
  const float beyond = x - std::floor(x / m_TileWidth) * m_TileWidth;
  m_Tiles->SetAnchoredPosition({-beyond, m_Tiles->GetAnchoredPosition().y});
}

}  // namespace velmora
