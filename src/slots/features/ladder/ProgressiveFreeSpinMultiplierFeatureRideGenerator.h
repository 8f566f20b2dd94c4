#pragma once

#include <optional>

#include "framework/random/SeedRandom.h"
#include "slots/features/freespins/FeatureStartSymbols.h"
#include "slots/features/ladder/ProgressiveFreeSpinMultiplierFeatureGameContext.h"
#include "slots/features/ladder/WinMultiplierChainGenerator.h"
#include "slots/outcome/prototypes/SlotStaticFilePrototypesProvider.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// Decides a whole ride at its start: what it wins in all, how long it is, and how the win is spread
// over the multipliers of the ladder.
class ProgressiveFreeSpinMultiplierFeatureRideGenerator final
    : public engine::Object,
      public IInitializeWithContext<ISlotContext>,
      public IStarteable {
 public:
  struct Parts {
    engine::Ref<SlotStaticFilePrototypesProvider> prototypes;
    engine::Ref<ISlotWinMultiplierSelector> totalWins;
    engine::Ref<WinMultiplierSequenceProvider> ladder;
  };
  ProgressiveFreeSpinMultiplierFeatureRideGenerator(
      ProgressiveFreeSpinMultiplierFeatureGameContext& context, Parts parts,
      std::optional<std::int32_t> seed)
      : m_FeatureContext(context),
        m_Parts(std::move(parts)),
        m_Random(seed),
        m_StartSymbols(context.Settings, m_Random) {}

  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override {}
  void OnStart() override;

  // The spin that brings the ride, made of what it would have shown.
  std::shared_ptr<SpinResult> GenerateFeatureRide(SpinResult& spin);

 private:
  std::vector<RideSpin> GenerateSpins();
  const WinIntervalRespins& SelectLength(WinMultiplier win);

  ProgressiveFreeSpinMultiplierFeatureGameContext& m_FeatureContext;
  Parts m_Parts;
  SeedRandom m_Random;
  FeatureStartSymbols m_StartSymbols;
  engine::Ref<ISlotContext> m_SlotContext;
  engine::Ref<IWinProcessor> m_WinProcessor;
  std::optional<WinMultiplierChainGenerator> m_Chains;
};

}  // namespace velmora
