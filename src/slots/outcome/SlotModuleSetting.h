#pragma once

#include "framework/core/ConditionCompare.h"
#include "slots/outcome/brain/BrainSettings.h"

namespace velmora {

class ISlotModule;
class SlotSettings;

// What a feature game takes of an archetype's return to player, from a level on or up to one.
struct BrainFeatureSetup {
  velmora::BrainArchetypeID BrainArchetypeID;
  WinMultiplier AVGFeatureWin;  // of one run of the feature
  float RTPDiversionPercent = 0;
  ConditionCompare Comparison = ConditionCompare::GREAT_EQUALS;
  std::int32_t PlayerLevel = 0;

  void DescribeTo(engine::Fields& fields);
};

// Settings of a feature game inside a slot.
class SlotModuleSetting : public SettingObject {
 public:
  void DescribeTo(engine::Fields& fields);

  // The seed makes its draws repeat.
  virtual std::shared_ptr<ISlotModule> CreateModule(
      const SlotSettings& slotSettings, std::optional<std::int32_t> seed = std::nullopt) const = 0;

  std::vector<BrainFeatureSetup> BrainFeatureSetups;
};

class SlotModulesSettingsCollection final : public SettingsCollectionOf<SlotModuleSetting> {
  ENGINE_TYPE(SlotModulesSettingsCollection)
};

}  // namespace velmora
