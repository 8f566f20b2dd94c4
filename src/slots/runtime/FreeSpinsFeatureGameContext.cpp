#include "slots/runtime/FreeSpinsFeatureGameContext.h"

namespace velmora {

void FreeSpinsFeatureGameContext::NewFeatureGame(std::vector<RideSpin> prototypes,
                                                 const CurrencyValue& currentBet) {
  m_FeatureSpins = engine::Make<FeatureFreeSpinSource>(*this, 0, currentBet);
  m_FeatureSpins->OnSpinCountChanged.Connect(*this, &FreeSpinsFeatureGameContext::OnSpinsChanged);
  m_Prototypes = std::move(prototypes);
  m_CurrentSpin = 0;
  m_IsDrawn = true;
}

std::shared_ptr<SpinResult> FreeSpinsFeatureGameContext::GetCurrentFeaturePrototype() const {
  return m_CurrentSpin < m_Prototypes.size() ? m_Prototypes[m_CurrentSpin].result : nullptr;
}

void FreeSpinsFeatureGameContext::OnSpin(const ISpinData& spin) {
  const WinMultiplier win = spin.Result()->TotalWinMultiplier();
  if (!GameActive()) {
    m_TotalWinMulti = win;
    m_StartResult = spin.Result();
    FeatureTriggered = std::exchange(m_IsDrawn, false);
    return;
  }
  m_TotalWinMulti += win;
  FeatureTriggered = m_CurrentSpin < m_Prototypes.size() && m_Prototypes[m_CurrentSpin].extends;
  ++m_CurrentSpin;
}

// It joins when the ride is well under way; in the last spin one misses it.
bool FreeSpinsFeatureGameContext::HasSoloNow() const {
  constexpr int kSpinsWithout = 4;
  const int begun = m_FeatureSpins->TotalSpinCount() - m_FeatureSpins->SpinCount();
  return begun > kSpinsWithout && m_FeatureSpins->SpinCount() > 0;
}

CurrencyValue FreeSpinsFeatureGameContext::ComingWin(const CurrencyValue& bet) const {
  CurrencyValue win = CurrencyValue::Zero(bet.Currency);
  for (std::size_t i = m_CurrentSpin; i < m_Prototypes.size(); ++i) {
    win += bet * m_Prototypes[i].result->TotalWinMultiplier();
  }
  return win;
}

void FreeSpinsFeatureGameContext::DropRest() {
  m_Prototypes.resize(std::min(m_CurrentSpin, m_Prototypes.size()));
  FeatureTriggered = false;
  if (HasSpins()) m_FeatureSpins->AddSpins(-m_FeatureSpins->SpinCount());
}

void FreeSpinsFeatureGameContext::Deactivate() {
  FeatureGameContext::Deactivate();
  m_Prototypes.clear();
  m_StartResult = nullptr;
  m_CurrentSpin = 0;
  m_TotalWinMulti = {};
}

}  // namespace velmora
