#include "slots/cascade/ZorvathFeatureRideGenerator.h"

#include "framework/services/Locator.h"
#include "slots/cascade/ZorvathPrototypeProvider.h"

namespace velmora {

ZorvathFeatureRideGenerator::ZorvathFeatureRideGenerator(ZorvathFeatureGameContext& context,
                                                         std::optional<std::int32_t> seed)
    : m_FeatureContext(context), m_Random(seed) {
  const ZorvathFeatureGameModuleSettings& settings = context.Settings;
  m_StartSelector = settings.StartFeatureSymbolCount.GetSelector(m_Random.Next());
  m_ExtendSelector = settings.ExtendFeatureSymbolCount.GetSelector(m_Random.Next());
  m_BombCountSelector = settings.BombCountPerSpinConfig.GetSelector(m_Random.Next());
  m_CycleCountSelector = settings.FeatureRepetitionCount.GetSelector(m_Random.Next());
  m_NonWinScatterSelector = settings.RandomNonWinScatterCount.GetSelector(m_Random.Next());
  m_BombMultiplierSelector = settings.BombMultipliersConfig.GetSelector(m_Random.Next());
  m_WinSelector =
      engine::Make<BrainBasedRTPWinMultiplierSelector>(BrainBasedRTPWinMultiplierSelector::Options{
          .forcedBrain = settings.FeatureBrainID, .seed = m_Random.Next()});
}

void ZorvathFeatureRideGenerator::Initialize(engine::Ref<ISlotContext> context) {
  m_PrototypeProvider = context->Services().Get<ZorvathPrototypeProvider>();
  m_WinProcessor = context->Services().Get<IWinProcessor>();
  m_WinSelector->Initialize(context);
  m_SlotContext = std::move(context);
}

std::shared_ptr<SpinResult> ZorvathFeatureRideGenerator::GenerateFeatureRide(
    const SpinResult& spin) {
  const FeatureSpinCountConfig config = m_StartSelector->SelectRandomItem();
  m_FeatureContext.StartFreeSpinCount = config.FeatureSpinCount;
  m_FeatureContext.NewFeatureGame(GenerateSpins(config.FeatureSpinCount),
                                  m_SlotContext->CurrentBet());
  return MakeCascade(spin.winMultiplier, config.SymbolCount, {});
}

std::vector<RideSpin> ZorvathFeatureRideGenerator::GenerateSpins(int count) {
  std::vector<RideSpin> ride;
  int extensions = std::max(0, m_CycleCountSelector->SelectRandomItem() - 1);
  // Never the first of the spins that are left.
  const auto drawExtension = [&] {
    return extensions == 0 ? -1 : m_Random.Range(1, std::max(2, count));
  };
  for (int next = drawExtension(); count > 0; --next) {
    const bool extends = next == 0;
    int scatterCount = m_NonWinScatterSelector->SelectRandomItem();
    --count;
    if (extends) {
      const FeatureSpinCountConfig more = m_ExtendSelector->SelectRandomItem();
      scatterCount = more.SymbolCount;
      count += more.FeatureSpinCount;
      --extensions;
      next = drawExtension() + 1;
    }
    ride.push_back({GenerateSpin(scatterCount), extends});
    if (extends) ShowScatters(*ride.back().result);
  }
  return ride;
}

std::shared_ptr<SpinResult> ZorvathFeatureRideGenerator::GenerateSpin(int scatterCount) {
  const WinMultiplier win = m_WinSelector->GetSpinWinValue();
  std::vector<WinMultiplier> bombs(m_BombCountSelector->SelectRandomItem());
  for (WinMultiplier& bomb : bombs) bomb = m_BombMultiplierSelector->SelectRandomItem();
  return MakeCascade(win, scatterCount, bombs);
}

std::shared_ptr<SpinResult> ZorvathFeatureRideGenerator::MakeCascade(
    WinMultiplier win, int scatterCount, std::span<const WinMultiplier> bombMultipliers) {
  m_PrototypeProvider->RandomizeSeed();
  return m_WinProcessor->ProcessWinnings(
      m_PrototypeProvider->GetPrototype(win, scatterCount, bombMultipliers));
}

// Those that bring more free spins step forward also when they don't pay.
void ZorvathFeatureRideGenerator::ShowScatters(SpinResult& spin) const {
  SpinResult& last = dynamic_cast<SpinResultSequence&>(spin).Last();
  const SlotSymbolSettingId& scatter = m_FeatureContext.Settings.FeatureScatterSymbol;
  const SymbolCoordinatesSet cells = last.grid->GetSymbolCoordinates(scatter->SymbolIndex);
  if (scatter->GetBestWinOccurence(int(cells.size()))) return;
  last.winDefinitions.emplace_back().winningSymbols = cells;
}

}  // namespace velmora
