#pragma once

#include "slots/features/FeatureSlotModule.h"
#include "slots/features/freespins/FreeSpinMultiplierStates.h"
#include "slots/runtime/states/PrepareSpinSlotState.h"

namespace velmora {

// The base of free spins with a multiplier. It hands out what the ride has decided, one result a
// spin, and leads the slot from the spin that brings a ride through its free spins to the claim.
class RideSlotModule : public FeatureSlotModule {
 public:
  std::shared_ptr<SpinResult> GetSpinResult() override;

 protected:
  // A game may have states of its own at these places.
  struct OwnStates {
    std::shared_ptr<PrepareSpinSlotState> prepareSpin = nullptr;
    std::shared_ptr<FeatureGameState> afterStart = nullptr;
    std::shared_ptr<FeatureGameState> afterFinish = nullptr;
    FreeSpinMultiplierGameStartState::Multiplier shownMultiplier = nullptr;  // in the popups
  };

  RideSlotModule(std::shared_ptr<FreeSpinMultiplierFeatureGameContext> context,
                 std::optional<std::int32_t> seed)
      : FeatureSlotModule(context->Settings, context, seed), m_Ride(std::move(context)) {}

  // Decides a ride, and adds to the spin what brings it.
  virtual std::shared_ptr<SpinResult> GenerateFeatureRide(SpinResult& spin) = 0;

  // For Setup. A slot that lacks a state that this needs stays as it is.
  void AddRide(SlotStateMachine& machine, const OwnStates& own);

  engine::Task<> InitializeScreenComponents(engine::Ref<ISlotView> slotView) override;

 private:
  std::shared_ptr<FreeSpinMultiplierFeatureGameContext> m_Ride;
};

}  // namespace velmora
