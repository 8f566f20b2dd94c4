#include "slots/presentation/puppets/SkeletonAnimationControler.h"

#include <algorithm>

#include "engine/log/Log.h"
#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"

namespace velmora {

using engine::Task;

ENGINE_DESCRIBE(SkeletonAnimationControler) {
  fields.Add("m_SkeletonGraphic", m_SkeletonGraphic);
  fields.Add("m_UseMultipleAnimations", m_UseMultipleAnimations);
  fields.Add("m_Animation", m_Animation);
  fields.Add("m_Animations", m_Animations);
  fields.Add("m_Progress", m_Progress);
  fields.Add("m_UseManualTime", m_UseManualTime);
  fields.Add("m_Loop", m_Loop);
  fields.Add("m_ClearBeforePlay", m_ClearBeforePlay);
}

ENGINE_OPERATION(SkeletonAnimationControler, PlayAnimation);
ENGINE_VALUE_OPERATION(SkeletonAnimationControler, PlayAnimation, int);
ENGINE_OPERATION(SkeletonAnimationControler, Restart);
ENGINE_OPERATION(SkeletonAnimationControler, ClearAnimation);

const std::string& SkeletonAnimationControler::AnimationAt(int index) const {
  static const std::string none;
  if (!m_UseMultipleAnimations) return m_Animation;
  return index >= 0 && index < int(m_Animations.size()) ? m_Animations[size_t(index)] : none;
}

int SkeletonAnimationControler::GetAnimationIndex(const std::string& animation) const {
  if (!m_UseMultipleAnimations) return 0;
  const auto found = std::ranges::find(m_Animations, animation);
  return found == m_Animations.end() ? -1 : int(found - m_Animations.begin());
}

SkeletonAnimationControler::Motion SkeletonAnimationControler::Play(const std::string& animation) {
  if (!m_SkeletonGraphic) return nullptr;
  if (m_ClearBeforePlay) ClearAnimation();
  if (!m_SkeletonGraphic->HasClip(animation)) {
    engine::LogWarning(
        "!!! Skeleton animation is null / couldn't find it by name - check this animation in the "
        "skeleton editor - didn't you delete something during export? {} in GameObject {}",
        animation, m_SkeletonGraphic->GetNode().GetName());
    return nullptr;
  }
  m_CurrentAnimationData = m_SkeletonGraphic->Play(animation, {.loop = m_Loop});
  return m_CurrentAnimationData;
}

void SkeletonAnimationControler::PlayAnimation(int index) {
  const std::string& animation = AnimationAt(index);
  if (!animation.empty() || !m_UseMultipleAnimations) Play(animation);
}

Task<> SkeletonAnimationControler::PlayAnimationAsync() {
  return EndOf(m_SkeletonGraphic, Play(m_Animation));
}

Task<> SkeletonAnimationControler::PlayAnimationAsync(int index) {
  return EndOf(m_SkeletonGraphic, Play(AnimationAt(index)));
}

Task<> SkeletonAnimationControler::EndOf(engine::Ref<engine::Puppet> puppet, Motion motion) {
  if (!motion) co_return;
  co_await motion->Completed();
  if (!puppet || !std::ranges::count(puppet->Motions(), motion)) co_return;
  motion->SetTime(0);
  if (!motion->IsLooping()) motion->SetSpeed(0);
  puppet->Pose();
}

void SkeletonAnimationControler::SetLoop(bool loop) {
  m_Loop = loop;
  if (m_CurrentAnimationData) m_CurrentAnimationData->SetLoop(loop);
}

void SkeletonAnimationControler::Restart() {
  if (m_SkeletonGraphic) m_SkeletonGraphic->StopAll();
}

void SkeletonAnimationControler::ClearAnimation() {
  if (m_SkeletonGraphic) m_SkeletonGraphic->Stop(0, 0);
}

void SkeletonAnimationControler::InitAnimation(int index) {
  const std::string& animation = AnimationAt(index);
  if (!m_SkeletonGraphic || !m_SkeletonGraphic->HasClip(animation)) return;
  m_CurrentAnimationData = m_SkeletonGraphic->Play(animation, {.mix = 0});
}

void SkeletonAnimationControler::OnEnabled() {
  if (m_UseManualTime) m_CurrentAnimationData = nullptr;  // the puppet may not be awake yet
}

void SkeletonAnimationControler::OnFrame() {
  if (!m_UseManualTime) return;
  if (!m_CurrentAnimationData) InitAnimation(0);
  if (!m_CurrentAnimationData || !m_SkeletonGraphic) return;
  m_CurrentAnimationData->SetSpeed(0);
  m_CurrentAnimationData->SetTime(m_CurrentAnimationData->Length() * m_Progress);
  m_SkeletonGraphic->Pose();
}

ENGINE_DESCRIBE(SkeletonAnimationResetter) { fields.Add("m_SkeletonGraphic", m_SkeletonGraphic); }

ENGINE_OPERATION(SkeletonAnimationResetter, ResetToSetupPose);

void SkeletonAnimationResetter::ResetToSetupPose() {
  if (m_SkeletonGraphic) ResetToSetupPose(*m_SkeletonGraphic);
}

void SkeletonAnimationResetter::ResetToSetupPose(engine::Puppet& puppet) {
  for (const auto& motion : puppet.Motions()) {
    if (motion->Track() == 0) motion->SetTime(0);
  }
  puppet.Pose();
}

}  // namespace velmora
