#pragma once

#include "framework/random/SimpleRandomSelectorSetup.h"
#include "framework/screens/ScreenLoader.h"
#include "slots/outcome/ISlotModuleWithStartingPrototype.h"
#include "slots/outcome/SlotSymbolSettings.h"
#include "slots/runtime/FeatureGameSettings.h"
#include "slots/screens/SlotScreenComponentDefinition.h"

namespace velmora {

class SpinResult;

// So many scatters bring so many free spins.
struct FeatureSpinCountConfig {
  std::int32_t SymbolCount = 0;
  std::int32_t FeatureSpinCount = 0;
  void DescribeTo(engine::Fields& fields);
};

// Free spins of cascades, whose bombs multiply all that a spin wins.
class ZorvathFeatureGameModuleSettings final : public FeatureGameSettings,
                                               public ISlotModuleWithStartingPrototype,
                                               public IScreenSettingsAssetBundleLoader {
  ENGINE_TYPE(ZorvathFeatureGameModuleSettings)
 public:
  std::shared_ptr<ISlotModule> CreateModule(const SlotSettings& slotSettings,
                                            std::optional<std::int32_t> seed) const override;
  int GetStartPrototypeMinTriggerSymbolsCount() const override {
    return FewestScatters(StartFeatureSymbolCount);
  }
  int GetExtensionMinTriggerSymbolsCount() const override {
    return FewestScatters(ExtendFeatureSymbolCount);
  }
  std::string GetScreenAsset(ScreenType type, const std::string& prefabKey) override;

  // What the scatters on the last grid of a cascade bring, at the start or for more; null: nothing.
  const FeatureSpinCountConfig* GetFeatureSpinCountConfig(const SpinResult& cascade,
                                                          bool isFeatureActive) const;

  BrainArchetypeID FeatureBrainID;  // draws the wins of the free spins, without bombs
  std::vector<SlotScreenComponentDefinition> ScreenComponents;
  SlotSymbolSettingId FeatureScatterSymbol;
  SimpleRandomSelectorSetup<std::int32_t> FeatureRepetitionCount;  // 3: twice more free spins
  SimpleRandomSelectorSetup<std::int32_t> RandomNonWinScatterCount;
  SimpleRandomSelectorSetup<FeatureSpinCountConfig> StartFeatureSymbolCount;
  SimpleRandomSelectorSetup<FeatureSpinCountConfig> ExtendFeatureSymbolCount;
  SimpleRandomSelectorSetup<std::int32_t> BombCountPerSpinConfig;
  SimpleRandomSelectorSetup<WinMultiplier> BombMultipliersConfig;

 private:
  static int FewestScatters(const SimpleRandomSelectorSetup<FeatureSpinCountConfig>& configs);
  void CheckScatters(const SlotSettings& slotSettings) const;

  engine::AssetReference m_StartScreenReference;
  engine::AssetReference m_FinishScreenReference;
};

}  // namespace velmora
