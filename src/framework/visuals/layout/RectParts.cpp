#include "framework/visuals/layout/RectParts.h"

#include <algorithm>

#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"

namespace velmora {

using engine::Vec2;

ENGINE_DESCRIBE(RectTransformFollower) { fields.Add("m_Target", m_Target); }

void RectTransformFollower::OnAfterFrame() {
  if (m_Target) GetNode().SetWorldPosition(m_Target->GetWorldPosition());
}

ENGINE_DESCRIBE(RectMask2DAdvanced) {
  fields.Add("m_Top", m_Top);
  fields.Add("m_Bottom", m_Bottom);
  fields.Add("m_Right", m_Right);
  fields.Add("m_Left", m_Left);
  fields.Add("m_UpdateAlways", m_UpdateAlways);
  fields.Add("m_UpdateAtStart", m_UpdateAtStart);
}
ENGINE_OPERATION(RectMask2DAdvanced, RecalculatePadding);

void RectMask2DAdvanced::OnResized() {
  if (m_UpdateAlways || (m_UpdateAtStart && !m_HasStarted)) RecalculatePadding();
  m_HasStarted = true;
}

void RectMask2DAdvanced::RecalculatePadding() {
  auto* mask = GetNode().Find<engine::RectMask>();
  const Vec2 size = GetNode().GetSize();
  if (!mask) return;
  mask->SetPadding({.left = m_Left * size.x,
                    .bottom = m_Bottom * size.y,
                    .right = m_Right * size.x,
                    .top = m_Top * size.y});
}

ENGINE_DESCRIBE(FillBetweenSpace) {
  fields.Add("m_Target", m_Target);
  fields.Add("m_TopAnchor", m_TopAnchor);
  fields.Add("m_BottomAnchor", m_BottomAnchor);
  fields.Add("m_TopAnchorHeightOffset", m_TopAnchorHeightOffset);
  fields.Add("m_BottomAnchorHeightOffset", m_BottomAnchorHeightOffset);
}

void FillBetweenSpace::SetTargetPosition() {
  if (!m_Target || !m_TopAnchor || !m_BottomAnchor) return;
  const Vec2 top = m_TopAnchor->GetSize(), bottom = m_BottomAnchor->GetSize();
  m_Target->SetAnchoredPosition({m_Target->GetLocalPosition().x, m_TopAnchorHeightOffset});
  m_Target->SetSize({std::min(top.x, bottom.x), top.y - (bottom.y + m_BottomAnchorHeightOffset)});
}

ENGINE_DESCRIBE(PixelPerUnitConvertor) { fields.Add("m_Multiplier", m_Multiplier); }

void PixelPerUnitConvertor::RecalculateRation() {
  auto* image = GetNode().Find<engine::Image>();
  if (!image || !image->GetShownSprite()) return;
  const float height = std::max(GetNode().GetSize().y, 0.001f);
  image->SetPixelsPerUnitMultiplier(image->GetShownSprite()->size.y / height * m_Multiplier);
}

ENGINE_DESCRIBE(DeltaSizeToScaleConvertor) {
  fields.Add("m_TargetTransform", m_TargetTransform);
  fields.Add("m_OriginalRectSize", m_OriginalRectSize);
  fields.Add("m_PreserveAspect", m_PreserveAspect);
  fields.Add("m_ScaleControl", m_ScaleControl);
}

void DeltaSizeToScaleConvertor::OnAwake() {
  if (m_TargetTransform) m_OriginalTransformScale = m_TargetTransform->GetScale();
}

void DeltaSizeToScaleConvertor::OnResized() {
  if (!m_TargetTransform) return;
  Vec2 growth = GetNode().GetSize() / m_OriginalRectSize;
  if (m_PreserveAspect) {
    const bool byWidth = m_ScaleControl == ScaleControl::WidthControlsHeight;
    growth.x = growth.y = byWidth ? growth.x : growth.y;
  }
  m_TargetTransform->SetScale(
      {m_OriginalTransformScale.x * growth.x, m_OriginalTransformScale.y * growth.y, 1});
}

ENGINE_DESCRIBE(UIMaterialInstanceManager) { fields.Add("m_OriginalMaterial", m_OriginalMaterial); }

void UIMaterialInstanceManager::OnEnabled() {
  auto* graphic = GetNode().Find<engine::Graphic>();
  if (!graphic) return;
  m_Before = graphic->GetMaterial();
  const auto& source = m_OriginalMaterial ? m_OriginalMaterial : m_Before;
  graphic->SetMaterial(source ? source->Copy() : engine::Make<engine::Material>());
}

void UIMaterialInstanceManager::OnDisabled() {
  if (auto* graphic = GetNode().Find<engine::Graphic>()) graphic->SetMaterial(m_Before);
}

ENGINE_DESCRIBE(RichTextSizeManager) {
  fields.Add("m_Texts", m_Texts);
  fields.Add("m_MatchActiveOnly", m_MatchActiveOnly);
}
ENGINE_OPERATION(RichTextSizeManager, MatchText);

engine::Task<> RichTextSizeManager::MatchTextAsync() {
  co_await engine::NextFrame(GetRoutineToken());  // until they are laid out
  float smallest = 0;
  for (const auto& text : m_Texts) {
    if (!text || (m_MatchActiveOnly && !text->GetNode().IsActiveInTree())) continue;
    const float size = text->GetFontSize();
    smallest = smallest == 0 ? size : std::min(smallest, size);
  }
  if (smallest == 0) co_return;
  for (const auto& text : m_Texts) {
    if (!text) continue;
    text->SetMinSize(0);
    text->SetFontSize(smallest);
  }
}

}  // namespace velmora
