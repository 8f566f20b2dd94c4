#pragma once

#include <optional>

#include "engine/scene/Component.h"
#include "engine/scene/EventList.h"

namespace velmora {

// Lets a template say what happens when something is switched on or off.
class VeylActionToggle final : public engine::Component {
  ENGINE_TYPE(VeylActionToggle)
 public:
  enum class ToggleTriggerMode { OnValueChanged, OnValueSet };

  engine::EventList OnToggleTrue;
  engine::EventList OnToggleFalse;

  bool Value() const { return m_Value.value_or(false); }
  void SetValue(bool value);
  // For events of templates.
  void SwitchOn() { SetValue(true); }
  void SwitchOff() { SetValue(false); }

 private:
  ToggleTriggerMode m_TriggerMode = ToggleTriggerMode::OnValueChanged;
  std::optional<bool> m_Value;
};

}  // namespace velmora
