#include "slots/features/freespins/FreeSpinMultiplierFeatureRideGenerator.h"

#include "framework/services/Locator.h"

namespace velmora {

FreeSpinMultiplierFeatureRideGenerator::FreeSpinMultiplierFeatureRideGenerator(
    FreeSpinMultiplierFeatureGameContext& context, std::optional<std::int32_t> seed)
    : m_FeatureContext(context),
      m_Random(seed),
      m_StartSymbols(context.Settings, m_Random),
      m_CycleCountSelector(context.Settings.FeatureRepetitionCount.GetSelector(m_Random.Next())),
      m_WinSelector(engine::Make<BrainBasedRTPWinMultiplierSelector>(
          BrainBasedRTPWinMultiplierSelector::Options{
              .forcedBrain = context.Settings.FeatureBrainID, .seed = m_Random.Next()})) {}

void FreeSpinMultiplierFeatureRideGenerator::Initialize(engine::Ref<ISlotContext> context) {
  m_PrototypeProvider = context->Services().Get<ISlotPrototypeProvider>();
  m_WinProcessor = context->Services().Get<IWinProcessor>();
  m_WinSelector->Initialize(context);
  m_SlotContext = std::move(context);
}

std::shared_ptr<SpinResult> FreeSpinMultiplierFeatureRideGenerator::GenerateFeatureRide(
    SpinResult& spin) {
  std::shared_ptr<SpinResult> trigger = m_StartSymbols.AddTo(spin, *m_WinProcessor);
  m_FeatureContext.NewFeatureGame(GenerateSpins(), m_SlotContext->CurrentBet());
  return trigger;
}

std::vector<RideSpin> FreeSpinMultiplierFeatureRideGenerator::GenerateSpins() {
  const FreeSpinMultiplierFeatureGameModuleSettings& settings = m_FeatureContext.Settings;
  const int cycles = std::max(1, m_CycleCountSelector->SelectRandomItem());
  std::vector<RideSpin> ride;
  for (int cycle = 0; cycle < cycles; ++cycle) {
    const int extension = cycle + 1 < cycles ? m_Random.Range(0, settings.FreeSpins) : -1;
    for (int i = 0; i < settings.FreeSpins; ++i) {
      const bool extends = i == extension;
      std::shared_ptr<SpinResult> spin = GenerateSpin();
      if (extends) spin = m_StartSymbols.AddTo(*spin, *m_WinProcessor);
      spin->ApplyWinMultiplier(settings.WinMultiplier);
      ride.push_back({std::move(spin), extends});
    }
  }
  return ride;
}

std::shared_ptr<SpinResult> FreeSpinMultiplierFeatureRideGenerator::GenerateSpin() {
  const WinMultiplier win = m_WinSelector->GetSpinWinValue();
  return m_WinProcessor->ProcessWinnings(m_PrototypeProvider->GetPrototype(win));
}

}  // namespace velmora
