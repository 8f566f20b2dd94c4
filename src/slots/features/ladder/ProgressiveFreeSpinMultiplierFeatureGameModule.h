#pragma once

#include "slots/features/freespins/RideSlotModule.h"
#include "slots/features/ladder/ProgressiveFreeSpinMultiplierFeatureRideGenerator.h"

namespace velmora {

// Free spins up a ladder of multipliers. WinMultiplierSequenceAnimationComponent shows where they
// are. Wins can climb without free spins, too: see SlotWinMultiplierChainGenerator.
class ProgressiveFreeSpinMultiplierFeatureGameModule final : public RideSlotModule,
                                                             public ISlotComponentLocator {
 public:
  ProgressiveFreeSpinMultiplierFeatureGameModule(
      const ProgressiveFreeSpinMultiplierFeatureGameModuleSettings& settings,
      std::optional<std::int32_t> seed)
      : ProgressiveFreeSpinMultiplierFeatureGameModule(
            engine::Make<ProgressiveFreeSpinMultiplierFeatureGameContext>(settings), seed) {}

  // Of the highest step that the player can reach.
  WinMultiplier GetMaxMultiplier() const {
    return m_MultiplierSequenceProvider->GetMaxMultiplier();
  }

  void Setup(ISlot& slot, SlotStateMachine& machine) override;
  void LocateComponents(SlotComponentLocator& locator) override;
  void RegisterDependencies(IDependencyManager& manager) override;

 private:
  ProgressiveFreeSpinMultiplierFeatureGameModule(
      std::shared_ptr<ProgressiveFreeSpinMultiplierFeatureGameContext> context,
      std::optional<std::int32_t> seed)
      : RideSlotModule(context, seed), m_Ladder(std::move(context)), m_Seed(seed) {}

  std::shared_ptr<SpinResult> GenerateFeatureRide(std::shared_ptr<SpinResult> spin) override {
    return m_FreeSpinRideGenerator->GenerateFeatureRide(*spin);
  }

  std::shared_ptr<ProgressiveFreeSpinMultiplierFeatureGameContext> m_Ladder;
  std::optional<std::int32_t> m_Seed;
  engine::Ref<WinMultiplierSequenceProvider> m_MultiplierSequenceProvider;
  std::shared_ptr<ProgressiveFreeSpinMultiplierFeatureRideGenerator> m_FreeSpinRideGenerator;
};

}  // namespace velmora
