#include "engine/draw/Sprite.h"

#include <algorithm>
#include <array>
#include <vector>

#include "engine/draw/Texture.h"

namespace engine {
namespace {

// A point of a sprite's mesh as fractions of its whole rectangle and of its visible part.
void AddVertex(Mesh& mesh, const Rect& rect, Vec2 place, Vec2 uv, Color32 color) {
  mesh.vertices.push_back({rect.At(place), uv, place, color});
}

// The visible part as fractions of the whole picture.
Rect VisibleFraction(const Sprite& sprite) {
  return Rect::FromCorners(sprite.visible.Min() / sprite.size, sprite.visible.Max() / sprite.size);
}

// The side of a line on which a * x + b * y + c is not negative.
struct HalfPlane {
  float a, b, c;
  float At(Vec2 p) const { return a * p.x + b * p.y + c; }
};

std::vector<Vec2> Cut(const std::vector<Vec2>& polygon, const HalfPlane& keep) {
  std::vector<Vec2> result;
  for (size_t i = 0; i < polygon.size(); ++i) {
    const Vec2 from = polygon[i], to = polygon[(i + 1) % polygon.size()];
    const float a = keep.At(from), b = keep.At(to);
    if (a >= 0) result.push_back(from);
    if ((a < 0) != (b < 0)) result.push_back(Lerp(from, to, a / (a - b)));
  }
  return result;
}

// Of a wedge of at most half a turn, anti-clockwise from one angle to the other.
std::vector<Vec2> CutWedge(const std::vector<Vec2>& polygon, float from, float to) {
  const auto leftOf = [](float angle, float sign) {
    const float a = -std::sin(Radians(angle)) * sign, b = std::cos(Radians(angle)) * sign;
    return HalfPlane{a, b, -(a + b) / 2};
  };
  return Cut(Cut(polygon, leftOf(from, 1)), leftOf(to, -1));
}

}  // namespace

Sprite::Sprite(std::shared_ptr<Texture> texture)
    : texture(std::move(texture)),
      size(this->texture->Size()),
      visible{0, 0, size.x, size.y},
      uv{0, 1, 1, -1} {}

void AddSprite(Mesh& mesh, const Sprite& sprite, const Rect& rect, Color32 color) {
  if (rect.IsEmpty()) return;
  mesh.isOpaque = sprite.isOpaque && mesh.vertices.empty();
  const Rect part = VisibleFraction(sprite);
  const auto add = [&](const Rect& piece) {  // of the visible part
    for (const Vec2 side : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)}) {
      const Vec2 corner = piece.At(side);
      AddVertex(mesh, rect, part.At(corner), sprite.uv.At(corner), color);
    }
    mesh.AddQuadIndices();
  };
  if (sprite.hole.IsEmpty()) return add({0, 0, 1, 1});
  // Eight pieces around it, which share their corners: nothing gapes.
  const Vec2 low = (sprite.hole.Min() - sprite.visible.Min()) / sprite.visible.Size();
  const Vec2 high = (sprite.hole.Max() - sprite.visible.Min()) / sprite.visible.Size();
  const std::array<float, 4> x = {0, low.x, high.x, 1}, y = {0, low.y, high.y, 1};
  for (int column = 0; column < 3; ++column) {
    for (int row = 0; row < 3; ++row) {
      if (column == 1 && row == 1) continue;
      add(Rect::FromCorners({x[column], y[row]}, {x[column + 1], y[row + 1]}));
    }
  }
}

void AddFilledSprite(Mesh& mesh, const Sprite& sprite, const Rect& rect, const SpriteFill& fill,
                     Color32 color) {
  const float amount = Clamp01(fill.amount);
  if (amount == 0 || rect.IsEmpty()) return;
  const Rect part = VisibleFraction(sprite);
  const std::vector<Vec2> whole = {part.At({0, 0}), part.At({1, 0}), part.At({1, 1}),
                                   part.At({0, 1})};
  std::vector<std::vector<Vec2>> pieces;
  if (fill.method == SpriteFill::Method::Radial) {
    const float sign = fill.reversed ? 1 : -1;
    // A wedge of more than half a turn is not convex: take it as two.
    for (float done = 0; done < amount; done += 0.5f) {
      const float from = fill.startAngle + sign * 360 * done;
      const float to = fill.startAngle + sign * 360 * std::min(done + 0.5f, amount);
      pieces.push_back(CutWedge(whole, std::min(from, to), std::max(from, to)));
    }
  } else {
    const bool horizontal = fill.method == SpriteFill::Method::Horizontal;
    const float sign = fill.reversed ? 1 : -1;
    const HalfPlane keep = {horizontal ? sign : 0, horizontal ? 0 : sign,
                            fill.reversed ? amount - 1 : amount};
    pieces.push_back(Cut(whole, keep));
  }
  for (const std::vector<Vec2>& piece : pieces) {
    const uint32_t first = uint32_t(mesh.vertices.size());
    for (const Vec2 place : piece) {
      AddVertex(mesh, rect, place, sprite.uv.At((place - part.Min()) / part.Size()), color);
    }
    for (uint32_t i = 2; i < piece.size(); ++i) {
      mesh.indices.insert(mesh.indices.end(), {first, first + i - 1, first + i});
    }
  }
}

void AddSlicedSprite(Mesh& mesh, const Sprite& sprite, const Rect& rect, float scale,
                     bool withCenter, Color32 color) {
  if (rect.IsEmpty()) return;
  const Sprite::Border& border = sprite.border;
  // Shrinks evenly, so that round corners stay round.
  scale = std::min({scale, rect.width / std::max(border.left + border.right, 1e-6f),
                    rect.height / std::max(border.bottom + border.top, 1e-6f)});
  // What is a little lower than it was painted shrinks as a whole: its squeezed middle would blur.
  constexpr float kLittle = 0.7f;
  const float whole = rect.height / sprite.size.y;
  if (whole < scale && whole > kLittle * scale) scale = whole;

  // Along one axis: four places in the visible part, and where in the rectangle they go. A shadow
  // may reach beyond the picture's own size.
  struct Axis {
    std::array<float, 4> uv, place;
    Axis(float size, float low, float high, float from, float to, float target, float scale) {
      const float stretch = (target - (low + high) * scale) / std::max(size - low - high, 1e-6f);
      const std::array<float, 4> cuts = {from, std::clamp(low, from, to),
                                         std::clamp(size - high, from, to), to};
      for (int i = 0; i < 4; ++i) {
        const float cut = cuts[i];
        const bool atHighBorder = cut > size - high || (i >= 2 && cut == size - high);
        place[i] = (cut < low      ? cut * scale
                    : atHighBorder ? target - (size - cut) * scale
                                   : low * scale + (cut - low) * stretch) /
                   target;
        uv[i] = (cut - from) / (to - from);
      }
    }
  };
  const Vec2 from = sprite.visible.Min(), to = sprite.visible.Max();
  const Axis x(sprite.size.x, border.left, border.right, from.x, to.x, rect.width, scale);
  const Axis y(sprite.size.y, border.bottom, border.top, from.y, to.y, rect.height, scale);

  const uint32_t first = uint32_t(mesh.vertices.size());
  for (int row = 0; row < 4; ++row) {
    for (int column = 0; column < 4; ++column) {
      AddVertex(mesh, rect, {x.place[column], y.place[row]},
                sprite.uv.At({x.uv[column], y.uv[row]}), color);
    }
  }
  for (uint32_t row = 0; row < 3; ++row) {
    for (uint32_t column = 0; column < 3; ++column) {
      if (row == 1 && column == 1 && !withCenter) continue;
      const uint32_t i = first + row * 4 + column;
      mesh.indices.insert(mesh.indices.end(), {i, i + 4, i + 5, i, i + 5, i + 1});
    }
  }
}

void AddTiledSprite(Mesh& mesh, const Sprite& sprite, const Rect& rect, float scale,
                    Color32 color) {
  const Vec2 tile = sprite.size * scale;
  // A size of nearly nothing would make more copies than anyone can see.
  if (!(tile.x >= 1 && tile.y >= 1)) return AddSprite(mesh, sprite, rect, color);
  // A pixel off its edges: what lies around it in the atlas must not show between the tiles, nor
  // where they are drawn at half their size.
  const Vec2 off = sprite.texture ? Vec2(1, 1) / sprite.texture->Size() : Vec2();
  const Rect uv = Rect::FromCorners(sprite.uv.Min() + Vec2(off.x, -off.y),
                                    sprite.uv.Max() + Vec2(-off.x, off.y));
  for (float y = 0; y < rect.height; y += tile.y) {
    for (float x = 0; x < rect.width; x += tile.x) {
      const Rect copy = Rect(x, y, tile.x, tile.y);
      const Rect visible = Rect::FromCorners(copy.At(sprite.visible.Min() / sprite.size),
                                             copy.At(sprite.visible.Max() / sprite.size));
      const Rect part = Intersection(visible, {0, 0, rect.width, rect.height});
      if (part.IsEmpty()) continue;
      for (const Vec2 corner : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)}) {
        const Vec2 place = part.At(corner);
        AddVertex(mesh, rect, place / rect.Size(), uv.At((place - visible.Min()) / visible.Size()),
                  color);
      }
      mesh.AddQuadIndices();
    }
  }
}

}  // namespace engine
