#include "framework/tutorials/FocusedRectView.h"

#include "engine/draw/Material.h"
#include "engine/scene/Node.h"

namespace velmora {

using engine::Rect;
using engine::Vec4;

ENGINE_DESCRIBE(FocusedRectView) { fields.Add("Alpha", m_Alpha); }

void FocusedRectView::OnAwake() {
  constexpr const char* kNames[] = {"Top", "Bottom", "Left", "Right"};
  for (size_t i = 0; i < m_Panels.size(); ++i) {
    m_Panels[i] = GetNode().AddChild(kNames[i]).AddComponent<engine::Image>();
  }
  m_ClickAbleArea = GetNode().AddChild("ClickAbleArea").AddComponent<engine::Image>();
  SetAlpha(m_Alpha);
  SetMask(nullptr);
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

void FocusedRectView::SetMask(std::shared_ptr<engine::Sprite> mask) {
  m_ClickAbleArea->SetAlpha(mask ? m_Alpha : 0);
  if (!mask) return m_ClickAbleArea->SetMaterial(nullptr);
  const auto material = engine::Make<engine::Material>("tutorial-mask");
  const Rect& uv = mask->uv;
  const engine::Vec2 corner = mask->visible.Min() / mask->size;
  const engine::Vec2 size = mask->visible.Size() / mask->size;
  material->Set("_Mask", mask->texture);
  material->Set("_MaskPlace", Vec4{uv.x, uv.y, uv.width, uv.height});
  material->Set("_MaskVisible", Vec4{corner.x, corner.y, size.x, size.y});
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
