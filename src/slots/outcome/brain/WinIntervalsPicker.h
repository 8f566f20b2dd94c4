#pragma once

#include "framework/random/SimpleRandomSelectorSetup.h"
#include "slots/outcome/SlotComponentSettings.h"

namespace velmora {

struct WinInterval {
  WinMultiplier From;
  WinMultiplier To;

  WinMultiplier Average() const { return From + (To - From) / 2; }
  WinMultiplier GetRandom(IRandom& random) const { return From + (To - From) * random.Value(); }
  void DescribeTo(engine::Fields& fields);
};

class WinIntervalsPickerSettings final : public SlotComponentSettings {
  ENGINE_TYPE(WinIntervalsPickerSettings)
 public:
  std::shared_ptr<ISlotComponent> CreateComponent(const SlotSettings& slotSettings) const override;
  // Of all intervals, by weight.
  WinMultiplier WinAverage() const;

  SimpleRandomSelectorSetup<WinInterval> WinIntervals;
};

// Draws target wins from weighted intervals, with no return to player in mind.
class WinIntervalsPicker final : public engine::Object, public ISlotWinMultiplierSelector {
 public:
  explicit WinIntervalsPicker(const WinIntervalsPickerSettings& settings,
                              std::optional<std::int32_t> seed = std::nullopt)
      : m_WinSelector(settings.WinIntervals.GetSelector()), m_Random(seed) {}

  WinMultiplier GetSpinWinValue() override;

 private:
  std::unique_ptr<IRandomSelector<WinInterval>> m_WinSelector;
  SeedRandom m_Random;
};

}  // namespace velmora
