#pragma once

#include <memory>
#include <string>

#include "engine/draw/Mesh.h"
#include "engine/object/Object.h"

namespace engine {

class Texture;

// A picture, or a part of an atlas. Sizes are in pixels of the whole picture, whose transparent
// margin may have been cut off in the atlas.
class Sprite final : public Object {
 public:
  struct Border {
    float left = 0, bottom = 0, right = 0, top = 0;
    bool operator==(const Border&) const = default;
  };

  Sprite() = default;
  // The whole texture.
  explicit Sprite(std::shared_ptr<Texture> texture);
  // From the main store: lets data name pictures.
  static std::shared_ptr<Sprite> FindByName(const std::string& name);

  std::string name;
  std::shared_ptr<Texture> texture;
  Vec2 size;     // of the whole picture
  Rect visible;  // the part that the texture holds, from the lower left of the whole picture
  Rect uv;       // the same part in the texture; its height is negative, as uvs grow downwards
  Rect hole;     // a part, as `visible` is one, where there is nothing to draw
  bool isOpaque = false;  // all of the visible part
  Border border;          // what keeps its size when the picture is stretched as a frame
  Vec2 pivot = {0.5f, 0.5f};
  float pixelsPerUnit = 100;

  bool HasBorder() const { return border != Border(); }
};

struct SpriteFill {
  enum class Method { Horizontal, Vertical, Radial };

  Method method = Method::Horizontal;
  float amount = 1;
  // Horizontal, Vertical: grows from the right, from the top. Radial: turns anti-clockwise.
  bool reversed = false;
  // Radial: where it begins, anti-clockwise from the right. 90 is the top.
  float startAngle = 90;
};

// Each adds the picture to the mesh, stretched over `rect`.
void AddSprite(Mesh& mesh, const Sprite& sprite, const Rect& rect, Color32 color = {});
void AddFilledSprite(Mesh& mesh, const Sprite& sprite, const Rect& rect, const SpriteFill& fill,
                     Color32 color = {});
// The border keeps its size times `scale`; it shrinks when `rect` is too small for it.
void AddSlicedSprite(Mesh& mesh, const Sprite& sprite, const Rect& rect, float scale = 1,
                     bool withCenter = true, Color32 color = {});
// Repeated from the lower left, each copy at its size times `scale`.
void AddTiledSprite(Mesh& mesh, const Sprite& sprite, const Rect& rect, float scale = 1,
                    Color32 color = {});

}  // namespace engine
