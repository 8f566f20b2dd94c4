#pragma once

#include "slots/flooding/FloodingRideBuilder.h"
#include "slots/flooding/SymbolFloodingFeatureGameContext.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// Draws what a ride is to win and which symbols flood in it, puts the symbols on the reels that
// bring it, and has it made on another thread. Equal seeds and grids give equal rides.
class SymbolFloodingFeatureRideGenerator final : public engine::Object,
                                                 public IInitializeWithContext<ISlotContext> {
 public:
  SymbolFloodingFeatureRideGenerator(const SlotSettings& settings,
                                     SymbolFloodingFeatureGameContext& context,
                                     std::optional<std::int32_t> seed)
      : m_Settings(settings), m_FeatureGameContext(context), m_Random(seed) {}

  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override { m_FeatureGameContext.DropRest(); }

  // The spin that brings the ride. When none can be made it stays as it is, and the next one tries
  // again.
  std::shared_ptr<SpinResult> GenerateFeatureRide(std::shared_ptr<SpinResult> spin,
                                                  std::optional<std::int32_t> seed = std::nullopt);

 private:
  using SelectionContext = SymbolFloodingSelectionContext;

  std::shared_ptr<SpinResult> CreateTrigger(const SpinResult& spin, IRandom& random, int count,
                                            WinMultiplier finalWin);
  // Those of all runs; one may flood in all of them.
  std::vector<SlotSymbolSettingId> SelectConsecutiveGames(std::int32_t seed,
                                                          const SelectionContext& context,
                                                          int& runs) const;
  static engine::Task<> MakeRide(engine::Ref<SymbolFloodingFeatureRideGenerator> generator,
                                 std::shared_ptr<FloodingRideBuilder> builder, std::stop_token stop,
                                 std::int32_t seed);
  void OnRide(std::vector<SymbolFloodingPrototype> ride);

  const SlotSettings& m_Settings;
  SymbolFloodingFeatureGameContext& m_FeatureGameContext;
  SeedRandom m_Random;  // for the seeds of rides
  engine::Ref<IWinProcessor> m_WinProcessor;
  engine::Ref<ISlotContext> m_SlotContext;
};

}  // namespace velmora
