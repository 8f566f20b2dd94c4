#pragma once

#include "slots/features/freespins/FreeSpinMultiplierStates.h"
#include "slots/features/FreeSpinsSlotModule.h"
#include "slots/runtime/states/PrepareSpinSlotState.h"

namespace velmora {

// The base of free spins with a multiplier. It leads the slot from the spin that brings a ride
// through its free spins to the claim.
class RideSlotModule : public FreeSpinsSlotModule {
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
      : FreeSpinsSlotModule(context->Settings, context, seed), m_Ride(std::move(context)) {}

  // For Setup. A slot that lacks a state that this needs stays as it is.
  void AddRide(SlotStateMachine& machine, const OwnStates& own);

  engine::Task<> InitializeScreenComponents(engine::Ref<ISlotView> slotView) override;

 private:
  std::shared_ptr<FreeSpinMultiplierFeatureGameContext> m_Ride;
};

}  // namespace velmora
