#include "framework/audio/SoundPlayer.h"

#include "engine/canvas/Button.h"
#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"
#include "framework/audio/AudioActionSettings.h"

namespace velmora {

ENGINE_DESCRIBE(SoundPlayer) {
  fields.Add("m_ParentController", m_ParentController);
  fields.Add("m_Action", m_Action);
  fields.Add("m_PlayOnEvent", m_PlayOnEvent);
  fields.Add("m_StopOnDisable", m_StopOnDisable);
}

ENGINE_OPERATION(SoundPlayer, Play);
ENGINE_OPERATION(SoundPlayer, Stop);
ENGINE_OPERATION(SoundPlayer, Reset);

void SoundPlayer::Play() {
  AudioController* const controller = AudioController::OrMain(m_ParentController);
  if (controller) m_AudioAction = controller->PlaySong(m_Action);
}

void SoundPlayer::Stop() {
  if (m_AudioAction) m_AudioAction->Stop();
}

void SoundPlayer::Reset() {
  if (const auto settings = m_Action.GetSettings()) settings->ResetState();
}

void SoundPlayer::PlayOn(PlayOnAction event) {
  if (event == m_PlayOnEvent) Play();
}

// Screens tell this also to widgets that are switched off.
void SoundPlayer::OnShow(bool) {
  if (IsActiveAndEnabled()) PlayOn(PlayOnAction::OnShow);
}

void SoundPlayer::OnDisabled() {
  if (m_StopOnDisable) Stop();
}

void SoundPlayer::OnPointerDown(const engine::PointerEvent&) {
  if (CanBeClicked()) PlayOn(PlayOnAction::ClickDown);
}

void SoundPlayer::OnPointerClick(const engine::PointerEvent&) {
  if (CanBeClicked()) PlayOn(PlayOnAction::ClickUp);
}

bool SoundPlayer::CanBeClicked() const {
  const auto* button = GetNode().Find<engine::Button>();
  return !button || button->CanBeClicked();
}

}  // namespace velmora
