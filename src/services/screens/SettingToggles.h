#pragma once

#include "services/AudioService.h"
#include "services/screens/QeltToggleWidget.h"
#include "services/VibrationService.h"

// The switches of the options. On means that it is heard or felt.
namespace velmora {

class ToggleMusicWidget final : public QeltToggleWidget {
  ENGINE_TYPE(ToggleMusicWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void SetState(bool isOn, bool animate) override;

 private:
  engine::Ref<AudioService> m_AudioService;
};

class ToggleSFXWidget final : public QeltToggleWidget {
  ENGINE_TYPE(ToggleSFXWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void SetState(bool isOn, bool animate) override;

 private:
  engine::Ref<AudioService> m_AudioService;
};

class ToggleVibrationWidget final : public QeltToggleWidget {
  ENGINE_TYPE(ToggleVibrationWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void SetState(bool isOn, bool animate) override;

 private:
  engine::Ref<VibrationService> m_VibrationService;
};

}  // namespace velmora
