#include "economy/shop/ShopCategoryHandle.h"

#include "engine/motion/NodeTweens.h"
#include "engine/text/Format.h"

namespace velmora {

ENGINE_DESCRIBE(ShopCategoryHandle) {
  fields.Add("Category", m_Category);
  fields.Add("ShrinkedHandleOffset", m_ShrinkedHandleOffset);
  fields.Add("ShrinkAnimationDuration", m_ShrinkAnimationDuration);
  fields.Add("EnlargementAnimationDuration", m_EnlargementAnimationDuration);
  fields.Add("UnlockedRect", m_UnlockedRect);
  fields.Add("ChosenLook", m_ChosenLook);
  fields.Add("LockParent", m_LockParent);
  fields.Add("LevelText", m_LevelText);
}

void ShopCategoryHandle::Enlarge() {
  if (m_ChosenLook) m_ChosenLook->SetActive(true);
  Slide(0, m_EnlargementAnimationDuration, engine::Ease::OutBack);
}

void ShopCategoryHandle::Shrink() {
  if (m_ChosenLook) m_ChosenLook->SetActive(false);
  Slide(-m_ShrinkedHandleOffset, m_ShrinkAnimationDuration, engine::Ease::OutQuad);
}

void ShopCategoryHandle::Slide(float offset, float seconds, engine::Ease ease) {
  if (!m_UnlockedRect) return;
  engine::TweenNode(*m_UnlockedRect, engine::NodeValue::AnchoredX, offset,
                    {.duration = seconds, .ease = ease});
}

void ShopCategoryHandle::SetLockActive(bool locked, int level, bool enabled) {
  if (!enabled) return GetNode().SetActive(false);
  if (m_UnlockedRect) m_UnlockedRect->SetActive(!locked);
  if (m_LockParent) m_LockParent->SetActive(locked);
  if (m_LevelText) {
    if (m_LevelPattern.empty()) m_LevelPattern = m_LevelText->GetText();
    m_LevelText->SetText(level > 0 ? engine::FormatText(m_LevelPattern, level) : "SPIN");
  }
  GetNode().Find<engine::Button>()->SetInteractable(!locked);
}

ENGINE_DESCRIBE(ShopCategoryPageWidget) {
  fields.Add("Category", m_Category);
  fields.Add("Balance", m_Balance);
}

}  // namespace velmora
