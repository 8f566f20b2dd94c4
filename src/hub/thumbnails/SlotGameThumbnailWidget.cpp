#include "hub/thumbnails/SlotGameThumbnailWidget.h"

#include "engine/motion/NodeTweens.h"
#include "engine/motion/Sequence.h"
#include "engine/text/Format.h"
#include "framework/services/Locator.h"

namespace velmora {

namespace {
constexpr float kSecondsInView = 0.5f;  // before the player hears of a slot that has opened
}

ENGINE_DESCRIBE(SlotGameThumbnailWidget) {
  fields.Add("Title", m_Title);
  fields.Add("LockPanel", m_LockPanel);
  fields.Add("LockPanelAnimationElements", m_LockPanelAnimationElements);
  fields.Add("LevelToUnlock", m_LevelToUnlock);
  fields.Add("GameThumbnailWidget", m_GameThumbnailWidget);
  fields.Add("IconLocker", m_IconLocker);
  fields.Add("DownloadWidget", m_DownloadWidget);
}

void SlotGameThumbnailWidget::AnimateLockSequence::DescribeTo(engine::Fields& fields) {
  fields.Add("RectTransform", RectTransform);
  fields.Add("Duration", Duration);
  fields.Add("Rotation", Rotation);
}

void SlotGameThumbnailWidget::Initialize(engine::Ref<IContext> context) {
  m_GameUnlockingService = context->Services().Get<GameUnlockingService>();
  m_LevelProgressService = context->Services().Get<LevelProgressService>();
  m_LevelPattern = m_LevelToUnlock->GetText();
  m_GameThumbnailWidget->GameThumbnailClicked.Connect(*this, &SlotGameThumbnailWidget::OnClicked);
}

void SlotGameThumbnailWidget::Setup(std::shared_ptr<IGameHandle> game,
                                    engine::Ref<IGameClickListener> listener) {
  m_RequiredLevel = m_GameUnlockingService->GetRequiredLevelToUnlock(*game);
  m_LevelThatUnlocks = m_RequiredLevel;
  m_GameThumbnailWidget->Setup(std::move(game), std::move(listener));
}

void SlotGameThumbnailWidget::SetupComingSoon(int requiredLevel, int lastActiveSlotRequiredLevel) {
  m_ComingSoon = true;
  m_RequiredLevel = requiredLevel;
  m_LevelThatUnlocks = lastActiveSlotRequiredLevel;
}

void SlotGameThumbnailWidget::OnShow(bool) {
  m_TimeInView = 0;  // nothing counts while the player is in a slot
  UpdateLockUI();
  m_LevelProgressService->ExperiencesIncreased.Connect(
      *this, &SlotGameThumbnailWidget::OnExperiencesIncreased);
}

void SlotGameThumbnailWidget::OnHide(bool, bool) {
  m_LevelProgressService->ExperiencesIncreased.Disconnect(
      *this, &SlotGameThumbnailWidget::OnExperiencesIncreased);
}

void SlotGameThumbnailWidget::UpdateLockUI() {
  const bool isUnlocked = m_GameUnlockingService->IsUnlocked(m_LevelThatUnlocks);
  m_LockPanel->SetActive(!isUnlocked);
  m_LevelToUnlock->SetText(engine::FormatText(m_LevelPattern, m_RequiredLevel));
  m_IconLocker->UpdateLockState(m_ComingSoon || !isUnlocked);
  if (m_ComingSoon) m_GameThumbnailWidget->GetNode().SetActive(isUnlocked);
  if (m_DownloadWidget) m_DownloadWidget->SetActive(isUnlocked);
  if (std::exchange(m_WasShownLocked, !isUnlocked) && isUnlocked) m_HasOpened = !m_ComingSoon;
}

void SlotGameThumbnailWidget::OnUpdate(float time, bool isTopScreen) {
  m_TimeInView = isTopScreen ? m_TimeInView + time : 0;
  if (m_TimeInView < kSecondsInView || !std::exchange(m_HasOpened, false)) return;
  Opened.Emit(m_Title->GetText());
}

void SlotGameThumbnailWidget::OnClicked() {
  if (m_LockPanel->IsActive()) AnimateLock();
}

void SlotGameThumbnailWidget::AnimateLock() {
  for (const auto& [element, duration, rotation] : m_LockPanelAnimationElements) {
    engine::Sequence shake(*element, {.cycles = 2});
    for (const float angle : {rotation, 0.0f, -rotation, 0.0f}) {
      shake.Chain(engine::TweenAngle(*element, angle, {duration, engine::Ease::OutCubic}));
    }
  }
}

}  // namespace velmora
