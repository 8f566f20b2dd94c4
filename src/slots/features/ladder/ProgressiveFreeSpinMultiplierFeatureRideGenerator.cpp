#include "slots/features/ladder/ProgressiveFreeSpinMultiplierFeatureRideGenerator.h"

#include "framework/services/Locator.h"

namespace velmora {

using Generator = ProgressiveFreeSpinMultiplierFeatureRideGenerator;

void Generator::Initialize(engine::Ref<ISlotContext> context) {
  m_WinProcessor = context->Services().Get<IWinProcessor>();
  m_SlotContext = std::move(context);
}

// With the win of 0: not every free spin wins.
void Generator::OnStart() {
  m_Chains.emplace(m_Parts.prototypes->GetWinList(), m_Parts.ladder->Multipliers());
}

std::shared_ptr<SpinResult> Generator::GenerateFeatureRide(SpinResult& spin) {
  std::shared_ptr<SpinResult> trigger = m_StartSymbols.AddTo(spin, *m_WinProcessor);
  m_FeatureContext.NewFeatureGame(GenerateSpins(), m_SlotContext->CurrentBet());
  return trigger;
}

std::vector<RideSpin> Generator::GenerateSpins() {
  const WinMultiplier win = m_Parts.totalWins->GetSpinWinValue();
  const WinIntervalRespins& length = SelectLength(win);
  const int block = m_FeatureContext.ProgressiveFeatureSettings.MultipliersPerRespin;
  const int count = block * length.RespinCount;
  const auto [fewest, most] = length.WinSpinCount;
  const WinChain chain =
      m_Chains->GetWinChain(win, {.maxMultiplierCount = count,
                                  .strategy = ComposeStrategy::MaxTier,
                                  .optimalWinItemCount = m_Random.Range(fewest, most + 1),
                                  .randomPickWinDelta = length.RandomDelta,
                                  .seed = m_Random.Next()});
  std::vector<RideSpin> ride;
  int extension = -1;
  for (int i = 0; i < count; ++i) {
    // Each block but the last brings the next one, never with its first spin.
    if (i % block == 0) extension = i + block < count ? i + m_Random.Range(1, block) : -1;
    const bool isInChain = i < std::ssize(chain.steps);
    const WinMultiplier stepWin = isInChain ? chain.steps[i].win : WinMultiplier::ZERO;
    auto result = m_WinProcessor->ProcessWinnings(m_Parts.prototypes->GetPrototype(stepWin));
    const bool extends = i == extension;
    if (extends) result = m_StartSymbols.AddTo(*result, *m_WinProcessor);
    result->ApplyWinMultiplier(m_Parts.ladder->Multipliers()[i]);
    ride.push_back({std::move(result), extends});
  }
  return ride;
}

const WinIntervalRespins& Generator::SelectLength(WinMultiplier win) {
  const std::vector<WinIntervalRespins>& all =
      m_FeatureContext.ProgressiveFeatureSettings.SpinConfig;
  DynamicRandomSelector<const WinIntervalRespins*> fitting(m_Random.Next(), all.size());
  for (const WinIntervalRespins& each : all) {
    const bool isLast = &each == &all.back();  // which has no upper end
    if (each.From <= win && (win <= each.To || isLast)) fitting.Add(&each, each.Weight);
  }
  return fitting.HasItems() ? *fitting.Build().SelectRandomItem() : all.front();
}

}  // namespace velmora
