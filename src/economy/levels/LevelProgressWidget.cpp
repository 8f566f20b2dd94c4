#include "economy/levels/LevelProgressWidget.h"

#include <cmath>

#include "engine/motion/NodeTweens.h"
#include "framework/services/Locator.h"

namespace velmora {
namespace {

constexpr float kStarScale = 1.5f;
constexpr float kStarSeconds = 0.2f;
constexpr float kFallSpeed = 5;

}  // namespace

ENGINE_DESCRIBE(LevelProgressWidget) {
  fields.Add("Level", m_Level);
  fields.Add("Percent", m_Percent);
  fields.Add("Star", m_Star);
  fields.Add("Fill", m_Fill);
  fields.Add("OnExpIncreaseTweens", m_OnExpIncreaseTweens);
  fields.Add("OnLevelUpTweens", m_OnLevelUpTweens);
  fields.Add("LevelUpResetDelay", m_LevelUpResetDelay);
  fields.Add("ProgressBarValueChangeSpeed", m_ProgressBarValueChangeSpeed);
}

void LevelProgressWidget::Initialize(engine::Ref<IContext> context) {
  m_ProgressBarWidget = GetNode().FindInChildren<ProgressBarWidget>();
  m_Button = GetNode().Find<engine::Button>();
  m_LevelProgressService = context->Services().Get<LevelProgressService>();
}

void LevelProgressWidget::OnShow(bool) {
  UpdateImmediately();
  m_LevelProgressService->ExperiencesIncreased.Connect(*this,
                                                       &LevelProgressWidget::AnimateProgressUpdate);
}

void LevelProgressWidget::OnHide(bool, bool) {
  StopListening();
  m_AnimationSequence.Complete();
  // They would stop where they are.
  for (const auto& tweens : {m_OnExpIncreaseTweens, m_OnLevelUpTweens}) {
    if (tweens) tweens->Complete();
  }
}

void LevelProgressWidget::StopListening() {
  if (!m_LevelProgressService) return;
  m_LevelProgressService->ExperiencesIncreased.Disconnect(
      *this, &LevelProgressWidget::AnimateProgressUpdate);
}

void LevelProgressWidget::UpdateImmediately() {
  SetRatio(m_LevelProgressService->GetLevelCompletionRatio());
  m_Level->SetText(std::to_string(m_LevelProgressService->GetLevel()));
}

void LevelProgressWidget::SetRatio(float ratio) {
  m_ProgressBarWidget->SetFillAmount(ratio);
  if (m_Fill) m_Fill->SetActive(ratio > 0);
  if (m_Percent) m_Percent->SetText(fmt::format("{:.0f}%", std::floor(ratio * 100)));
}

void LevelProgressWidget::AnimateProgressUpdate(const ProgressUpdateInfo& info) {
  m_AnimationSequence.Complete();  // one that still runs tells of its level-up now
  const float shown = m_ProgressBarWidget->GetFillAmount();
  const bool levelUp = info.LevelAfterUpdate > info.LevelBeforeUpdate;
  if (m_OnExpIncreaseTweens) m_OnExpIncreaseTweens->Play();
  engine::Sequence sequence(*this);
  if (levelUp) AddLevelUp(sequence, shown, info.LevelAfterUpdate);
  sequence.Chain(DOExperienceIncrease(levelUp ? 0 : shown, info.LevelCompletionRatio));
  m_AnimationSequence = sequence;
}

// The bar fills and empties, and the star jumps as the new number appears.
void LevelProgressWidget::AddLevelUp(engine::Sequence& sequence, float shown, int level) {
  sequence.Chain(DOExperienceIncrease(shown, 1));
  sequence.Chain([this] {
    if (m_OnLevelUpTweens) m_OnLevelUpTweens->Play();
    if (!m_Star) return;
    engine::TweenScale(*m_Star, kStarScale,
                       {.duration = kStarSeconds, .cycles = 2, .mode = engine::CycleMode::Yoyo})
        .From(1);
  });
  sequence.Wait(m_LevelUpResetDelay);
  sequence.Chain([this, level] {
    m_Level->SetText(std::to_string(level));
    LevelUp.Emit(level);
  });
  sequence.Chain(DOExperienceIncrease(1, 0, kFallSpeed));
}

engine::Tween LevelProgressWidget::DOExperienceIncrease(float from, float to,
                                                        float speedMultiplier) {
  const float seconds = std::abs(to - from) / m_ProgressBarValueChangeSpeed / speedMultiplier;
  return engine::TweenValue(*this, from, to, {seconds}, [this](float ratio) { SetRatio(ratio); });
}

}  // namespace velmora
