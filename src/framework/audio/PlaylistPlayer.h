#pragma once

#include "engine/data/Fields.h"
#include "framework/audio/AudioController.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// Plays a playlist as long as its node is active:
//
//   "PlaylistPlayer": {"m_Action": "lobby-music"}
//
// or, when the fields say so, as long as its screen is shown.
class PlaylistPlayer final : public ScreenWidget {
  ENGINE_TYPE(PlaylistPlayer)
 public:
  void Play();
  void Stop();
  // For the next Play.
  void SetAudioAction(AudioActionSettingsId id) { m_Action = std::move(id); }

 private:
  void OnShow(bool isOnTop) override;
  void OnHide(bool stayOnStack, bool isOnTop) override;
  void OnEnabled() override;
  void OnDisabled() override;

  engine::Ref<AudioController> m_ParentController;  // none: the main one
  AudioActionSettingsId m_Action;
  bool m_PlayOnEnable = true;
  bool m_StopOnDisable = true;
  bool m_PlayOnShow = false;
  bool m_StopOnClose = false;
  bool m_ResumePreviousOnStop = false;  // hands back to what played before
  bool m_PlaysSolo = true;
  AudioActionSettingsId m_Playing;
};

}  // namespace velmora
