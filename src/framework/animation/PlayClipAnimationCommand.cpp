#include "framework/animation/PlayClipAnimationCommand.h"

#include "engine/task/Waits.h"

namespace velmora {

engine::Task<> PlayClipAnimationCommand::PlayInternal() {
  if (!m_Animation || !m_Clip) co_return;
  ClipAnimator::State previous = m_Animation->GetState();
  m_Animation->Play({m_Clip});
  // Somebody else may play another clip meanwhile.
  const auto isMine = [this] { return m_Animation && m_Animation->GetState().clip == m_Clip; };
  co_await engine::Until([&] { return m_Cancellation || !isMine() || !m_Animation->IsPlaying(); });
  if (!isMine()) co_return;
  switch (m_OnFinish) {
    case AnimFinishAction::Nothing:
      m_Animation->Stop();
      break;
    case AnimFinishAction::SampleEnd:
      m_Animation->Pose(1);
      break;
    case AnimFinishAction::SampleStart:
      m_Animation->Pose(0);
      break;
    case AnimFinishAction::RestartPreviousAnimation:
      previous.time = 0;
      [[fallthrough]];
    case AnimFinishAction::ContinuePreviousAnimation:
      if (previous.clip) m_Animation->Play(previous);
  }
}

void PlayClipAnimationCommand::ForceComplete() {
  if (m_Mode == AnimationCommandBehaviour::Skippable) AnimationCommand::ForceComplete();
}

}  // namespace velmora
