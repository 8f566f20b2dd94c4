#pragma once

#include "engine/canvas/PointerHandlers.h"
#include "engine/data/Fields.h"
#include "framework/audio/AudioController.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// Plays a sound when something happens to its node:
//
//   "SoundPlayer": {"m_Action": "click", "m_PlayOnEvent": "ClickUp"}
//
// Events may call Play, Stop and Reset, too. A button that can't be clicked is silent.
class SoundPlayer final : public ScreenWidget,
                          public engine::IPointerPress,
                          public engine::IPointerClick {
  ENGINE_TYPE(SoundPlayer)
 public:
  enum class PlayOnAction { CustomEvent, ClickDown, ClickUp, OnShow, OnEnable };

  void Play();
  void Stop();
  void Reset();  // a sequence of clips begins again

  void OnShow(bool isOnTop) override;
  void OnPointerDown(const engine::PointerEvent& event) override;
  void OnPointerUp(const engine::PointerEvent& event) override {}
  void OnPointerClick(const engine::PointerEvent& event) override;

 private:
  void PlayOn(PlayOnAction event);
  bool CanBeClicked() const;
  void OnHide(bool stayOnStack, bool isOnTop) override { OnDisabled(); }
  void OnEnabled() override { PlayOn(PlayOnAction::OnEnable); }
  void OnDisabled() override;

  engine::Ref<AudioController> m_ParentController;  // none: the main one
  AudioActionSettingsId m_Action;
  PlayOnAction m_PlayOnEvent = PlayOnAction::OnShow;
  bool m_StopOnDisable = false;
  engine::Ref<IAudioAction> m_AudioAction;
};

}  // namespace velmora
