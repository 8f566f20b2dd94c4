#include "framework/audio/PlaylistPlayer.h"

#include "engine/scene/EventList.h"

namespace velmora {

ENGINE_DESCRIBE(PlaylistPlayer) {
  fields.Add("m_ParentController", m_ParentController);
  fields.Add("m_Action", m_Action);
  fields.Add("m_PlayOnEnable", m_PlayOnEnable);
  fields.Add("m_StopOnDisable", m_StopOnDisable);
  fields.Add("m_PlayOnShow", m_PlayOnShow);
  fields.Add("m_StopOnClose", m_StopOnClose);
  fields.Add("m_ResumePreviousOnStop", m_ResumePreviousOnStop);
  fields.Add("m_PlaysSolo", m_PlaysSolo);
}

ENGINE_OPERATION(PlaylistPlayer, Play);
ENGINE_OPERATION(PlaylistPlayer, Stop);

void PlaylistPlayer::Play() {
  AudioController* const controller = AudioController::OrMain(m_ParentController);
  if (!controller) return;
  m_Playing = m_Action;
  const auto playlist = controller->PlayPlaylist(m_Playing);
  if (playlist) playlist->LetSoloPlay(m_PlaysSolo);
}

void PlaylistPlayer::Stop() {
  AudioController* const controller = AudioController::OrMain(m_ParentController);
  const AudioActionSettingsId playlist = std::exchange(m_Playing, {});
  if (!controller || !playlist.IsValid()) return;
  m_ResumePreviousOnStop ? controller->EndPlaylist(playlist) : controller->StopPlaylist(playlist);
}

void PlaylistPlayer::OnShow(bool) {
  if (m_PlayOnShow) Play();
}

void PlaylistPlayer::OnHide(bool stayOnStack, bool) {
  if (m_StopOnClose && !stayOnStack) Stop();
}

void PlaylistPlayer::OnEnabled() {
  if (m_PlayOnEnable) Play();
}

void PlaylistPlayer::OnDisabled() {
  if (m_StopOnDisable) Stop();
}

}  // namespace velmora
