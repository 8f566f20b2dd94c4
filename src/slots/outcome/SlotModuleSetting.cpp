#include "slots/outcome/SlotModuleSetting.h"

#include "slots/outcome/GeneralSlotSettings.h"

namespace velmora {

float BrainFeatureSetup::FinalWinRatePercent(const GeneralSlotSettings& general) const {
  const BrainSettings* brain = general.GetBrain(BrainArchetypeID);
  return brain ? brain->RTP.Multiplier() / AVGFeatureWin.Multiplier() * RTPDiversionPercent : 0;
}

void BrainFeatureSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("BrainArchetypeID", BrainArchetypeID);
  fields.Add("AVGFeatureWin", AVGFeatureWin);
  fields.Add("RTPDiversionPercent", RTPDiversionPercent);
  fields.Add("Comparison", Comparison);
  fields.Add("PlayerLevel", PlayerLevel);
}

void SlotModuleSetting::DescribeTo(engine::Fields& fields) {
  SettingObject::DescribeTo(fields);
  fields.Add("BrainFeatureSetups", BrainFeatureSetups);
}

ENGINE_DESCRIBE(SlotModulesSettingsCollection) { BaseSettingsCollection::DescribeTo(fields); }

}  // namespace velmora
