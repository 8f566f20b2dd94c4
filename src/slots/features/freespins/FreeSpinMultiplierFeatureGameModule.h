#pragma once

#include "slots/features/freespins/FreeSpinMultiplierFeatureRideGenerator.h"
#include "slots/features/freespins/RideSlotModule.h"

namespace velmora {

// Free spins with one multiplier for all.
class FreeSpinMultiplierFeatureGameModule final : public RideSlotModule {
 public:
  FreeSpinMultiplierFeatureGameModule(const FreeSpinMultiplierFeatureGameModuleSettings& settings,
                                      std::optional<std::int32_t> seed)
      : FreeSpinMultiplierFeatureGameModule(
            engine::Make<FreeSpinMultiplierFeatureGameContext>(settings), seed) {}

  void RegisterDependencies(IDependencyManager& manager) override {
    RideSlotModule::RegisterDependencies(manager);
    manager.Register(m_RideGenerator);
  }
  void Setup(ISlot& slot, SlotStateMachine& machine) override {
    RideSlotModule::Setup(slot, machine);
    AddRide(machine, {});
  }

 private:
  FreeSpinMultiplierFeatureGameModule(std::shared_ptr<FreeSpinMultiplierFeatureGameContext> context,
                                      std::optional<std::int32_t> seed)
      : RideSlotModule(context, seed),
        m_RideGenerator(engine::Make<FreeSpinMultiplierFeatureRideGenerator>(*context, seed)) {}

  std::shared_ptr<SpinResult> GenerateFeatureRide(std::shared_ptr<SpinResult> spin) override {
    return m_RideGenerator->GenerateFeatureRide(*spin);
  }

  std::shared_ptr<FreeSpinMultiplierFeatureRideGenerator> m_RideGenerator;
};

}  // namespace velmora
