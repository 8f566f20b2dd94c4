#include "economy/segmentation/SegmentationSettings.h"

#include "economy/CurrencyLevelConverter.h"
#include "economy/segmentation/AdSegmentationSettings.h"

namespace velmora {

void LevelCurrencySegmentation::DescribeTo(engine::Fields& fields) {
  fields.Add("Level", Level);
  fields.Add("Multiplier", Multiplier);
}

ENGINE_DESCRIBE(CurrencySegmentationSetting) {
  SettingObject::DescribeTo(fields);
  fields.Add("IsEnabled", IsEnabled);
  fields.Add("Segmentation", Segmentation);
  fields.Add("MinimalCurrencyIncrease", MinimalCurrencyIncrease);
}

double CurrencySegmentationSetting::GetCurrencyMultiplierForLevel(int level) const {
  double multiplier = 1;
  for (const LevelCurrencySegmentation& step : Segmentation) {
    if (step.Level > level) break;
    multiplier = step.Multiplier;
  }
  return multiplier;
}

double CurrencySegmentationSetting::CalculateLerpedSegmentedMultiplier(
    int segmentationStartLevel, int currentLevel, const CurrencyLevelConverter& converter,
    const CurrencyReward& currency) const {
  if (currentLevel < segmentationStartLevel) return 1;
  const auto value = [&](int level) {
    return static_cast<float>(converter.GetValue(currency, 1.0, level).Value());
  };
  const float now = value(currentLevel);
  const float start = value(segmentationStartLevel);
  double multiplier = GetCurrencyMultiplierForLevel(currentLevel);
  if (MinimalCurrencyIncrease >= 0) {
    multiplier = std::max(multiplier, static_cast<double>(start) / static_cast<double>(now));
  }
  const float floor = (MinimalCurrencyIncrease * (now - start) + start) / now;
  return std::max(multiplier, static_cast<double>(floor));
}

ENGINE_DESCRIBE(SegmentationSettings) { SettingsCollection::DescribeTo(fields); }

void SegmentationSettings::OnInitialize() {
  CurrencySegmentation = ConstructSettings<CurrencySegmentationSetting>("CurrencySegmentation");
  ConstructSettings<AdsProviderSegmentationSettings>("AdsProviderSegmentation");
  ConstructSettings<BannerSegmentationSettings>("AdsSegmentation");
}

}  // namespace velmora
