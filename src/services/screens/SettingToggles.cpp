#include "services/screens/SettingToggles.h"

#include "framework/services/Locator.h"

namespace velmora {

ENGINE_DESCRIBE(ToggleMusicWidget) { QeltToggleWidget::DescribeTo(fields); }
ENGINE_DESCRIBE(ToggleSFXWidget) { QeltToggleWidget::DescribeTo(fields); }
ENGINE_DESCRIBE(ToggleVibrationWidget) { QeltToggleWidget::DescribeTo(fields); }

// What is stored is only shown at first, not stored again: hence the base's SetState.

void ToggleMusicWidget::Initialize(engine::Ref<IContext> context) {
  QeltToggleWidget::Initialize(context);
  m_AudioService = context->Services().Get<AudioService>();
  QeltToggleWidget::SetState(!m_AudioService->MusicMuted(), false);
}

void ToggleMusicWidget::SetState(bool isOn, bool animate) {
  QeltToggleWidget::SetState(isOn, animate);
  m_AudioService->MuteMusic(!isOn);
}

void ToggleSFXWidget::Initialize(engine::Ref<IContext> context) {
  QeltToggleWidget::Initialize(context);
  m_AudioService = context->Services().Get<AudioService>();
  QeltToggleWidget::SetState(!m_AudioService->SFXMuted(), false);
}

void ToggleSFXWidget::SetState(bool isOn, bool animate) {
  QeltToggleWidget::SetState(isOn, animate);
  m_AudioService->MuteSFX(!isOn);
}

void ToggleVibrationWidget::Initialize(engine::Ref<IContext> context) {
  QeltToggleWidget::Initialize(context);
  m_VibrationService = context->Services().Get<VibrationService>();
  QeltToggleWidget::SetState(!m_VibrationService->VibrationMuted(), false);
}

void ToggleVibrationWidget::SetState(bool isOn, bool animate) {
  QeltToggleWidget::SetState(isOn, animate);
  m_VibrationService->MuteVibrations(!isOn);
  if (isOn) m_VibrationService->Vibrate(VibrationType::Pop);
}

}  // namespace velmora
