#include "framework/animation/PlayAudioActionAnimationCommand.h"

#include "framework/audio/AudioActionSettings.h"
#include "framework/audio/AudioManager.h"

namespace velmora {

engine::Task<> PlayAudioActionAnimationCommand::PlayInternal() {
  AudioManager* const manager = AudioManager::Instance();
  if (!m_Action.IsValid() || !manager || manager->IsMuted()) return {};
  if (m_Options.skippable && m_Cancellation) return {};
  if (m_Options.resetActionState) {
    if (const auto settings = m_Action.GetSettings()) settings->ResetState();
  }
  m_PlayingAction = manager->PlayAction(m_Action, m_Options.pitch);
  if (!m_PlayingAction || !m_Options.waitForFinish) return {};
  return m_PlayingAction->WaitForFinish();
}

void PlayAudioActionAnimationCommand::ForceComplete() {
  AnimationCommand::ForceComplete();
  if (m_Options.skippable && m_PlayingAction) m_PlayingAction->Stop();
}

}  // namespace velmora
