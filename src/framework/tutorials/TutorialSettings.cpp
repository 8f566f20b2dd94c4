/*
 * Describes the fields of a tutorial's settings and of their collection, and finds a tutorial by
 * its id.
 */
#include "framework/tutorials/TutorialSettings.h"

#include <algorithm>

namespace velmora {

ENGINE_DESCRIBE(TutorialSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("TutorialOverlay", TutorialOverlay);
  fields.Add("Steps", Steps);
}

ENGINE_DESCRIBE(TutorialSettingsCollection) {
  SettingsCollectionOf::DescribeTo(fields);
  fields.Add("Enabled", Enabled);
}

TutorialSettings* TutorialSettingsCollection::Find(std::string_view tutorialId) const {
  // Searches from the front, so of two tutorials with the same name the first is found.
  const auto tutorials = GetAll();
  const auto found = std::ranges::find(tutorials, tutorialId, &TutorialSettings::TutorialID);
  return found == tutorials.end() ? nullptr : *found;
}

}  // namespace velmora
