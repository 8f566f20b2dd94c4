#include "slots/outcome/SlotSimulation.h"

#include <cmath>

#include "slots/outcome/GeneralSlotSettings.h"

namespace velmora {

void SlotStatistics::Add(WinMultiplier win) {
  ++spins;
  if (win.IsWin()) ++hits;
  totalWin += win;
  largestWin = std::max(largestWin, win);
  const double part = static_cast<double>(win.Percent) / 100;
  sumOfSquares += part * part;
}

double SlotStatistics::Return() const {
  return static_cast<double>(totalWin.Percent) / 100 / static_cast<double>(spins);
}

double SlotStatistics::Spread() const {
  return std::sqrt(sumOfSquares / static_cast<double>(spins) - Return() * Return());
}

double SlotStatistics::StandardError() const {
  return Spread() / std::sqrt(static_cast<double>(spins));
}

double SlotStatistics::HitRate() const {
  return static_cast<double>(hits) / static_cast<double>(spins);
}

SlotSimulation::SlotSimulation(engine::Ref<ISlotPrototypeProvider> prototypes,
                               engine::Ref<ISlotWinListProvider> winList,
                               engine::Ref<IWinProcessor> processor,
                               const BrainArchetypeID& archetype, std::int32_t seed)
    : m_Prototypes(std::move(prototypes)),
      m_Processor(std::move(processor)),
      m_Selector(engine::Make<BrainBasedRTPWinMultiplierSelector>(
          BrainBasedRTPWinMultiplierSelector::Options{
              .forcedBrain = archetype, .seed = seed, .winListProvider = std::move(winList)})) {
  const auto context = engine::Make<AppContext>();
  context->SetSettings(BaseSettingsManager::LoadSetting());
  m_Selector->Initialize(context);
  m_Selector->OnStart();
}

std::shared_ptr<SpinResult> SlotSimulation::Spin() {
  return m_Processor->ProcessWinnings(m_Prototypes->GetPrototype(m_Selector->GetSpinWinValue()));
}

SlotStatistics SlotSimulation::Run(std::int64_t spins) {
  SlotStatistics statistics;
  while (spins-- > 0) statistics.Add(Spin()->winMultiplier);
  return statistics;
}

}  // namespace velmora
