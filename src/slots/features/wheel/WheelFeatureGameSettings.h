#pragma once

#include "engine/data/AssetReference.h"
#include "framework/random/SimpleRandomSelectorSetup.h"
#include "framework/screens/ScreenLoader.h"
#include "slots/outcome/ISlotModuleWithStartingPrototype.h"
#include "slots/outcome/SlotSymbolSettings.h"
#include "slots/outcome/SymbolGridMask.h"
#include "slots/runtime/FeatureGameSettings.h"

namespace velmora {

class RoundingSettings;
struct CurrencyValue;

// A figure of trigger symbols, and how many turns it brings.
struct WheelMaskSymbolGridConfig : BaseWeightItem {
  SymbolGridMask Mask;
  std::int32_t SpinCount = 0;

  void DescribeTo(engine::Fields& fields);
};

// A slice: it pays, or adds turns.
struct WheelItemConfig : BaseWeightItem {
  WinMultiplier Win;
  bool IsExtraSpinItem = false;
  std::int32_t ExtraSpinCount = 0;

  void DescribeTo(engine::Fields& fields);
  int AddedSpins() const { return IsExtraSpinItem ? ExtraSpinCount : 0; }
  // For display: what is paid isn't rounded.
  CurrencyValue GetRoundedWin(const CurrencyValue& bet) const;
};

// A wheel of prizes. A figure of trigger symbols brings some turns of it.
class WheelFeatureGameSettings final : public FeatureGameSettings,
                                       public ISlotModuleWithStartingPrototype,
                                       public IScreenSettingsAssetBundleLoader {
  ENGINE_TYPE(WheelFeatureGameSettings)
 public:
  std::shared_ptr<ISlotModule> CreateModule(const SlotSettings& slotSettings,
                                            std::optional<std::int32_t> seed) const override;
  std::string GetScreenAsset(ScreenType type, const std::string& prefabKey) override;

  int GetStartPrototypeMinTriggerSymbolsCount() const override;
  // The most turns that a figure on the grid would bring.
  int GetPrototypeSpinCount(const SymbolGrid& grid) const;
  bool IsStartPrototype(const SymbolGrid& grid) const { return GetPrototypeSpinCount(grid) > 0; }
  bool HasFeatureStartPopup() const { return !m_FeatureStartScreenReference.Key().empty(); }

  WinMultiplier GetAverageWin() const;  // of a turn

  std::vector<SlotSymbolSettingId> TriggerSymbols;
  // Lost cells of other spins show so many of them; may be empty.
  SimpleRandomSelectorSetup<std::int32_t> NonWinningTriggerSymbolCount;
  std::vector<WheelMaskSymbolGridConfig> PrototypeMaskWheelConfigs;
  bool PregenerateFeatureRide = true;  // all turns are decided when the game begins
  std::int32_t MaxExtraSpinCount = 3;  // slices that add turns, in one game
  std::vector<WheelItemConfig> WheelItems;

 private:
  void Check(const SlotSettings& slotSettings) const;

  engine::AssetReference m_FeatureStartScreenReference;
  engine::AssetReference m_FeatureEndScreenReference;
  engine::AssetReference m_WheelScreenReference;
};

}  // namespace velmora
