#include "slots/collecting/MultiRiskCollectingGameSettings.h"

#include "slots/collecting/MultiRiskCollectingGameModule.h"

namespace velmora {

void CollectingItemLevel::DescribeTo(engine::Fields& fields) {
  fields.Add("Multiplier", Multiplier);
  fields.Add("Weight", Weight);
  fields.Add("Type", Type);
  fields.Add("CollectAction", CollectAction);
}

void WheelCollectingLevelDrivenScriptedWin::DescribeTo(engine::Fields& fields) {
  fields.Add("GamePlayed", GamePlayed);
  fields.Add("WinIndices", WinIndices);
}

ENGINE_DESCRIBE(MultiRiskCollectingGameSettings) {
  ScreenCollectingGameSettings::DescribeTo(fields);
  fields.Add("ScriptedWins", ScriptedWins);
  fields.Add("AllMultiplierTiers", AllMultiplierTiers);
}

void MultiRiskCollectingGameSettings::Check(const SlotSettings& slotSettings) const {
  SimpleCollectingGameSettings::Check(slotSettings);
  if (AllMultiplierTiers.empty()) Refuse("AllMultiplierTiers", "is empty");
  for (const WheelCollectingTierConfig& tier : AllMultiplierTiers) {
    if (tier.Items.empty()) Refuse("AllMultiplierTiers", "a row has no house");
    for (const CollectingItemConfig& item : tier.Items) {
      if (item.Levels.empty()) Refuse("AllMultiplierTiers", "a house has no level");
    }
  }
}

std::shared_ptr<ISlotModule> MultiRiskCollectingGameSettings::CreateModule(
    const SlotSettings& slotSettings, std::optional<std::int32_t> seed) const {
  Check(slotSettings);
  return engine::Make<MultiRiskCollectingGameModule>(*this, seed);
}

}  // namespace velmora
