#pragma once

#include "framework/core/ConditionCompare.h"
#include "framework/random/SelectionConditions.h"
#include "framework/random/WeightedSelectorSetup.h"
#include "framework/screens/ScreenLoader.h"
#include "slots/outcome/ISlotModuleWithStartingPrototype.h"
#include "slots/outcome/SlotSymbolSettings.h"
#include "slots/runtime/FeatureGameSettings.h"
#include "slots/screens/SlotScreenComponentDefinition.h"

namespace velmora {

class ISlotContext;
class SymbolGrid;

// What the draws for a ride may depend on.
struct SymbolFloodingSelectionContext {
  WinMultiplier Multiplier;  // what the ride is to win
};

class SymbolFloodingGameMultiplierCondition final
    : public SimpleCondition<SymbolFloodingSelectionContext> {
  ENGINE_TYPE(SymbolFloodingGameMultiplierCondition)
 public:
  bool IsTrue(const SymbolFloodingSelectionContext& context, const ISelectorState& selectorState,
              int key) const override;

  ConditionCompare Condition = ConditionCompare::GREAT;
  WinMultiplier Value;
};

// Free spins in which a symbol floods all reels on which it stands, and pays once more.
class SymbolFloodingFeatureGameSettings final : public FeatureGameSettings,
                                                public ISlotModuleWithStartingPrototype,
                                                public IScreenSettingsAssetBundleLoader {
  ENGINE_TYPE(SymbolFloodingFeatureGameSettings)
 public:
  template <typename T>
  using Selector = WeightedSelectorSetup<T, SymbolFloodingSelectionContext>;

  std::shared_ptr<ISlotModule> CreateModule(const SlotSettings& slotSettings,
                                            std::optional<std::int32_t> seed) const override;
  int GetStartPrototypeMinTriggerSymbolsCount() const override { return MinTriggerSymbols; }
  bool IsStartPrototype(const SymbolGrid& prototype) const;
  std::string GetScreenAsset(ScreenType type, const std::string& prefabKey) override;
  // Else the start screen tells of more free spins, too.
  bool HasExtendScreenSetup() const { return !m_ExtendScreenReference.Key().empty(); }

  // What rides win, for a designer's spreadsheet and back by way of the clipboard: a row for each
  // win, which is a multiple of the bet, with its weight. Load takes whole multiples, and throws
  // std::invalid_argument at any other or when there are none.
  void UpLoad() const;
  void Load();

  std::vector<SlotScreenComponentDefinition> ScreenComponents;
  AudioActionSettingsId SymbolSwitchAudioAction;  // for each cell that is flooded
  AudioActionSettingsId FullFillAudioAction;      // when all reels are
  std::int32_t FeatureSpins = 0;                  // of one run
  SlotSymbolSettingId TriggerSymbol;
  std::int32_t MinTriggerSymbols = 3;
  bool MultiSymbol = false;  // each run brings a symbol; else one floods all the time
  std::int32_t SymbolsRollCount = 5;
  WeightedSelectorSetup<WinMultiplier, ISlotContext> MultiplierSelector;  // what a ride is to win
  Selector<std::int32_t> ConsecutiveGamesSelector;                        // runs
  Selector<std::int32_t> TriggerSymbolsCountSelector;
  Selector<SlotSymbolSettingId> FeatureSymbolSelector;

 private:
  void Check(const SlotSettings& slotSettings) const;
  void CheckDraws(const SymbolFloodingSelectionContext& context, int symbolCount) const;

  engine::AssetReference m_StartScreenReference;
  engine::AssetReference m_ExtendScreenReference;  // may be empty
  engine::AssetReference m_FinishScreenReference;
};

}  // namespace velmora
