#include "framework/visuals/material/AlphaMaskBasic.h"

#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace velmora {

using engine::Material;

ENGINE_DESCRIBE(AlphaMaskBasic) {
  fields.Add("_Mask", m_Mask);
  fields.Add("_OffsetXSpeed", m_OffsetXSpeed);
  fields.Add("_OffsetYSpeed", m_OffsetYSpeed);
  fields.Add("_OffsetX", m_OffsetX);
  fields.Add("_OffsetY", m_OffsetY);
  fields.Add("_BlendModeAdd", m_BlendModeAdd);
}

void AlphaMaskBasic::Refresh() {
  m_Material->SetBlend(m_BlendModeAdd ? Material::Blend::Additive : Material::Blend::Normal);
  if (!m_Mask) return;
  m_Material->Set("_MainTex2", m_Mask->texture);
  m_Material->Set("_MaskPlace",
                  engine::Vec4{m_Mask->uv.x, m_Mask->uv.y, m_Mask->uv.width, m_Mask->uv.height});
}

void AlphaMaskBasic::OnEnabled() {
  Refresh();
  if (auto* graphic = GetNode().Find<engine::Graphic>()) graphic->SetMaterial(m_Material);
}

void AlphaMaskBasic::OnDisabled() {
  if (auto* graphic = GetNode().Find<engine::Graphic>()) graphic->SetMaterial(nullptr);
}

void AlphaMaskBasic::OnFrame() {
  const float seconds = engine::GameClock().DeltaTime();
  m_OffsetX += m_OffsetXSpeed * seconds;
  m_OffsetY += m_OffsetYSpeed * seconds;
  m_Material->Set("_OffestX", m_OffsetX);
  m_Material->Set("_OffestY", m_OffsetY);
}

}  // namespace velmora
