#include "meta/packs/PackWidget.h"

#include "engine/canvas/Image.h"

namespace velmora {

ENGINE_DESCRIBE(PackWidget) {
  fields.Add("Pack", m_Pack);
  fields.Add("LockedColor", m_LockedColor);
  fields.Add("LockedScale", m_LockedScale);
}

void PackWidget::OnInitialized() {
  if (!m_Pack.IsValid()) {
    engine::LogError("{} in {}, PackWidget.Pack: there is no such pack", GetNode().GetName(),
                     GetNode().GetParent()->GetName());
  }
}

void PackWidget::SetLocked(bool locked) {
  GetNode().Find<engine::Image>()->SetColor(locked ? m_LockedColor : engine::Color());
  GetNode().SetScale(locked ? m_LockedScale : 1);
}

}  // namespace velmora
