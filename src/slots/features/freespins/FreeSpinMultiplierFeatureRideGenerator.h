#pragma once

#include "framework/random/SeedRandom.h"
#include "slots/features/freespins/FeatureStartSymbols.h"
#include "slots/features/freespins/FreeSpinMultiplierFeatureGameContext.h"
#include "slots/outcome/brain/BrainBasedRTPWinMultiplierSelector.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// Decides a whole ride at its start: how often it is extended, and what each free spin wins.
class FreeSpinMultiplierFeatureRideGenerator final : public engine::Object,
                                                     public IInitializeWithContext<ISlotContext>,
                                                     public IStarteable {
 public:
  FreeSpinMultiplierFeatureRideGenerator(FreeSpinMultiplierFeatureGameContext& context,
                                         std::optional<std::int32_t> seed);

  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override { m_WinSelector->DeInitialize(); }
  void OnStart() override { m_WinSelector->OnStart(); }

  // The spin that brings the ride, made of what it would have shown.
  std::shared_ptr<SpinResult> GenerateFeatureRide(SpinResult& spin);

 private:
  std::vector<RideSpin> GenerateSpins();
  std::shared_ptr<SpinResult> GenerateSpin();

  FreeSpinMultiplierFeatureGameContext& m_FeatureContext;
  SeedRandom m_Random;
  FeatureStartSymbols m_StartSymbols;
  std::unique_ptr<IRandomSelector<std::int32_t>> m_CycleCountSelector;
  std::shared_ptr<BrainBasedRTPWinMultiplierSelector> m_WinSelector;
  engine::Ref<ISlotContext> m_SlotContext;
  engine::Ref<ISlotPrototypeProvider> m_PrototypeProvider;
  engine::Ref<IWinProcessor> m_WinProcessor;
};

}  // namespace velmora
