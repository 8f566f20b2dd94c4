#pragma once

#include <string>

#include "engine/canvas/Graphic.h"
#include "engine/canvas/LayoutContent.h"
#include "engine/draw/Sprite.h"

namespace engine {

// Shows a picture; without one a plain rectangle in its colour.
class Image : public Graphic, public ILayoutContent {
  ENGINE_TYPE(Image)
 public:
  enum class Type {
    Sliced,  // stretched; a border, if the picture has one, keeps its size
    Simple,  // stretched with its border
    Tiled,
    Filled,  // cut off at the fill amount
  };

  const std::shared_ptr<Sprite>& GetSprite() const { return m_Sprite; }
  void SetSprite(std::shared_ptr<Sprite> sprite);
  void SetSprite(const std::string& name);
  // Shown in place of the sprite while it is set.
  void SetOverrideSprite(std::shared_ptr<Sprite> sprite);
  // The one that shows.
  const std::shared_ptr<Sprite>& GetShownSprite() const {
    return m_OverrideSprite ? m_OverrideSprite : m_Sprite;
  }

  void SetType(Type type);
  const SpriteFill& GetFill() const { return m_Fill; }
  void SetFill(const SpriteFill& fill);
  void SetFillAmount(float amount);  // 0 to 1
  // Keeps the picture's proportions within the rectangle.
  bool PreservesAspect() const { return m_PreservesAspect; }
  void SetPreserveAspect(bool preserve);
  // Larger: the border of a sliced picture gets thinner, the tiles of a tiled one smaller.
  void SetPixelsPerUnitMultiplier(float multiplier);

  // Gives the node the picture's size.
  void SetNativeSize();
  Vec2 GetPreferredSize(float width) const override;

 protected:
  void FillMesh(Mesh& mesh, const Rect& rect) override;
  Texture* GetTexture() const override;

 private:
  template <typename T>
  void Change(T& field, const T& value);

  std::shared_ptr<Sprite> m_Sprite;
  std::shared_ptr<Sprite> m_OverrideSprite;
  Type m_Type = Type::Sliced;
  SpriteFill m_Fill;
  bool m_PreservesAspect = false;
  float m_PixelsPerUnitMultiplier = 1;
};

}  // namespace engine
