#pragma once

#include "slots/cascade/ZorvathFeatureGameContext.h"
#include "slots/outcome/brain/BrainBasedRTPWinMultiplierSelector.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

class ZorvathPrototypeProvider;

// Decides all free spins of a ride at once: what each wins, its bombs, and which bring more.
class ZorvathFeatureRideGenerator final : public engine::Object,
                                          public IInitializeWithContext<ISlotContext>,
                                          public IStarteable {
 public:
  ZorvathFeatureRideGenerator(ZorvathFeatureGameContext& context, std::optional<std::int32_t> seed);

  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override { m_WinSelector->DeInitialize(); }
  void OnStart() override { m_WinSelector->OnStart(); }

  // The spin that brings the ride: it pays what it would have paid without, and the scatters.
  std::shared_ptr<SpinResult> GenerateFeatureRide(const SpinResult& spin);

 private:
  std::vector<RideSpin> GenerateSpins(int count);
  std::shared_ptr<SpinResult> GenerateSpin(int scatterCount);
  std::shared_ptr<SpinResult> MakeCascade(WinMultiplier win, int scatterCount,
                                          std::span<const WinMultiplier> bombMultipliers);
  void ShowScatters(SpinResult& spin) const;

  ZorvathFeatureGameContext& m_FeatureContext;
  SeedRandom m_Random;
  std::unique_ptr<IRandomSelector<FeatureSpinCountConfig>> m_StartSelector;
  std::unique_ptr<IRandomSelector<FeatureSpinCountConfig>> m_ExtendSelector;
  std::unique_ptr<IRandomSelector<std::int32_t>> m_BombCountSelector;
  std::unique_ptr<IRandomSelector<std::int32_t>> m_CycleCountSelector;
  std::unique_ptr<IRandomSelector<std::int32_t>> m_NonWinScatterSelector;
  std::unique_ptr<IRandomSelector<WinMultiplier>> m_BombMultiplierSelector;
  std::shared_ptr<BrainBasedRTPWinMultiplierSelector> m_WinSelector;
  engine::Ref<ISlotContext> m_SlotContext;
  engine::Ref<ZorvathPrototypeProvider> m_PrototypeProvider;
  engine::Ref<IWinProcessor> m_WinProcessor;
};

}  // namespace velmora
