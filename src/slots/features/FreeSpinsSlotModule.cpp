/*
 * Gives each spin its result by whether a ride runs, and wires the ways out of idle by which a
 * ride begins, grows or ends.
 */
#include "slots/features/FreeSpinsSlotModule.h"

namespace velmora {

std::shared_ptr<SpinResult> FreeSpinsSlotModule::GetSpinResult() {
  if (!m_FreeSpins->GameActive()) return GenerateFeatureRide(GetFeatureStartSpinResult());
  const std::shared_ptr<SpinResult> prepared = m_FreeSpins->GetCurrentFeaturePrototype();
  // A ride's spin without a prepared result gets the slot's own.
  return prepared ? prepared : GetSlot().GetSpinResult();
}

void FreeSpinsSlotModule::GoOnFromIdle(const RideWays& ways, std::shared_ptr<IState> start,
                                       std::shared_ptr<IState> extension,
                                       std::shared_ptr<IState> finish) {
  const auto add = [&](std::shared_ptr<IState> to, std::function<bool()> isDue) {
    FeatureSlotModule::GoOnFromIdle(ways.machine, std::move(to), std::move(isDue));
  };
  // At most one of the three conditions holds at a time, as IsOver rules out IsBrought.
  add(std::move(start), [=] { return ways.IsBrought() && !ways.IsOn(); });
  add(std::move(extension), [=] { return ways.IsBrought() && ways.IsOn(); });
  add(std::move(finish), [=] { return ways.IsOver(); });
}

}  // namespace velmora
