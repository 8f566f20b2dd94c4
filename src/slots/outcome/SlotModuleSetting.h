#pragma once

#include "framework/core/ConditionCompare.h"
#include "slots/outcome/brain/BrainSettings.h"
#include "slots/outcome/SlotPartSettings.h"

namespace velmora {

class GeneralSlotSettings;
class ISlotModule;
class SlotSettings;

// What a feature game takes of an archetype's return to player, from a level on or up to one.
struct BrainFeatureSetup {
  // In how many of a hundred spins the feature must start to return that. It is the same at every
  // level.
  float FinalWinRatePercent(const GeneralSlotSettings& general) const;

  velmora::BrainArchetypeID BrainArchetypeID;
  WinMultiplier AVGFeatureWin;  // of one run of the feature
  float RTPDiversionPercent = 0;
  ConditionCompare Comparison = ConditionCompare::GREAT_EQUALS;
  std::int32_t PlayerLevel = 0;

  void DescribeTo(engine::Fields& fields);
};

// Settings of a feature game inside a slot.
class SlotModuleSetting : public SlotPartSettings {
 public:
  void DescribeTo(engine::Fields& fields);

  // The seed makes its draws repeat. Refuses settings that can't work.
  virtual std::shared_ptr<ISlotModule> CreateModule(
      const SlotSettings& slotSettings, std::optional<std::int32_t> seed = std::nullopt) const = 0;

  std::vector<BrainFeatureSetup> BrainFeatureSetups;
};

class SlotModulesSettingsCollection final : public SettingsCollectionOf<SlotModuleSetting> {
  ENGINE_TYPE(SlotModulesSettingsCollection)
};

}  // namespace velmora
