#pragma once

#include "slots/cascade/ZorvathFeatureRideGenerator.h"
#include "slots/features/FreeSpinsSlotModule.h"

namespace velmora {

// Free spins whose symbols burst, with bombs that multiply.
class ZorvathFeatureGameModule final : public FreeSpinsSlotModule {
 public:
  ZorvathFeatureGameModule(const ZorvathFeatureGameModuleSettings& settings,
                           std::optional<std::int32_t> seed)
      : ZorvathFeatureGameModule(engine::Make<ZorvathFeatureGameContext>(settings), seed) {}

  void RegisterDependencies(IDependencyManager& manager) override;
  void Setup(ISlot& slot, SlotStateMachine& machine) override;

 private:
  ZorvathFeatureGameModule(std::shared_ptr<ZorvathFeatureGameContext> context,
                           std::optional<std::int32_t> seed)
      : FreeSpinsSlotModule(context->Settings, context, seed),
        m_Ride(context),
        m_RideGenerator(engine::Make<ZorvathFeatureRideGenerator>(*context, seed)) {}

  engine::Task<> InitializeScreenComponents(engine::Ref<ISlotView> slotView) override;
  std::shared_ptr<SpinResult> GenerateFeatureRide(std::shared_ptr<SpinResult> spin) override {
    return m_RideGenerator->GenerateFeatureRide(*spin);
  }

  std::shared_ptr<ZorvathFeatureGameContext> m_Ride;
  std::shared_ptr<ZorvathFeatureRideGenerator> m_RideGenerator;
};

}  // namespace velmora
