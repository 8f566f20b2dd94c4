#include "framework/audio/AudioController.h"

#include "framework/audio/AudioManager.h"

namespace velmora {

using engine::Ref;

ENGINE_DESCRIBE(AudioController) {}

Ref<IAudioAction> AudioController::PlaySong(const AudioActionSettingsId& id) {
  AudioManager* const manager = AudioManager::Instance();
  return manager ? manager->PlayAction(*this, id) : nullptr;
}

Ref<IAudioAction> AudioController::PlayPlaylist(const AudioActionSettingsId& id) {
  if (m_Playlist && m_Playlist->PauseOnly()) {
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
  // A copy: playing moves it on the stack.
  PlayPlaylist(AudioActionSettingsId(m_PlaylistStack[m_PlaylistStack.size() - 2]));
}

}  // namespace velmora
