#pragma once

#include <map>

#include "engine/data/AssetReference.h"
#include "slots/features/ISlotFeatureBlocker.h"
#include "slots/features/ladder/WinMultiplierChainGenerator.h"
#include "slots/features/ladder/WinMultiplierSequenceProvider.h"
#include "slots/outcome/brain/WinIntervalsPicker.h"
#include "slots/runtime/ISlotAnimationsProvider.h"
#include "slots/runtime/ISlotView.h"
#include "slots/runtime/ISpinHandle.h"
#include "slots/runtime/SpinSettlement.h"

namespace velmora {

class SlotFreeSpinWidget;

class SlotWinMultiplierChainGeneratorSettings final : public SlotComponentSettings {
  ENGINE_TYPE(SlotWinMultiplierChainGeneratorSettings)
 public:
  std::shared_ptr<ISlotComponent> CreateComponent(const SlotSettings& slotSettings) const override;

  SlotComponentSettingsID BaseWinListProviderID;  // whose wins and grids the steps are made of
  SlotComponentSettingsID WinProcessorID;
  SlotComponentSettingsID MultiplierSequenceID;
  // A template with a SlotFreeSpinWidget, which announces the next step; may be missing.
  engine::AssetReference SlotFreeSpinWidgetAssetReference;
  SlotScreenPlacement SlotFreeSpinWidgetPlacement = SlotScreenPlacement::BottomFreeSpin;
  ComposeStrategy ChainStrategy = ComposeStrategy::TrueRandom;
  std::vector<WinInterval> WinIntervals;  // what is offered as wins, each by its average
};

// Pays wins as a ladder: after each step one more spin starts by itself, whose win counts by the
// next multiplier, until one loses. It stands before the slot's stored grids: when a win is drawn,
// it prepares the results of all steps, shows the first one's grid, and then hands out the others
// in the slot's place. What they win is owed from the first result on.
class SlotWinMultiplierChainGenerator final : public engine::Object,
                                              public ISlotWinListProvider,
                                              public ISlotPrototypeProvider,
                                              public ISlotComponentLocator,
                                              public IInitializeWithContextAsync<IContext>,
                                              public IStarteable,
                                              public ISpinResultProvider,
                                              public ISlotSpinListeners,
                                              public IFreeSpinSource,
                                              public ISlotFeatureBlocker {
 public:
  explicit SlotWinMultiplierChainGenerator(const SlotWinMultiplierChainGeneratorSettings& settings,
                                           std::optional<std::int32_t> seed = std::nullopt)
      : m_Settings(settings), m_Random(seed) {}

  void LocateComponents(SlotComponentLocator& locator) override;
  engine::Task<> InitializeAsync(engine::Ref<IContext> context) override;
  void DeInitialize() override;
  void OnStart() override;

  const std::vector<WinMultiplier>& GetWinList() const override { return m_AllWinList; }
  std::shared_ptr<SymbolGrid> GetPrototype(WinMultiplier win) override;
  // What the steps that follow win.
  WinMultiplier ComingWin() const;

  // The next step. Scripted wins can't be delivered this way.
  std::shared_ptr<SpinResult> GetSpinResult() override;
  bool CanActivate(const WinTypeBase&) const override { return false; }
  void Activate(const WinTypeBase&) override {}

  // The result of a step stands: only now it counts as played.
  void OnSpin(const ISlotRuntimeData& slotData, std::int64_t maxUnlockedBet) override;
  // Each time the slot begins to show a win: grants the spin of the next step.
  void SetNewFreeSpin();
  // The spin has ended, however that went. Without further steps the ladder stands at its foot
  // again.
  void OnIdle();

  int SpinCount() const override { return m_FreeSpinCount; }
  int TotalSpinCount() const override { return m_FreeSpinCount; }
  CurrencyValue BetValue() const override { return m_BetValue; }
  bool IsActive() const override { return m_FreeSpinCount > 0; }
  void Consume() override { --m_FreeSpinCount; }
  void Dispose() override { ShowFreeSpin(false); }

  // No popup comes between two steps.
  bool IsBlocked() const override { return m_HasBegun; }

 private:
  void OnIdleLeft();
  void ListWins();
  void ShowFreeSpin(bool active);
  std::shared_ptr<SpinResult> MakeResult(WinMultiplier win);
  void PayRest();

  const SlotWinMultiplierChainGeneratorSettings& m_Settings;
  SeedRandom m_Random;
  engine::Ref<ISlotWinListProvider> m_BaseWinListProvider;
  engine::Ref<ISlotPrototypeProvider> m_BasePrototypes;
  engine::Ref<IWinProcessor> m_WinProcessor;
  engine::Ref<WinMultiplierSequenceProvider> m_Sequence;
  engine::Ref<ISlot> m_Slot;
  engine::Ref<SpinSettlement> m_Settlement;
  engine::Ref<ISlotAnimationsProvider> m_Animations;
  engine::Ref<ISpinHandle> m_SpinHandle;
  engine::Ref<SlotFreeSpinWidget> m_ExtraFreeSpinInfoWidget;  // may be missing

  std::vector<WinMultiplier> m_AllWinList;
  std::map<WinMultiplier, WinInterval> m_WinIntervals;  // by the win that stands for it
  std::optional<WinMultiplierChainGenerator> m_WinChainGenerator;
  std::vector<std::shared_ptr<SpinResult>> m_PrototypeStack;  // the next step is the last
  bool m_HasBegun = false;                                    // its first step was played
  CurrencyValue m_BetValue;
  int m_FreeSpinCount = 0;
};

}  // namespace velmora
