#include "slots/features/ladder/ProgressiveFreeSpinMultiplierFeatureGameModuleSettings.h"

#include <algorithm>

#include "framework/core/CheckRange.h"
#include "slots/features/ladder/ProgressiveFreeSpinMultiplierFeatureGameModule.h"

namespace velmora {

void WinIntervalRespins::DescribeTo(engine::Fields& fields) {
  WinInterval::DescribeTo(fields);
  fields.Add("RespinCount", RespinCount);
  fields.Add("WinSpinCount", WinSpinCount);
  fields.Add("Weight", Weight);
  fields.Add("RandomDelta", RandomDelta);
}

void WinIntervalRespins::OnRead() { CheckRange(WinSpinCount[0], WinSpinCount[1]); }

ENGINE_DESCRIBE(ProgressiveFreeSpinMultiplierFeatureGameModuleSettings) {
  FreeSpinMultiplierFeatureGameModuleSettings::DescribeTo(fields);
  fields.Add("WinMultiplierSelectorID", WinMultiplierSelectorID);
  fields.Add("MultiplierSequenceID", MultiplierSequenceID);
  fields.Add("StaticFilePrototypeProviderID", StaticFilePrototypeProviderID);
  fields.Add("MultipliersPerRespin", MultipliersPerRespin);
  fields.Add("SpinConfig", SpinConfig);
}

std::shared_ptr<ISlotModule> ProgressiveFreeSpinMultiplierFeatureGameModuleSettings::CreateModule(
    const SlotSettings& slotSettings, std::optional<std::int32_t> seed) const {
  Check(slotSettings);
  CheckSpinConfig();
  return engine::Make<ProgressiveFreeSpinMultiplierFeatureGameModule>(*this, seed);
}

void ProgressiveFreeSpinMultiplierFeatureGameModuleSettings::CheckSpinConfig() const {
  // Else a ride would not be played as it was drawn.
  if (MultipliersPerRespin != FreeSpins) Refuse("MultipliersPerRespin", "must equal FreeSpins");
  if (SpinConfig.empty()) Refuse("SpinConfig", "is empty");
  for (const WinIntervalRespins& entry : SpinConfig) {
    if (entry.RespinCount < 1) Refuse("SpinConfig", "RespinCount must be at least 1");
    if (!(entry.Weight > 0)) Refuse("SpinConfig", "Weight must be above 0");
  }

  const auto* ladder = dynamic_cast<const WinMultiplierSequenceProviderSettings*>(
      MultiplierSequenceID.GetSettings());
  if (!ladder) Refuse("MultiplierSequenceID", "names no sequence of multipliers");
  const int blocks = std::ranges::max(SpinConfig, {}, &WinIntervalRespins::RespinCount).RespinCount;
  if (std::ssize(ladder->MultiplierSequence) < MultipliersPerRespin * blocks) {
    Refuse("MultiplierSequenceID", "is shorter than the longest ride of SpinConfig");
  }

  const auto* wins =
      dynamic_cast<const WinIntervalsPickerSettings*>(WinMultiplierSelectorID.GetSettings());
  velmora::WinMultiplier smallest;
  if (wins && !wins->WinIntervals.Items.empty()) {
    smallest = std::ranges::min(wins->WinIntervals.Items, {}, [](const auto& each) {
                 return each.Item.From;
               }).Item.From;
  }
  if (std::ranges::min(SpinConfig, {}, &WinIntervalRespins::From).From > smallest) {
    Refuse("SpinConfig", "begins above the smallest win of a ride");
  }
}

}  // namespace velmora
