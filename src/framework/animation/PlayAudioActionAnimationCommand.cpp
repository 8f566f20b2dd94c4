#include "framework/animation/PlayAudioActionAnimationCommand.h"

#include "framework/audio/AudioActionSettings.h"
#include "framework/audio/AudioManager.h"

namespace velmora {
namespace {

// Long enough that a melody doesn't sound torn off.
constexpr float kSkipSeconds = 0.15f;

}  // namespace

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
  if (!m_Options.skippable || !m_PlayingAction) return;
  // Whoever waits for its end goes on at once.
  m_Options.waitForFinish ? m_PlayingAction->Stop() : m_PlayingAction->FadeOut(kSkipSeconds);
}

}  // namespace velmora
