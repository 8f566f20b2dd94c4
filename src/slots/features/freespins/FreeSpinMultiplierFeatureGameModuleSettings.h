#pragma once

#include "framework/random/SimpleRandomSelectorSetup.h"
#include "framework/screens/ScreenLoader.h"
#include "slots/outcome/ISlotModuleWithStartingPrototype.h"
#include "slots/outcome/SlotSymbolSettings.h"
#include "slots/runtime/FeatureGameSettings.h"
#include "slots/screens/SlotScreenComponentDefinition.h"

namespace velmora {

// Free spins whose wins are multiplied. Enough start symbols bring them; in them, more of the same.
class FreeSpinMultiplierFeatureGameModuleSettings : public FeatureGameSettings,
                                                    public ISlotModuleWithStartingPrototype,
                                                    public IScreenSettingsAssetBundleLoader {
  ENGINE_TYPE(FreeSpinMultiplierFeatureGameModuleSettings)
 public:
  std::shared_ptr<ISlotModule> CreateModule(const SlotSettings& slotSettings,
                                            std::optional<std::int32_t> seed) const override;
  int GetStartPrototypeMinTriggerSymbolsCount() const override {
    return MinFeatureStartSymbolCount;
  }
  std::string GetScreenAsset(ScreenType type, const std::string& prefabKey) override;

  BrainArchetypeID FeatureBrainID;  // draws the wins of the free spins
  std::vector<SlotScreenComponentDefinition> ScreenComponents;
  SlotSymbolSettingId FeatureStartSymbol;
  std::int32_t MinFeatureStartSymbolCount = 3;
  std::int32_t FreeSpins = 0;  // at the start, and each time that more are won
  velmora::WinMultiplier WinMultiplier;
  SimpleRandomSelectorSetup<std::int32_t> StartSymbolCount;  // how many a grid shows that starts
  // How many times FreeSpins a ride has; 0 counts as 1.
  SimpleRandomSelectorSetup<std::int32_t> FeatureRepetitionCount;

 protected:
  // Refuses what no ride can be made of.
  void Check(const SlotSettings& slotSettings) const;

 private:
  engine::AssetReference m_StartScreenReference;
  engine::AssetReference m_FinishScreenReference;
};

}  // namespace velmora
