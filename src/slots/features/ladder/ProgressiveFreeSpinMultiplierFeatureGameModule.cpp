/*
 * Wires a ride up a ladder into the slot. LocateComponents finds the ladder and the sources of
 * rides by the IDs in the settings, and builds the generator from them. Setup then gives the ride
 * its own states, which share one context with the generator.
 */
#include "slots/features/ladder/ProgressiveFreeSpinMultiplierFeatureGameModule.h"

#include "slots/features/ladder/ProgressiveFreeSpinMultiplierStates.h"
#include "slots/outcome/SlotComponentLocator.h"

namespace velmora {

using engine::Make;

void ProgressiveFreeSpinMultiplierFeatureGameModule::Setup(ISlot& slot, SlotStateMachine& machine) {
  RideSlotModule::Setup(slot, machine);
  // The popups get their multiplier through a lambda, so it is worked out when they ask, not here.
  // It holds this module, which must outlive them.
  AddRide(machine,
          {
              .prepareSpin = Make<ProgressiveFreeSpinMultiplierPrepareSpinState>(slot, *m_Ladder),
              .afterStart = Make<ProgressiveFreeSpinMultiplierGameStartState>(slot, *m_Ladder),
              .afterFinish = Make<ProgressiveFreeSpinMultiplierGameFinishState>(slot, *m_Ladder),
              .shownMultiplier = [this] { return GetMaxMultiplier(); },
          });
}

void ProgressiveFreeSpinMultiplierFeatureGameModule::LocateComponents(
    SlotComponentLocator& locator) {
  // Here m_Ladder is the ride's context; the ladder of multipliers itself is
  // m_MultiplierSequenceProvider.
  const auto& from = m_Ladder->ProgressiveFeatureSettings;
  m_MultiplierSequenceProvider = locator.Require<WinMultiplierSequenceProvider>(
      from.MultiplierSequenceID, from, "MultiplierSequenceID");
  // The context uses the ladder without a check, so it must have it before a ride starts. The
  // generator below gets the same one.
  m_Ladder->SetMultipliersProvider(m_MultiplierSequenceProvider);
  m_FreeSpinRideGenerator = Make<ProgressiveFreeSpinMultiplierFeatureRideGenerator>(
      *m_Ladder,
      ProgressiveFreeSpinMultiplierFeatureRideGenerator::Parts{
          .prototypes = locator.Require<SlotStaticFilePrototypesProvider>(
              from.StaticFilePrototypeProviderID, from, "StaticFilePrototypeProviderID"),
          .totalWins = locator.Require<ISlotWinMultiplierSelector>(from.WinMultiplierSelectorID,
                                                                   from, "WinMultiplierSelectorID"),
          .ladder = m_MultiplierSequenceProvider,
      },
      m_Seed);
}

void ProgressiveFreeSpinMultiplierFeatureGameModule::RegisterDependencies(
    IDependencyManager& manager) {
  RideSlotModule::RegisterDependencies(manager);
  // Made in LocateComponents, which therefore has to run before this.
  manager.Register(m_FreeSpinRideGenerator);
}

}  // namespace velmora
