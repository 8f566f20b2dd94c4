/*
 * Turns a sprite, or a plain rectangle without one, into the mesh that Graphic caches. Setters
 * that alter the shape ask for a redraw, and the next visible Draw calls FillMesh, which picks the
 * area and then the way to fill it. The override sprite, while set, replaces the other in size,
 * texture and mesh alike.
 */
#include "engine/canvas/Image.h"

#include <algorithm>

#include "engine/scene/Node.h"

namespace engine {

ENGINE_DESCRIBE(Image) {
  Graphic::DescribeTo(fields);
  fields.Add("Sprite", m_Sprite);
  fields.Add("Type", m_Type);
  fields.Add("FillMethod", m_Fill.method);
  fields.Add("FillAmount", m_Fill.amount);
  fields.Add("FillReversed", m_Fill.reversed);
  fields.Add("FillStart", m_Fill.startAngle);
  fields.Add("PreservesAspect", m_PreservesAspect);
  fields.Add("PixelsPerUnitMultiplier", m_PixelsPerUnitMultiplier);
}

template <typename T>
void Image::Change(T& field, const T& value) {
  // An equal value keeps the cached mesh, so setting the same thing every frame costs no rebuild.
  if (field == value) return;
  field = value;
  Redraw();
}

void Image::SetSprite(std::shared_ptr<Sprite> sprite) { Change(m_Sprite, sprite); }
void Image::SetSprite(const std::string& name) { SetSprite(Sprite::FindByName(name)); }
void Image::SetOverrideSprite(std::shared_ptr<Sprite> sprite) { Change(m_OverrideSprite, sprite); }
void Image::SetType(Type type) { Change(m_Type, type); }
void Image::SetPreserveAspect(bool preserve) { Change(m_PreservesAspect, preserve); }

// Takes the fill as it is and rebuilds without comparing; only SetFillAmount limits the amount to
// 0 to 1.
void Image::SetFill(const SpriteFill& fill) {
  m_Fill = fill;
  Redraw();
}

void Image::SetFillAmount(float amount) { Change(m_Fill.amount, Clamp01(amount)); }

void Image::SetPixelsPerUnitMultiplier(float multiplier) {
  // The lower limit keeps FillMesh, which divides by this, from dividing by zero.
  Change(m_PixelsPerUnitMultiplier, std::max(multiplier, 0.001f));
}

void Image::SetNativeSize() {
  // Without a sprite the node keeps the size it has.
  if (GetShownSprite()) GetNode().SetSize(GetShownSprite()->size);
}

Vec2 Image::GetPreferredSize(float width) const {
  // A frame is as large as what stands in it.
  const auto& sprite = GetShownSprite();
  return sprite && !sprite->HasBorder() ? sprite->size : Vec2(-1, -1);
}

Texture* Image::GetTexture() const {
  return GetShownSprite() ? GetShownSprite()->texture.get() : nullptr;
}

void Image::FillMesh(Mesh& mesh, const Rect& rect) {
  // Stands in when there is no sprite: GetTexture then gives null, and the colour alone shows.
  Sprite plain;
  plain.size = {1, 1};
  plain.visible = plain.uv = {0, 0, 1, 1};
  const Sprite& sprite = GetShownSprite() ? *GetShownSprite() : plain;
  Rect area = rect;
  // An empty rectangle has no proportions to keep and is used as it is.
  if (m_PreservesAspect && !rect.IsEmpty()) {
    const Vec2 ratio = rect.Size() / sprite.size;
    const Vec2 size = sprite.size * std::min(ratio.x, ratio.y);
    // The pivot shares out the room left over. A 200 by 100 sprite in 300 by 300 is scaled by 1.5
    // to 300 by 150; a pivot of 0.5 leaves 75 below and 75 above.
    const Vec2 corner = rect.Min() + (rect.Size() - size) * GetNode().GetPivot();
    area = {corner.x, corner.y, size.x, size.y};
  }
  // A multiplier of 2 gives 0.5, so borders and tiles come out half as large.
  const float scale = 1 / m_PixelsPerUnitMultiplier;
  switch (m_Type) {
    case Type::Sliced:
      if (sprite.HasBorder()) return AddSlicedSprite(mesh, sprite, area, scale);
      return AddSprite(mesh, sprite, area);
    case Type::Simple:
      return AddSprite(mesh, sprite, area);
    case Type::Tiled:
      return AddTiledSprite(mesh, sprite, area, scale);
    case Type::Filled:
      return AddFilledSprite(mesh, sprite, area, m_Fill);
  }
}

}  // namespace engine
