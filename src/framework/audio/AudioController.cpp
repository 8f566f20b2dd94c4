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
  const bool isWanted = m_Playlist && m_Playlist->ActionSettingsId() == id.ToText();
  if (isWanted && m_Playlist->PauseOnly() && m_Playlist->IsPlaying() && !m_Playlist->Paused()) {
    return m_Playlist;
  }
  StopCurrentPlaylist();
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

void AudioController::EndPlaylist(const AudioActionSettingsId& id) {
  const auto found = std::ranges::find(m_PlaylistStack, id);
  if (found == m_PlaylistStack.end()) return;
  if (id != m_PlaylistStack.back()) {
    std::rotate(m_PlaylistStack.begin(), found, found + 1);
  } else if (m_PlaylistStack.size() > 1) {
    PlayPreviousPlaylist();
  } else {
    StopCurrentPlaylist();
  }
}

void AudioController::StopPlaylist(const AudioActionSettingsId& id) {
  if (!m_PlaylistStack.empty() && id == m_PlaylistStack.back()) StopCurrentPlaylist();
}

void AudioController::StopCurrentPlaylist() {
  if (!m_Playlist) return;
  m_Playlist->PauseOnly() ? m_Playlist->Pause(true) : m_Playlist->Stop();
}

void AudioController::EndSilence() {
  if (!m_PlaylistStack.empty()) PlayPlaylist(AudioActionSettingsId(m_PlaylistStack.back()));
}

double AudioController::SecondsToBeat() const {
  return m_Playlist ? m_Playlist->SecondsToBeat() : std::numeric_limits<double>::infinity();
}

}  // namespace velmora
