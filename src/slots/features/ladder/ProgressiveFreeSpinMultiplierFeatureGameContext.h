#pragma once

#include "slots/features/freespins/FreeSpinMultiplierFeatureGameContext.h"
#include "slots/features/ladder/ProgressiveFreeSpinMultiplierFeatureGameModuleSettings.h"
#include "slots/features/ladder/WinMultiplierSequenceProvider.h"

namespace velmora {

// A ride up a ladder of multipliers. It moves the ladder, which says where the ride is.
class ProgressiveFreeSpinMultiplierFeatureGameContext final
    : public FreeSpinMultiplierFeatureGameContext {
 public:
  explicit ProgressiveFreeSpinMultiplierFeatureGameContext(
      const ProgressiveFreeSpinMultiplierFeatureGameModuleSettings& settings)
      : FreeSpinMultiplierFeatureGameContext(settings), ProgressiveFeatureSettings(settings) {}

  // After the ladder has grown.
  engine::Signal<> TotalFreeSpinsChanged;

  void SetMultipliersProvider(engine::Ref<WinMultiplierSequenceProvider> ladder) {
    m_MultiplierProvider = std::move(ladder);
  }
  WinMultiplier FeatureSpinsMultiplier() const override;
  // For each free spin.
  void IncreaseMultiplierIndex() { SetIndex(m_MultiplierProvider->CurrentIndex() + 1); }

  void NewFeatureGame(std::vector<RideSpin> prototypes, const CurrencyValue& currentBet) override;
  void Activate() override;
  void Deactivate() override;

  const ProgressiveFreeSpinMultiplierFeatureGameModuleSettings& ProgressiveFeatureSettings;

 private:
  void SetIndex(int index) { m_MultiplierProvider->SetCurrentMultiplierIndex(index); }
  void SetReachableMultipliers(FreeSpinSource& spins);

  engine::Ref<WinMultiplierSequenceProvider> m_MultiplierProvider;
};

}  // namespace velmora
