#pragma once

#include "framework/games/GameHandle.h"
#include "services/analytics/SlotAnalyticsSettings.h"
#include "slots/outcome/SlotAggregatedProfile.h"
#include "slots/outcome/SlotComponentSettings.h"
#include "slots/outcome/SlotGridRules.h"
#include "slots/outcome/SlotModuleSetting.h"
#include "slots/outcome/SlotSymbolSettings.h"
#include "slots/outcome/SlotWinType.h"

namespace velmora {

class GeneralSlotSettings;
class SimpleSlot;
class SlotComponentLocator;

struct SlotLayoutConfig {
  struct Dimensions {
    std::int32_t x = 0;  // cylinders
    std::int32_t y = 0;  // rows
    void DescribeTo(engine::Fields& fields);
  };

  Dimensions Size;
  void DescribeTo(engine::Fields& fields);
  void OnRead();
};

// One slot machine: its grid and symbols, the components of its outcome engine with the four that
// take the seats of a spin, and its feature games.
class SlotSettings final : public GameModuleSetting {
  ENGINE_TYPE(SlotSettings)
 public:
  void OnLoaded() override;
  std::shared_ptr<IGameHandle> ConstructGameHandle(
      std::shared_ptr<IGameBundleAssetProvider> assetProvider) override;

  // A new set of components that know their partners. Throws std::runtime_error, naming file, field
  // and reason, when the settings can't work.
  std::shared_ptr<SlotComponentLocator> CreateComponentLocator() const;

  // The slot of one visit. Throws like CreateComponentLocator.
  std::shared_ptr<SimpleSlot> CreateSlot() const;

  const SlotGridRules& GridRules() const { return m_GridRules; }
  // -1 when the symbol isn't the slot's.
  int GetSymbolIndex(const SlotSymbolSettingId& symbol) const;
  SlotSymbolSettingId GetSymbolId(int index) const;  // empty for an empty cell
  // The symbols of a cylinder, or of any other cells.
  std::vector<SlotSymbolSettingId> ToSymbols(std::span<const std::int32_t> symbolIndexes) const;

  SettingsID<BrainIntervalsSettings> GetBrainIntervalSettingsID() const;
  SlotWinType GetWin(WinMultiplier win) const;

  std::string CodeName;
  SlotLayoutConfig SlotLayout;
  SettingsID<BrainIntervalsSettings> CustomBrainIntervals;  // may be empty
  SlotComponentSettingsID WinListProviderID;
  SlotComponentSettingsID MultiplierSelectorID;
  SlotComponentSettingsID PrototypeProviderID;
  SlotComponentSettingsID WinProcessorID;
  bool AutoSpinAfterSkip = true;
  SlotGameAnalyticsSettings AnalyticsSettings;
  SlotOverridableAggregatedProfile AnimationProfile;

  engine::Ref<SlotSymbolSettingCollection> Symbols;
  engine::Ref<SlotComponentsSettingsCollection> Components;
  engine::Ref<SlotModulesSettingsCollection> Modules;

 private:
  void OnInitialize() override;

  SlotGridRules m_GridRules;
  engine::Ref<GeneralSlotSettings> m_GeneralSettings;
};

}  // namespace velmora
