#pragma once

#include "engine/canvas/Graphic.h"

namespace engine {

// Shows a texture that is no picture of the game's own: a photo, a blurred background.
class RawImage final : public Graphic {
  ENGINE_TYPE(RawImage)
 public:
  const std::shared_ptr<Texture>& GetShownTexture() const { return m_Texture; }
  void SetTexture(std::shared_ptr<Texture> texture);

 private:
  void FillMesh(Mesh& mesh, const Rect& rect) override;
  Texture* GetTexture() const override { return m_Texture.get(); }

  std::shared_ptr<Texture> m_Texture;
  Rect m_Part = {0, 0, 1, 1};  // to show, as fractions from the upper left corner
};

}  // namespace engine
