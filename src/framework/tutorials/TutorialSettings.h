#pragma once

#include "framework/settings/SettingsCollection.h"
#include "framework/tutorials/ITutorialStep.h"

namespace velmora {

// A tutorial: what it shows, one step after another. It is known by its name.
class TutorialSettings final : public SettingObject {
  ENGINE_TYPE(TutorialSettings)
 public:
  const std::string& TutorialID() const { return GetName(); }

  std::string TutorialOverlay;  // a template with an ITutorialGraphicOverlay; none: no overlay
  std::vector<std::shared_ptr<ITutorialStep>> Steps;
};

class TutorialSettingsCollection final : public SettingsCollectionOf<TutorialSettings> {
  ENGINE_TYPE(TutorialSettingsCollection)
 public:
  // Null when there is none of that name.
  TutorialSettings* Find(std::string_view tutorialId) const;

  bool Enabled = true;
};

}  // namespace velmora
