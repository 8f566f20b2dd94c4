#pragma once

#include <unordered_map>

#include "economy/ILevelProgress.h"
#include "framework/app/Context.h"
#include "framework/random/SeedRandom.h"
#include "slots/outcome/SlotComponentSettings.h"
#include "slots/outcome/SlotModuleSetting.h"

namespace velmora {

class GeneralSlotSettings;

class BrainBasedRTPWinMultiplierSelectorSettings final : public SlotComponentSettings {
  ENGINE_TYPE(BrainBasedRTPWinMultiplierSelectorSettings)
 public:
  std::shared_ptr<ISlotComponent> CreateComponent(const SlotSettings& slotSettings) const override;

  SlotComponentSettingsID WinListSettingID;
  // The share of feature games is taken from wins like this or larger ones, so that spins win as
  // often as without them.
  WinMultiplier DivertsFromWin;
};

// Draws a spin's target win from the table of the current archetype, so that the wins return what
// the archetype promises. Feature games take their share of that away, by the player's level.
//
// The rides of feature games make one of their own, with a fixed archetype and a seed.
class BrainBasedRTPWinMultiplierSelector final : public engine::Object,
                                                 public ISlotWinMultiplierSelector,
                                                 public ISlotComponentLocator,
                                                 public IInitializeWithContext<IContext>,
                                                 public IStarteable {
 public:
  struct Options {
    const BrainBasedRTPWinMultiplierSelectorSettings* settings = nullptr;
    engine::Ref<SlotModulesSettingsCollection> modules = nullptr;
    std::optional<BrainArchetypeID> forcedBrain = std::nullopt;
    std::optional<std::int32_t> seed = std::nullopt;
    engine::Ref<ISlotWinListProvider> winListProvider = nullptr;
  };
  explicit BrainBasedRTPWinMultiplierSelector(Options options)
      : m_Options(std::move(options)), m_Random(m_Options.seed) {}

  void LocateComponents(SlotComponentLocator& locator) override;
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;
  void OnStart() override { InitRTPIntervals(); }

  // Throws std::runtime_error for an archetype that no brain has.
  WinMultiplier GetSpinWinValue() override;

 private:
  void OnLevelUp() { InitRTPIntervals(); }
  void InitRTPIntervals();
  // What the slot's feature games take of the archetype's return, in percent.
  float RTPDiversionPercent(const BrainArchetypeID& archetype) const;

  Options m_Options;
  SeedRandom m_Random;
  std::unordered_map<BrainArchetypeID, std::unique_ptr<IRandomSelector<WinMultiplier>>>
      m_BrainWinSelector;
  engine::Ref<GeneralSlotSettings> m_GeneralSlotSettings;
  engine::Ref<ILevelProgress> m_LevelProgressService;
};

}  // namespace velmora
