/*
 * Moves the ladder along with a ride: back before its first step at the start and end, and further
 * up when free spins are added.
 */
#include "slots/features/ladder/ProgressiveFreeSpinMultiplierFeatureGameContext.h"

namespace velmora {

using Context = ProgressiveFreeSpinMultiplierFeatureGameContext;

WinMultiplier Context::FeatureSpinsMultiplier() const {
  return GameActive() ? m_MultiplierProvider->GetCurrentMultiplier() : WinMultiplier::ONE;
}

void Context::NewFeatureGame(std::vector<RideSpin> prototypes, const CurrencyValue& currentBet) {
  FreeSpinMultiplierFeatureGameContext::NewFeatureGame(std::move(prototypes), currentBet);
  // One before the first step, so the first IncreaseMultiplierIndex lands on index 0.
  SetIndex(-1);
  m_MultiplierProvider->SetCurrentMaximalIndex(0);
  m_MultiplierProvider->SetCurrentMaximalIndex(ProgressiveFeatureSettings.MultipliersPerRespin);
}

void Context::Activate() {
  FreeSpinMultiplierFeatureGameContext::Activate();
  FreeSpins()->OnTotalSpinCountChanged.Connect(*this, &Context::SetReachableMultipliers);
}

void Context::SetReachableMultipliers(FreeSpinSource& spins) {
  // The limit follows the total, not the spins left: a total of 12 makes it 12.
  m_MultiplierProvider->SetCurrentMaximalIndex(spins.TotalSpinCount());
  TotalFreeSpinsChanged.Emit();
}

void Context::Deactivate() {
  FreeSpinMultiplierFeatureGameContext::Deactivate();
  SetIndex(-1);
}

}  // namespace velmora
