/*
 * Feeds the glass's material each frame with the two ends of the surface and its height, taken
 * from nodes and a fill that other components set. If asked to, it also shifts and scales a holder
 * as a banner lifts the root.
 */
#include "slots/collecting/glass/DuskarrowGlassBlood.h"

#include "engine/canvas/Display.h"
#include "engine/draw/Material.h"

namespace velmora {

ENGINE_DESCRIBE(DuskarrowGlassBlood) {
  fields.Add("Glass", m_Glass);
  fields.Add("FillPointLeft", m_FillPointLeft);
  fields.Add("FillPointRight", m_FillPointRight);
  fields.Add("Blood", m_Blood);
  fields.Add("SurfaceHeight", m_SurfaceHeight);
  fields.Add("UseBannerModifier", m_UseBannerModifier);
  fields.Add("BloodRoot", m_BloodRoot);
  fields.Add("BloodModificatorHolder", m_BloodModificatorHolder);
  fields.Add("MaxBannerOffset", m_MaxBannerOffset);
  fields.Add("TargetPosX", m_TargetPosX);
  fields.Add("TargetPos43X", m_TargetPos43X);
  fields.Add("TargetScale", m_TargetScale);
  fields.Add("TargetScale43", m_TargetScale43);
}

ENGINE_DESCRIBE(BloodOverlayShaderDriver) {
  fields.Add("Target", m_Target);
  fields.Add("Progress", m_Progress);
}

// Made here because OnFrame uses the material without a check.
void DuskarrowGlassBlood::OnAwake() {
  m_Glass->SetMaterial(engine::Make<engine::Material>("drink"));
}

void DuskarrowGlassBlood::OnFrame() {
  const engine::Vec2 size = m_Glass->GetNode().GetRect().Size();
  const engine::Vec2 left = m_FillPointLeft->GetAnchoredPosition();
  const engine::Vec2 right = m_FillPointRight->GetAnchoredPosition();
  engine::Material& material = *m_Glass->GetMaterial();
  // Points are given as parts of the glass's size: 50 across a glass 200 wide becomes 0.25.
  material.Set("_FillPoints",
               engine::Vec4{left.x / size.x, left.y / size.y, right.x / size.x, right.y / size.y});
  material.Set("_SurfaceHeight", m_SurfaceHeight.At(m_Blood->Fill()));
  if (m_UseBannerModifier) MakeRoomForBanner();
}

void DuskarrowGlassBlood::MakeRoomForBanner() {
  if (!m_BloodRoot || !m_BloodModificatorHolder) return;
  const engine::Vec2 screen = engine::MainDisplay().Size();
  // 0 for screens of 2.2 to 1 and wider, 1 at about 4:3.
  const float narrow = engine::Clamp01((2.2f - screen.x / screen.y) / 0.8666f);
  // With the default of 500, a root lifted by 250 gives 0.5. On a 4:3 screen the holder then goes
  // to x -14.25 and scale 0.95 by 0.96; without a lift it stays at 0 and full size.
  const float lift = engine::Clamp01(m_BloodRoot->GetOffsetMin().y / m_MaxBannerOffset);
  const engine::Vec2 scale = Lerp({1, 1}, Lerp(m_TargetScale, m_TargetScale43, narrow), lift);
  m_BloodModificatorHolder->SetAnchoredPosition(
      {lift * engine::Lerp(m_TargetPosX, m_TargetPos43X, narrow), 0});
  m_BloodModificatorHolder->SetScale({scale.x, scale.y, 1});
}

}  // namespace velmora
