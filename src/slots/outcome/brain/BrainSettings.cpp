#include "slots/outcome/brain/BrainSettings.h"

#include "slots/outcome/GeneralSlotSettings.h"

namespace velmora {

ENGINE_DESCRIBE(BrainArchetypeSettings) { SettingObject::DescribeTo(fields); }

ENGINE_DESCRIBE(BrainArchetypeSettingsCollection) { BaseSettingsCollection::DescribeTo(fields); }

ENGINE_DESCRIBE(WinDivisionSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("WinDivision", WinDivision);
}

ENGINE_DESCRIBE(WinDivisionSettingsCollection) { BaseSettingsCollection::DescribeTo(fields); }

ENGINE_DESCRIBE(BrainSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("BrainID", BrainID);
  fields.Add("RTP", RTP);
  fields.Add("WinDivisionID", WinDivisionID);
}

RTPDistribution BrainSettings::GetRTPDistribution() const {
  const WinDivisionSettings* division = WinDivisionID.GetSettings();
  if (!division) throw std::runtime_error(GetName() + ": WinDivisionID: names no win division");
  return RTPDistribution(BrainID.ToText() + " slot brain", division->WinDivision, RTP);
}

ENGINE_DESCRIBE(BrainSettingsCollection) { BaseSettingsCollection::DescribeTo(fields); }

void BrainCountRange::Bounds::DescribeTo(engine::Fields& fields) {
  fields.Add("x", x);
  fields.Add("y", y);
}

void BrainCountRange::DescribeTo(engine::Fields& fields) {
  fields.Add("BrainID", BrainID);
  fields.Add("Range", Range);
}

WinMultiplier BrainIntervalConfig::AverageRTP() const {
  const auto general = BaseSettingsManager::Get<GeneralSlotSettings>();
  float sum = 0, count = 0;
  for (const BrainCountRange& range : BrainCounts) {
    const BrainSettings* brain = general->GetBrain(range.BrainID);
    const float average = static_cast<float>(range.Range.x + range.Range.y) * 0.5f;
    if (brain) sum += brain->RTP.Multiplier() * average;
    count += average;
  }
  return count > 0 ? WinMultiplier::FromMultiplier(sum / count) : WinMultiplier::ZERO;
}

void BrainIntervalConfig::DescribeTo(engine::Fields& fields) {
  fields.Add("LevelFrom", LevelFrom);
  fields.Add("UserCurrencyFrom", UserCurrencyFrom);
  fields.Add("BrainCounts", BrainCounts);
}

ENGINE_DESCRIBE(BrainIntervalsSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("BrainIntervals", BrainIntervals);
}

ENGINE_DESCRIBE(BrainIntervalsSettingsCollection) {
  BaseSettingsCollection::DescribeTo(fields);
  fields.Add("DefaultBrainIntervals", DefaultBrainIntervals);
  fields.Add("ForcedBrainUntilLevel", ForcedBrainUntilLevel);
  fields.Add("ForcedBrainID", ForcedBrainID);
}

}  // namespace velmora
