#pragma once

#include <map>
#include <string>

#include "framework/audio/AudioActionSettingsId.h"
#include "framework/core/LocalizedTermId.h"
#include "framework/settings/SettingObject.h"

namespace velmora {

// One thing that the tutorials' guide says.
struct DialogSettings {
  LocalizedTermId Text;
  AudioActionSettingsId AudioClip;  // his voice

  void DescribeTo(engine::Fields& fields);
};

class DialogSettingsCollection final : public SettingObject {
  ENGINE_TYPE(DialogSettingsCollection)
 public:
  // Throws when there is none of that name.
  const DialogSettings& GetDialog(const std::string& name) const;

  // The layer of the canvas on which a tutorial's target is drawn, which is that of its darkness.
  int TutorialTargetSortingLayerID = 0;

 private:
  std::map<std::string, DialogSettings> m_Dialogs;
};

}  // namespace velmora
