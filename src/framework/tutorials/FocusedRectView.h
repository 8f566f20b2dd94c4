#pragma once

#include <array>

#include "engine/canvas/Image.h"
#include "engine/scene/Component.h"

namespace velmora {

// A picture of which only the shape is in the light.
struct ImageMask {
  engine::Ref<engine::Node> ImageToCopy;  // where it lies
  std::shared_ptr<engine::Sprite> Sprite;

  void DescribeTo(engine::Fields& fields);
};

// Darkness around a rectangle. Its node covers the screen; all rectangles are in units of it.
class FocusedRectView final : public engine::Component {
  ENGINE_TYPE(FocusedRectView)
 public:
  // An empty one: all is dark.
  void SetRectangle(const engine::Rect& rectangle);
  const engine::Rect& GetRectangle() const { return m_VisibleRect; }
  engine::Rect RectOf(const engine::Node& node) const;
  // Of the rectangle only these stay in the light, and move with it. Up to three; none: all of it.
  void SetMasks(const std::vector<ImageMask>& masks);
  void SetAlpha(float alpha);
  float GetAlpha() const { return m_Alpha; }
  // Whether taps go through: on the darkness, and on the rectangle.
  void SetBlocking(bool isBlocking);
  void SetClickPropagation(bool isPropagated);

 private:
  void OnAwake() override;
  void OnResized() override { SetRectangle(m_VisibleRect); }

  engine::Rect m_VisibleRect;
  float m_Alpha = 0.75f;
  std::array<engine::Ref<engine::Image>, 4> m_Panels;  // above, below, left and right of it
  engine::Ref<engine::Image> m_ClickAbleArea;
};

}  // namespace velmora
