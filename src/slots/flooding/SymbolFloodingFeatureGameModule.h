#pragma once

#include "slots/features/FreeSpinsSlotModule.h"
#include "slots/flooding/SymbolFloodingFeatureRideGenerator.h"

namespace velmora {

// Free spins in which symbols flood whole reels. Such rides take time to compose: they are made on
// another thread while the player reads the promise. Until a ride arrives the slot owes what was
// drawn for it; it then wins that or up to a tenth more or less. If none can be made the price
// returns.
class SymbolFloodingFeatureGameModule final : public FreeSpinsSlotModule {
 public:
  SymbolFloodingFeatureGameModule(const SlotSettings& slotSettings,
                                  const SymbolFloodingFeatureGameSettings& settings,
                                  std::optional<std::int32_t> seed)
      : SymbolFloodingFeatureGameModule(
            slotSettings, engine::Make<SymbolFloodingFeatureGameContext>(settings), seed) {}

  const SymbolFloodingFeatureGameContext& Ride() const { return *m_Ride; }

  void RegisterDependencies(IDependencyManager& manager) override;
  void Setup(ISlot& slot, SlotStateMachine& machine) override;
  std::shared_ptr<SpinResult> GetSpinResult() override;
  void RegisterDebugCommands(IDebugService& debugService) override;

 private:
  SymbolFloodingFeatureGameModule(const SlotSettings& slotSettings,
                                  std::shared_ptr<SymbolFloodingFeatureGameContext> context,
                                  std::optional<std::int32_t> seed)
      : FreeSpinsSlotModule(context->Settings, context, seed),
        m_Ride(context),
        m_RideGenerator(
            engine::Make<SymbolFloodingFeatureRideGenerator>(slotSettings, *context, seed)) {}

  engine::Task<> InitializeScreenComponents(engine::Ref<ISlotView> slotView) override;
  std::shared_ptr<SpinResult> GenerateFeatureRide(std::shared_ptr<SpinResult> spin) override {
    return m_RideGenerator->GenerateFeatureRide(std::move(spin));
  }

  std::shared_ptr<SymbolFloodingFeatureGameContext> m_Ride;
  std::shared_ptr<SymbolFloodingFeatureRideGenerator> m_RideGenerator;
};

}  // namespace velmora
