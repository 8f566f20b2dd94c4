#pragma once

#include "economy/ICurrencyBalances.h"
#include "economy/ILevelProgress.h"
#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"
#include "framework/random/SeedRandom.h"
#include "slots/outcome/brain/BrainSettings.h"

namespace velmora {

class SlotSettings;

// Decides which archetype governs each spin. New players have a fixed one; others go through rides,
// shuffled lists of archetypes made for what they own when a ride begins.
//
// The ride belongs to the player, not to the slot: all slots of this run of the game go on with it.
class BrainService final : public engine::Object,
                           public IInitializeWithContext<IContext>,
                           public IDebugCommandsProvider {
 public:
  explicit BrainService(const SlotSettings& slotSettings) : m_SlotSettings(slotSettings) {}

  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  static const BrainArchetypeID& CurrentBrainID();

  // Before everything else of a spin.
  void OnPrepareSpin();
  // Begins a ride if one is due.
  void RefreshCurrentBrain();

  // What applies to a player who owns so many coins; by default those of the player.
  const BrainIntervalConfig& GetActiveBrainIntervalConfig(
      std::optional<std::int64_t> coinsAmount = std::nullopt) const;

  // Testers may keep one archetype for every spin.
  void Debug_SetBrain(const BrainSettings& brain);
  void Debug_ClearDebugBrain();
  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

  // Forgets ride and archetype, and lets the rides from here on, as all else that draws fresh
  // seeds, repeat from this one: for simulations and tests.
  static void Reset(std::int32_t seed);

 private:
  const SlotSettings& m_SlotSettings;
  engine::Ref<ICurrencyBalances> m_CurrencyService;
  engine::Ref<ICurrencyConversionService> m_ConversionService;
  engine::Ref<ILevelProgress> m_LevelProgressService;
  engine::Ref<BrainSettingsCollection> m_BrainCollection;
  engine::Ref<BrainIntervalsSettingsCollection> m_BrainIntervalsCollection;
  engine::Ref<BrainIntervalsSettings> m_BrainIntervalSettings;
  SettingsID<CurrencySettings> m_CoinID;
  SeedRandom m_Random;
};

}  // namespace velmora
