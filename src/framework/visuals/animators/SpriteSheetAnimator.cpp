#include "framework/visuals/animators/SpriteSheetAnimator.h"

#include <algorithm>

#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "engine/time/Clock.h"

namespace velmora {

void SpriteSheetAnimationClip::DescribeTo(engine::Fields& fields) {
  fields.Add("SpriteSheet", SpriteSheet);
  fields.Add("Duration", Duration);
  fields.Add("ease", ease);
  fields.Add("startDelay", startDelay);
  fields.Add("endDelay", endDelay);
  fields.Add("cycles", cycles);
  fields.Add("CycleMode", CycleMode);
}

ENGINE_DESCRIBE(SpriteSheetAnimator) {
  fields.Add("Target", m_Target);
  fields.Add("Clip", m_SpriteSheetAnimationClip);
  fields.Add("Speed", m_Speed);
  fields.Add("PlayAutomatically", m_PlayAutomatically);
}

ENGINE_OPERATION(SpriteSheetAnimator, Play);
ENGINE_OPERATION(SpriteSheetAnimator, Stop);

void SpriteSheetAnimator::OnEnabled() {
  if (m_PlayAutomatically) Play();
}

void SpriteSheetAnimator::OnDisabled() {
  Stop();
  m_Progress = 0;
}

void SpriteSheetAnimator::Play() {
  m_CurrentCycle = 0;
  m_IsPlaying = true;
  SetProgress(0);
}

void SpriteSheetAnimator::SetProgress(float progress) {
  m_Progress = progress;
  const auto& clip = m_SpriteSheetAnimationClip;
  if (clip.SpriteSheet.empty()) return;
  float part = std::clamp(engine::Evaluate(clip.ease, progress), 0.0f, 1.0f);
  if (clip.CycleMode == SpriteSheetCycleMode::Yoyo && m_CurrentCycle % 2 == 1) part = 1 - part;
  const auto last = static_cast<float>(clip.SpriteSheet.size() - 1);
  m_Target->SetSprite(clip.SpriteSheet[static_cast<std::size_t>(part * last)]);
}

void SpriteSheetAnimator::OnFrame() {
  if (!m_IsPlaying) return;
  const auto& clip = m_SpriteSheetAnimationClip;
  if (clip.Duration <= 0) {
    Stop();
    return SetProgress(1);
  }
  float progress = m_Progress + engine::GameClock().DeltaTime() * m_Speed / clip.Duration;
  if (progress > 1) {
    if (clip.cycles != -1 && m_CurrentCycle >= clip.cycles - 1) return Stop();
    ++m_CurrentCycle;
    progress = 0;
  }
  SetProgress(progress);
}

engine::Task<> PlaySpriteSheetAnimationCommand::Wait(double seconds) {
  const double end = engine::GameClock().Now() + seconds;
  return engine::Until([this, end] { return m_Cancellation || engine::GameClock().Now() >= end; });
}

engine::Task<> PlaySpriteSheetAnimationCommand::PlayInternal() {
  m_Animator->GetNode().SetActive(true);
  co_await Wait(m_Animator->CurrentClip().startDelay);
  if (m_Animator) m_Animator->Play();
  co_await engine::Until(
      [this] { return m_Cancellation || !m_Animator || !m_Animator->IsPlaying(); });
  if (m_Animator) co_await Wait(m_Animator->CurrentClip().endDelay);
  if (!m_Animator) co_return;
  m_Animator->Stop();
  if (m_Cancellation) co_return;  // it stays on the picture that it has reached
  if (m_FinishAction == AnimFinishAction::SampleEnd) m_Animator->SetProgress(1);
  if (m_FinishAction == AnimFinishAction::SampleStart) m_Animator->SetProgress(0);
  m_Animator->GetNode().SetActive(false);
}

ENGINE_DESCRIBE(PlaySpriteSheetAnimationItem) {
  fields.Add("Animator", m_Animator);
  fields.Add("OnFinish", m_OnFinish);
}

std::shared_ptr<AnimationCommand> PlaySpriteSheetAnimationItem::GetAnimationTask(
    const AnimationContext&) const {
  return engine::Make<PlaySpriteSheetAnimationCommand>(m_Animator, m_OnFinish);
}

}  // namespace velmora
