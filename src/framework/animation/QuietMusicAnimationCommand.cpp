#include "framework/animation/QuietMusicAnimationCommand.h"

#include "framework/audio/AudioManager.h"

namespace velmora {

engine::Task<> QuietMusicAnimationCommand::PlayInternal() {
  const auto quietMusic = AudioManager::LowerMusic(m_Decibels);
  co_await m_Command->PlayAsync();
}

void QuietMusicAnimationCommand::ForceComplete() {
  AnimationCommand::ForceComplete();
  m_Command->ForceComplete();
}

void QuietMusicAnimationCommand::Abandon() {
  AnimationCommand::ForceComplete();
  m_Command->Abandon();
}

void QuietMusicAnimationCommand::Reset() {
  AnimationCommand::Reset();
  m_Command->Reset();
}

}  // namespace velmora
