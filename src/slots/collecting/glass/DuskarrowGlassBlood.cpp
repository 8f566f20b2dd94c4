#include "slots/collecting/glass/DuskarrowGlassBlood.h"

#include "engine/draw/Material.h"

namespace velmora {

ENGINE_DESCRIBE(DuskarrowGlassBlood) {
  fields.Add("Glass", m_Glass);
  fields.Add("FillPointLeft", m_FillPointLeft);
  fields.Add("FillPointRight", m_FillPointRight);
  fields.Add("Blood", m_Blood);
  fields.Add("SurfaceHeight", m_SurfaceHeight);
}

void DuskarrowGlassBlood::OnAwake() {
  m_Glass->SetMaterial(engine::Make<engine::Material>("drink"));
}

void DuskarrowGlassBlood::OnFrame() {
  const engine::Vec2 size = m_Glass->GetNode().GetRect().Size();
  const engine::Vec2 left = m_FillPointLeft->GetAnchoredPosition();
  const engine::Vec2 right = m_FillPointRight->GetAnchoredPosition();
  engine::Material& material = *m_Glass->GetMaterial();
  material.Set("_FillPoints",
               engine::Vec4{left.x / size.x, left.y / size.y, right.x / size.x, right.y / size.y});
  material.Set("_SurfaceHeight", m_SurfaceHeight.At(m_Blood->Fill()));
}

}  // namespace velmora
