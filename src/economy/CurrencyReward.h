#pragma once

#include "economy/CurrencyValue.h"

namespace velmora {

// How the amount of a CurrencyReward is worked out at a level.
enum class CurrencyRewardType {
  ScaledDollar = 0,           // dollars at the level's rate
  ScaledDollarIntervals = 1,  // dollars that grow with the level, at its rate
  Value = 2,                  // always the same
  ScaledValueIntervals = 3,   // an amount that grows with the level
};

// A stretch of levels and what each of its steps adds. LevelInterval is its last level; rows follow
// by rising level, and one with 0 is skipped.
struct LevelDollarIncrementInterval {
  std::int32_t LevelInterval = 0;
  std::int32_t LevelScaleInterval = 0;  // levels per step; 0: no growth here
  float DollarValueIncrement = 0;

  void DescribeTo(engine::Fields& fields);
};
struct LevelCurrencyIncrementInterval {
  std::int32_t LevelInterval = 0;
  std::int32_t LevelScaleInterval = 0;
  std::int64_t CurrencyValueIncrement = 0;

  void DescribeTo(engine::Fields& fields);
};

// An amount of settings (a reward, price or threshold) that depends on the player's level.
// ICurrencyConversionService works it out.
struct CurrencyReward {
  SettingsID<CurrencySettings> Currency;
  CurrencyRewardType Type = CurrencyRewardType::ScaledDollar;
  std::int64_t CurrencyValue = 0;
  float DollarValue = 0;
  std::vector<LevelDollarIncrementInterval> DollarIncrementIntervals;
  std::vector<LevelCurrencyIncrementInterval> ValueIncrementIntervals;
  bool ApplySegmentation = false;

  // Paying players get more of an amount in plain dollars only.
  bool ShouldApplySegmentation() const {
    return ApplySegmentation && Type == CurrencyRewardType::ScaledDollar;
  }
  void DescribeTo(engine::Fields& fields);
};

// An amount and the level that it was worked out for.
struct EvaluatedCurrencyValue {
  CurrencyValue currencyValue;
  int atLevel = 0;

  std::int64_t Value() const { return currencyValue.Value; }
  operator const CurrencyValue&() const { return currencyValue; }
  std::string ToText() const { return currencyValue.ToText(); }
};

class ICurrencyConversionService {
 public:
  virtual ~ICurrencyConversionService() = default;
  // Level -1 is the player's current one.
  virtual EvaluatedCurrencyValue GetValue(const CurrencyReward& definition, int level) const = 0;
};

// What paying players get of dollar amounts, as a factor.
class ICurrencySegmentationProvider {
 public:
  virtual ~ICurrencySegmentationProvider() = default;
  virtual double GetCurrencyMultiplierForLevel(int level) const = 0;
};

}  // namespace velmora
