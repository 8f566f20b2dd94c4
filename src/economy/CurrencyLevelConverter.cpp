#include "economy/CurrencyLevelConverter.h"

#include "economy/RoundingSettings.h"
#include "framework/services/Locator.h"

namespace velmora {
namespace {

// Adds what each step of levels adds up to the given one. A level beyond the table keeps its end.
template <typename Value, typename Interval, typename Increment>
Value Grow(Value value, const std::vector<Interval>& intervals, int level, Increment incrementOf) {
  const auto steps = [](int levels, const Interval& interval) {
    return interval.LevelScaleInterval == 0 ? 0 : levels / interval.LevelScaleInterval;
  };
  int passed = 0;
  int previous = 0;
  for (const Interval& interval : intervals) {
    const int from = std::exchange(previous, interval.LevelInterval);
    if (interval.LevelInterval == 0) continue;
    if (interval.LevelInterval >= level) {
      return value + incrementOf(interval) * steps(level - passed, interval);
    }
    value = value + incrementOf(interval) * steps(interval.LevelInterval - from, interval);
    passed = interval.LevelInterval;
  }
  return value;
}

}  // namespace

ENGINE_DESCRIBE(CurrencyConversionRatesSetting) {
  SettingObject::DescribeTo(fields);
  fields.Add("BaseDollarValue", BaseDollarValue);
  fields.Add("DollarIncrementIntervals", DollarIncrementIntervals);
}

void CurrencyLevelConverter::Initialize(engine::Ref<IContext> context) {
  m_LevelService = context->Services().Get<ILevelProgress>();
  m_CurrencySegmentationProvider = context->Services().Get<ICurrencySegmentationProvider>();
  m_RatesSetting = context->Settings().Get<CurrencyConversionRatesSetting>();
  m_RoundingSettings = context->Settings().Get<RoundingSettings>();
}

EvaluatedCurrencyValue CurrencyLevelConverter::GetValue(const CurrencyReward& definition,
                                                        int level) const {
  const double multiplier =
      definition.ShouldApplySegmentation()
          ? m_CurrencySegmentationProvider->GetCurrencyMultiplierForLevel(level)
          : 1;
  return GetValue(definition, multiplier, level);
}

EvaluatedCurrencyValue CurrencyLevelConverter::GetValue(const CurrencyReward& definition,
                                                        double segmentationMultiplier,
                                                        int level) const {
  if (level == -1) level = m_LevelService->GetLevel();
  const double value = static_cast<double>(GetRawValue(definition, level)) * segmentationMultiplier;
  if (!(std::abs(value) < 0x1p63)) throw std::overflow_error("an amount is too large for coins");
  const auto rounded = m_RoundingSettings->Round(static_cast<std::int64_t>(value));
  return {{definition.Currency, rounded}, level};
}

std::int64_t CurrencyLevelConverter::GetRawValue(const CurrencyReward& definition,
                                                 int level) const {
  switch (definition.Type) {
    case CurrencyRewardType::ScaledDollar:
      return Convert(DollarAmount(definition.DollarValue), level);
    case CurrencyRewardType::ScaledDollarIntervals:
      return Convert(GetLevelIntervalDollarValue(definition, level), level);
    case CurrencyRewardType::Value:
      return definition.CurrencyValue;
    case CurrencyRewardType::ScaledValueIntervals:
      return GetCurrencyValueFromIncrements(definition.CurrencyValue,
                                            definition.ValueIncrementIntervals, level);
  }
  throw std::out_of_range("an amount of an unknown type");
}

std::int64_t CurrencyLevelConverter::Convert(DollarAmount dollars, int level) const {
  return dollars.Convert(GetCurrencyValueFromIncrements(
      m_RatesSetting->BaseDollarValue, m_RatesSetting->DollarIncrementIntervals, level));
}

DollarAmount CurrencyLevelConverter::GetLevelIntervalDollarValue(const CurrencyReward& definition,
                                                                 int level) const {
  return Grow(DollarAmount(definition.DollarValue), definition.DollarIncrementIntervals, level,
              [](const auto& interval) { return DollarAmount(interval.DollarValueIncrement); });
}

std::int64_t CurrencyLevelConverter::GetCurrencyValueFromIncrements(
    std::int64_t baseValue, const std::vector<LevelCurrencyIncrementInterval>& intervals,
    int level) const {
  return Grow(baseValue, intervals, level,
              [](const auto& interval) { return interval.CurrencyValueIncrement; });
}

}  // namespace velmora
