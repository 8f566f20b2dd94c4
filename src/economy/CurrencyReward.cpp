#include "economy/CurrencyReward.h"

namespace velmora {

void LevelDollarIncrementInterval::DescribeTo(engine::Fields& fields) {
  fields.Add("LevelInterval", LevelInterval);
  fields.Add("LevelScaleInterval", LevelScaleInterval);
  fields.Add("DollarValueIncrement", DollarValueIncrement);
}

void LevelCurrencyIncrementInterval::DescribeTo(engine::Fields& fields) {
  fields.Add("LevelInterval", LevelInterval);
  fields.Add("LevelScaleInterval", LevelScaleInterval);
  fields.Add("CurrencyValueIncrement", CurrencyValueIncrement);
}

void CurrencyReward::DescribeTo(engine::Fields& fields) {
  fields.Add("Currency", Currency);
  fields.Add("Type", Type);
  fields.Add("CurrencyValue", CurrencyValue);
  fields.Add("DollarValue", DollarValue);
  fields.Add("DollarIncrementIntervals", DollarIncrementIntervals);
  fields.Add("ValueIncrementIntervals", ValueIncrementIntervals);
  fields.Add("ApplySegmentation", ApplySegmentation);
}

}  // namespace velmora
