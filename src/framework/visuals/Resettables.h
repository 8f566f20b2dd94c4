#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/EventList.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "framework/core/IResettable.h"

// What puts one thing of its node back, each time the owner of the node is used again.
namespace velmora {

class ActivationReset final : public engine::Component, public IResettable {
  ENGINE_TYPE(ActivationReset)
  void ResetComponent() override;
  bool m_Active = false;
};

// Switches the node's DynamicMaterial.
class DynamicMaterialReset final : public engine::Component, public IResettable {
  ENGINE_TYPE(DynamicMaterialReset)
  void ResetComponent() override;
  bool m_Active = false;
};

// Switches the node's ShinyAnimator.
class ShinyAnimatorReset final : public engine::Component, public IResettable {
  ENGINE_TYPE(ShinyAnimatorReset)
  void ResetComponent() override;
  bool m_Active = false;
};

// Lets a sound that chooses among several recordings begin with its first again.
class AudioActionReset final : public engine::Component, public IResettable {
  ENGINE_TYPE(AudioActionReset)
  void ResetComponent() override;
  AudioActionSettingsId m_AudioAction;
};

class VeylEventReset final : public engine::Component, public IResettable {
  ENGINE_TYPE(VeylEventReset)
  void ResetComponent() override { m_ResetEvent.Emit(); }
  engine::EventList m_ResetEvent;
};

// Whatever turns the nodes above.
class RotationReset final : public engine::Component, public IResettable {
  ENGINE_TYPE(RotationReset)
  void ResetComponent() override;
  engine::Vec3 EulerRotation;
};

class ScaleReset final : public engine::Component, public IResettable {
  ENGINE_TYPE(ScaleReset)
  void ResetComponent() override;
  engine::Vec3 Scale = {1, 1, 1};
};

}  // namespace velmora
