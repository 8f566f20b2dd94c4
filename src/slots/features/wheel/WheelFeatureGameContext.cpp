#include "slots/features/wheel/WheelFeatureGameContext.h"

namespace velmora {

WheelFeatureGameContext::WheelFeatureGameContext(const WheelFeatureGameSettings& settings,
                                                 std::optional<std::int32_t> seed)
    : Settings(settings), m_WheelItemSelector(seed, settings.WheelItems.size()) {
  for (std::size_t i = 0; i < settings.WheelItems.size(); ++i) {
    m_WheelItemSelector.Add(static_cast<int>(i), settings.WheelItems[i].m_Weight);
  }
  m_WheelItemSelector.Build();
}

void WheelFeatureGameContext::StartFeatureGame(int spinCount,
                                               engine::Ref<ISlotContext> slotContext) {
  m_SlotContext = std::move(slotContext);
  m_CurrentSpinCount = 0;
  m_RemainingSpinCount = spinCount;
  m_ExtraSpinItemCount = 0;
  m_IsTurning = false;
  m_CurrentTotalWinMultiplier = {};
  m_FeatureRideSpinIndexes.clear();
  m_IsDrawn = true;
  if (!Settings.PregenerateFeatureRide) return;
  for (int left = spinCount; left > 0; --left) {
    left += GetWheelSpinItem(DrawSlice()).AddedSpins();
  }
}

int WheelFeatureGameContext::DrawSlice() {
  const auto addsTurns = [this](int slice) { return GetWheelSpinItem(slice).IsExtraSpinItem; };
  int slice;
  do slice = m_WheelItemSelector.SelectRandomItem();
  while (addsTurns(slice) && m_ExtraSpinItemCount >= Settings.MaxExtraSpinCount);
  if (addsTurns(slice)) ++m_ExtraSpinItemCount;
  m_FeatureRideSpinIndexes.push_back(slice);
  return slice;
}

int WheelFeatureGameContext::GetCurrentWheelSpinIndex() {
  const auto current = static_cast<std::size_t>(m_CurrentSpinCount);
  return current < m_FeatureRideSpinIndexes.size() ? m_FeatureRideSpinIndexes[current]
                                                   : DrawSlice();
}

void WheelFeatureGameContext::SpinStarted() {
  --m_RemainingSpinCount;
  m_IsTurning = true;
  UpdateFeatureMusic();
}

void WheelFeatureGameContext::SpinFinished(const WheelItemConfig& item) {
  m_IsTurning = false;
  ++m_CurrentSpinCount;
  m_RemainingSpinCount += item.AddedSpins();
  m_CurrentTotalWinMultiplier += item.Win;
  IWinData& win = m_SlotContext->Win();
  win.SetComingWin(ComingWin(CurrentBet()));
  win.AddWin(m_SlotContext->CurrentSpin()->GetWin(item.Win));
  win.ProcessCurrentWin();
}

void WheelFeatureGameContext::FinishAllSpins() {
  while (OpenSpinCount() > 0) {
    if (!m_IsTurning) SpinStarted();
    SpinFinished(GetWheelSpinItem(GetCurrentWheelSpinIndex()));
  }
}

CurrencyValue WheelFeatureGameContext::CurrentWinIncludingStartPrototype() const {
  return m_SlotContext->Win().TotalWin().TotalValue();
}

WinMultiplier WheelFeatureGameContext::TotalWinMultiplierIncludingStartPrototype() const {
  return m_FeatureStartWinMultiplier + m_CurrentTotalWinMultiplier;
}

void WheelFeatureGameContext::OnSpin(const ISpinData& spin) {
  m_FeatureStartWinMultiplier = spin.Result()->TotalWinMultiplier();
  FeatureTriggered = std::exchange(m_IsDrawn, false);
}

// A turn that isn't decided counts with what it wins on average.
CurrencyValue WheelFeatureGameContext::ComingWin(const CurrencyValue& bet) const {
  CurrencyValue win = CurrencyValue::Zero(bet.Currency);
  const auto current = static_cast<std::size_t>(m_CurrentSpinCount);
  for (std::size_t i = current; i < m_FeatureRideSpinIndexes.size(); ++i) {
    win += bet * GetWheelSpinItem(m_FeatureRideSpinIndexes[i]).Win;
  }
  if (!Settings.PregenerateFeatureRide) win += bet * Settings.GetAverageWin() * OpenSpinCount();
  return win;
}

void WheelFeatureGameContext::DropRest() {
  m_RemainingSpinCount = 0;
  m_FeatureRideSpinIndexes.resize(m_CurrentSpinCount + (m_IsTurning ? 1 : 0));
}

}  // namespace velmora
