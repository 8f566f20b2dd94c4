#include "framework/audio/AudioController.h"

#include <algorithm>

#include "framework/audio/AudioManager.h"

namespace velmora {

using engine::Ref;

ENGINE_DESCRIBE(AudioController) {}

AudioController* AudioController::OrMain(const Ref<AudioController>& named) {
  AudioManager* const manager = AudioManager::Instance();
  return !manager ? nullptr : named ? named.Get() : &manager->GetMainController();
}

Ref<IAudioAction> AudioController::PlaySong(const AudioActionSettingsId& id) {
  AudioManager* const manager = AudioManager::Instance();
  return manager ? manager->PlayAction(*this, id) : nullptr;
}

Ref<IAudioAction> AudioController::PlayPlaylist(const AudioActionSettingsId& id) {
  if (m_Playlist && m_Playlist->IsPlaying() && m_Playlist->PauseOnly()) {
    const bool isWanted = m_Playlist->ActionSettingsId() == id.ToText();
    if (isWanted && !m_Playlist->Paused()) return m_Playlist;
    m_Playlist->Pause(true);
  } else if (m_Playlist) {
    m_Playlist->Stop();
  }
  std::erase(m_PlaylistStack, id);
  m_PlaylistStack.push_back(id);
  m_Playlist = PlaySong(id);
  return m_Playlist;
}

void AudioController::PlayPreviousPlaylist() {
  if (m_PlaylistStack.size() < 2) return;
  // The one that ends goes to the bottom, so that a feature within a feature hands back step by
  // step.
  std::rotate(m_PlaylistStack.begin(), m_PlaylistStack.end() - 1, m_PlaylistStack.end());
  // A copy: playing moves it on the stack.
  PlayPlaylist(AudioActionSettingsId(m_PlaylistStack.back()));
}

double AudioController::SecondsToBeat() const {
  return m_Playlist ? m_Playlist->SecondsToBeat() : std::numeric_limits<double>::infinity();
}

}  // namespace velmora
