#include "framework/tutorials/FocusedRectView.h"

#include "engine/draw/Material.h"
#include "engine/scene/Node.h"

namespace velmora {

using engine::Rect;
using engine::Vec2;
using engine::Vec4;

namespace {
Vec4 ToVector(const Rect& rect) { return {rect.x, rect.y, rect.width, rect.height}; }
}  // namespace

void ImageMask::DescribeTo(engine::Fields& fields) {
  fields.Add("ImageToCopy", ImageToCopy);
  fields.Add("Sprite", Sprite);
}

ENGINE_DESCRIBE(FocusedRectView) { fields.Add("Alpha", m_Alpha); }

void FocusedRectView::OnAwake() {
  constexpr const char* kNames[] = {"Top", "Bottom", "Left", "Right"};
  for (size_t i = 0; i < m_Panels.size(); ++i) {
    m_Panels[i] = GetNode().AddChild(kNames[i]).AddComponent<engine::Image>();
  }
  m_ClickAbleArea = GetNode().AddChild("ClickAbleArea").AddComponent<engine::Image>();
  SetAlpha(m_Alpha);
  SetMasks({});
  SetClickPropagation(true);
}

void FocusedRectView::SetRectangle(const Rect& rectangle) {
  m_VisibleRect = rectangle;
  const Rect screen = GetNode().GetRect();
  const Rect lit = Intersection(rectangle, screen);
  const Rect places[] = {
      Rect::FromCorners({screen.x, lit.Max().y}, screen.Max()),
      Rect::FromCorners(screen.Min(), {screen.Max().x, lit.y}),
      Rect::FromCorners({screen.x, lit.y}, {lit.x, lit.Max().y}),
      Rect::FromCorners({lit.Max().x, lit.y}, {screen.Max().x, lit.Max().y}),
  };
  const auto place = [](engine::Node& node, const Rect& rect) {
    node.SetLocalPosition(rect.Center());
    node.SetSize(rect.Size());
  };
  for (size_t i = 0; i < m_Panels.size(); ++i) place(m_Panels[i]->GetNode(), places[i]);
  place(m_ClickAbleArea->GetNode(), rectangle);
}

Rect FocusedRectView::RectOf(const engine::Node& node) const {
  const auto corners = node.GetWorldCorners();
  return Rect::FromCorners(GetNode().ToLocal(corners[0]).XY(), GetNode().ToLocal(corners[2]).XY());
}

void FocusedRectView::SetMasks(const std::vector<ImageMask>& masks) {
  m_ClickAbleArea->SetAlpha(masks.empty() ? 0 : m_Alpha);
  if (masks.empty()) return m_ClickAbleArea->SetMaterial(nullptr);
  const auto material = engine::Make<engine::Material>("tutorial-mask");
  for (int i = 0; const auto& [image, sprite] : masks) {
    const Rect place = RectOf(*image);
    const auto toPart = [&](Vec2 corner) {
      return (place.At(corner / sprite->size) - m_VisibleRect.Min()) / m_VisibleRect.Size();
    };
    const Rect part =
        Rect::FromCorners(toPart(sprite->visible.Min()), toPart(sprite->visible.Max()));
    material->Set(fmt::format("_Mask{}", i), sprite->texture);
    material->Set(fmt::format("_MaskUv{}", i), ToVector(sprite->uv));
    material->Set(fmt::format("_MaskPlace{}", i), ToVector(part));
    ++i;
  }
  m_ClickAbleArea->SetMaterial(material);
}

void FocusedRectView::SetAlpha(float alpha) {
  m_Alpha = alpha;
  for (const auto& panel : m_Panels) panel->SetColor({0, 0, 0, alpha});
  m_ClickAbleArea->SetColor({0, 0, 0, m_ClickAbleArea->GetMaterial() ? alpha : 0});
}

void FocusedRectView::SetBlocking(bool isBlocking) {
  for (const auto& panel : m_Panels) panel->SetTarget(isBlocking);
}

void FocusedRectView::SetClickPropagation(bool isPropagated) {
  m_ClickAbleArea->SetTarget(!isPropagated);
}

}  // namespace velmora
