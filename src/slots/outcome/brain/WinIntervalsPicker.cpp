#include "slots/outcome/brain/WinIntervalsPicker.h"

namespace velmora {

void WinInterval::DescribeTo(engine::Fields& fields) {
  fields.Add("From", From);
  fields.Add("To", To);
}

ENGINE_DESCRIBE(WinIntervalsPickerSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("WinIntervals", WinIntervals);
}

std::shared_ptr<ISlotComponent> WinIntervalsPickerSettings::CreateComponent(
    const SlotSettings&) const {
  if (!(WinIntervals.GetWeightSum() > 0)) Refuse("WinIntervals", "the weights sum to nothing");
  return engine::Make<WinIntervalsPicker>(*this);
}

WinMultiplier WinIntervalsPickerSettings::WinAverage() const {
  return WinMultiplier::FromMultiplier(WinIntervals.GetWeightAverage(
      [](const WinInterval& interval) { return interval.Average().Multiplier(); }));
}

WinMultiplier WinIntervalsPicker::GetSpinWinValue() {
  const WinInterval interval = m_WinSelector->SelectRandomItem(m_Random.Value());
  return interval.GetRandom(m_Random);
}

}  // namespace velmora
