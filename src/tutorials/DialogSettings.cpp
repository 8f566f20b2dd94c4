#include "tutorials/DialogSettings.h"

#include <stdexcept>

namespace velmora {

void DialogSettings::DescribeTo(engine::Fields& fields) {
  fields.Add("Text", Text);
  fields.Add("AudioClip", AudioClip);
}

ENGINE_DESCRIBE(DialogSettingsCollection) {
  SettingObject::DescribeTo(fields);
  fields.Add("TutorialTargetSortingLayerID", TutorialTargetSortingLayerID);
  fields.Add("Dialogs", m_Dialogs);
}

const DialogSettings& DialogSettingsCollection::GetDialog(const std::string& name) const {
  const auto found = m_Dialogs.find(name);
  if (found == m_Dialogs.end()) throw std::runtime_error("There is no dialog \"" + name + "\"");
  return found->second;
}

}  // namespace velmora
