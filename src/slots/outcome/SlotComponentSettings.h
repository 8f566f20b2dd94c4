#pragma once

#include "framework/settings/SettingsCollection.h"
#include "framework/settings/SettingsID.h"
#include "slots/outcome/SlotComponents.h"
#include "slots/outcome/SlotPartSettings.h"

namespace velmora {

class SlotSettings;

// Settings of one component of a slot, which makes it when the slot is opened.
class SlotComponentSettings : public SlotPartSettings {
 public:
  // Refuses settings that can't work.
  virtual std::shared_ptr<ISlotComponent> CreateComponent(
      const SlotSettings& slotSettings) const = 0;
};
using SlotComponentSettingsID = SettingsID<SlotComponentSettings>;

class SlotComponentsSettingsCollection final : public SettingsCollectionOf<SlotComponentSettings> {
  ENGINE_TYPE(SlotComponentsSettingsCollection)
 public:
  // The first of that class; null when there is none.
  template <typename T>
  T* GetSettings() const {
    for (SlotComponentSettings* settings : GetAll()) {
      if (T* found = dynamic_cast<T*>(settings)) return found;
    }
    return nullptr;
  }
};

}  // namespace velmora
