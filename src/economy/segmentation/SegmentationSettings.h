#pragma once

#include "economy/CurrencyReward.h"
#include "framework/settings/SettingsCollection.h"

namespace velmora {

class CurrencyLevelConverter;

// What paying players get of dollar amounts, from a level on.
struct LevelCurrencySegmentation {
  std::int32_t Level = 0;
  float Multiplier = 1;

  void DescribeTo(engine::Fields& fields);
};

class CurrencySegmentationSetting final : public SettingObject,
                                          public ICurrencySegmentationProvider {
  ENGINE_TYPE(CurrencySegmentationSetting)
 public:
  // By the table alone.
  double GetCurrencyMultiplierForLevel(int level) const override;
  // The same, but a dollar is worth no less than at the level of the first payment, and a share of
  // what it has grown since.
  double CalculateLerpedSegmentedMultiplier(int segmentationStartLevel, int currentLevel,
                                            const CurrencyLevelConverter& converter,
                                            const CurrencyReward& currency) const;

  bool IsEnabled = false;
  std::vector<LevelCurrencySegmentation> Segmentation;  // by rising level
  float MinimalCurrencyIncrease = 0;  // that share; below 0 there is no such promise
};

// How players differ by what they pay.
class SegmentationSettings final : public SettingsCollection {
  ENGINE_TYPE(SegmentationSettings)
 public:
  engine::Ref<CurrencySegmentationSetting> CurrencySegmentation;

 private:
  void OnInitialize() override;
};

}  // namespace velmora
