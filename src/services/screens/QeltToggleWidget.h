#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/motion/Tween.h"
#include "engine/object/Signal.h"
#include "framework/app/Context.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// A switch whose handle slides from side to side, on a node of the template "widgets/switch". What
// switches a setting derives from it: it sets its state when it is initialised, and applies it in
// SetState.
class QeltToggleWidget : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(QeltToggleWidget)
 public:
  engine::Signal<bool> OnStateChanged;

  bool IsOn() const { return m_IsOn; }
  virtual void SetState(bool isOn, bool animate);
  void Toggle(bool animate) { SetState(!m_IsOn, animate); }

  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 protected:
  void OnHide(bool stayOnStack, bool isOnTop) override;

 private:
  void ToggleClick();
  void Place(float position);  // 0 is off, 1 is on

  bool m_IsOn = false;
  engine::Ease m_Easing = engine::Ease::OutQuad;
  float m_Duration = 0.15f;
  AudioActionSettingsId m_OnSound = AudioActionSettingsId("toggle-on");
  AudioActionSettingsId m_OffSound = AudioActionSettingsId("toggle-off");
  engine::Ref<engine::Node> m_Handle;
  engine::Ref<engine::Graphic> m_OffStateImage;
  float m_Position = 0;
  engine::Tween m_Tween;
};

}  // namespace velmora
