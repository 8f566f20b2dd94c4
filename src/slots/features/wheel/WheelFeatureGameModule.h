#pragma once

#include "slots/features/FeatureSlotModule.h"
#include "slots/features/wheel/WheelFeatureGameContext.h"

namespace velmora {

// Lets a figure of trigger symbols bring turns of a wheel. Other spins show a trigger symbol now
// and then, never so many that it looks like a start.
class WheelFeatureGameModule final : public FeatureSlotModule, public ISlotSpinPostProcessor {
 public:
  WheelFeatureGameModule(const WheelFeatureGameSettings& settings, const SlotSettings& slotSettings,
                         std::optional<std::int32_t> seed);

  void Setup(ISlot& slot, SlotStateMachine& machine) override;
  engine::Task<> InitializeAsync(engine::Ref<ISlotContext> context) override;

  std::shared_ptr<SpinResult> GetSpinResult() override;
  int SpinPostprocessPriority() const override { return -1; }
  std::shared_ptr<SpinResult> PostProcessSpinResult(std::shared_ptr<SpinResult> result) override;

 private:
  WheelFeatureGameModule(std::shared_ptr<WheelFeatureGameContext> wheel,
                         const SlotSettings& slotSettings, std::optional<std::int32_t> seed);

  std::shared_ptr<SpinResult> SetupFeatureStartPrototype(const SpinResult& spin,
                                                         const SymbolGridMask& figure);

  std::shared_ptr<WheelFeatureGameContext> m_Wheel;
  SeedRandom m_Random;
  DynamicRandomSelector<int> m_StartPrototypeSelector;
  std::unique_ptr<IRandomSelector<std::int32_t>> m_NonWinningSymbolCountRandomizer;  // may be null
  std::vector<std::int32_t> m_OrdinarySymbols;
  engine::Ref<ISlotContext> m_SlotContext;
  engine::Ref<IWinProcessor> m_WinProcessor;
};

}  // namespace velmora
