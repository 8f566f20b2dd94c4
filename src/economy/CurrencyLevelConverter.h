#pragma once

#include "economy/CurrencyReward.h"
#include "economy/DollarAmount.h"
#include "economy/ILevelProgress.h"
#include "framework/app/Context.h"

namespace velmora {

class RoundingSettings;

// How many coins a dollar is worth, growing with the level.
class CurrencyConversionRatesSetting final : public SettingObject {
  ENGINE_TYPE(CurrencyConversionRatesSetting)
 public:
  std::int64_t BaseDollarValue = 100000;  // at level 0
  std::vector<LevelCurrencyIncrementInterval> DollarIncrementIntervals;
};

// Works out what the amounts of settings come to at a level, and rounds them.
class CurrencyLevelConverter final : public engine::Object,
                                     public ICurrencyConversionService,
                                     public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  EvaluatedCurrencyValue GetValue(const CurrencyReward& definition, int level = -1) const override;
  EvaluatedCurrencyValue GetValue(const CurrencyReward& definition, double segmentationMultiplier,
                                  int level) const;

  // Dollars in coins at the level's rate.
  std::int64_t Convert(DollarAmount dollars, int level) const;
  DollarAmount GetLevelIntervalDollarValue(const CurrencyReward& definition, int level) const;
  std::int64_t GetCurrencyValueFromIncrements(
      std::int64_t baseValue, const std::vector<LevelCurrencyIncrementInterval>& intervals,
      int level) const;

 private:
  std::int64_t GetRawValue(const CurrencyReward& definition, int level) const;

  engine::Ref<ILevelProgress> m_LevelService;
  engine::Ref<ICurrencySegmentationProvider> m_CurrencySegmentationProvider;
  engine::Ref<CurrencyConversionRatesSetting> m_RatesSetting;
  engine::Ref<RoundingSettings> m_RoundingSettings;
};

}  // namespace velmora
