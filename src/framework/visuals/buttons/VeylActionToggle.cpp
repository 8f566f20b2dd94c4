#include "framework/visuals/buttons/VeylActionToggle.h"

namespace velmora {

ENGINE_DESCRIBE(VeylActionToggle) {
  fields.Add("TriggerMode", m_TriggerMode);
  fields.Add("OnToggleTrue", OnToggleTrue.GetStoredCalls());
  fields.Add("OnToggleFalse", OnToggleFalse.GetStoredCalls());
}

ENGINE_OPERATION(VeylActionToggle, SwitchOn);
ENGINE_OPERATION(VeylActionToggle, SwitchOff);

void VeylActionToggle::SetValue(bool value) {
  if (m_TriggerMode == ToggleTriggerMode::OnValueChanged && m_Value == value) return;
  m_Value = value;
  (value ? OnToggleTrue : OnToggleFalse).Emit();
}

}  // namespace velmora
