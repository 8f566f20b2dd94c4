#include "slots/runtime/FeatureGameSettings.h"

namespace velmora {

void FeatureGameSettings::DescribeTo(engine::Fields& fields) {
  SlotModuleSetting::DescribeTo(fields);
  fields.Add("BuyFeatureCostBetMultiplier", BuyFeatureCostBetMultiplier);
  fields.Add("TheoreticalMaxWin", TheoreticalMaxWin);
  fields.Add("FeatureGamePrefabKey", FeatureGamePrefabKey);
  fields.Add("FeatureGameStartSound", FeatureGameStartSound);
  fields.Add("FeatureGameEndSound", FeatureGameEndSound);
  fields.Add("FeatureGameStartMusic", FeatureGameStartMusic);
  fields.Add("ForceAutoSpin", ForceAutoSpin);
  fields.Add("AnalyticsSettings", AnalyticsSettings);
}

}  // namespace velmora
