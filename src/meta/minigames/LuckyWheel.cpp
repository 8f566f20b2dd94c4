#include "meta/minigames/LuckyWheel.h"

#include "engine/task/Waits.h"
#include "framework/core/LargeNumberText.h"

namespace velmora {

ENGINE_DESCRIBE(LuckyWheel) {
  fields.Add("WheelAnimator", m_WheelAnimator);
  fields.Add("Slices", m_Slices);
  fields.Add("Prize", m_Prize);
  fields.Add("SpinSetup", m_SpinSetup);
  fields.Add("SpinEndSetup", m_SpinEndSetup);
  fields.Add("TickSound", m_TickSound);
  fields.Add("Ticked", m_Ticked.GetStoredCalls());
  fields.Add("PrizeSeconds", m_PrizeSeconds);
}

void LuckyWheel::Setup(const std::vector<CurrencyValue>& prizes) {
  if (prizes.size() != m_Slices.size()) {
    throw std::invalid_argument(fmt::format("The wheel has {} slices, its settings {} prizes",
                                            m_Slices.size(), prizes.size()));
  }
  m_Prizes = prizes;
  m_IsSpinning = false;
  m_WheelAnimator->Setup(static_cast<int>(prizes.size()), true, nullptr,
                         [this](int slice) { OnIndexChanged(slice); });
  for (std::size_t i = 0; i < prizes.size(); ++i) {
    const auto coins = static_cast<double>(prizes[i].Value);
    m_Slices[i]->Setup(
        false, ToLargeNumberString(coins, {.roundToDecimals = 2, .showZeroDecimalNumber = false}));
  }
}

void LuckyWheel::OnIndexChanged(int slice) {
  m_TickSound.PlayOnMainController();
  m_Ticked.Emit();
  m_Slices[std::exchange(m_LitSlice, slice)]->SetActive(false);
  m_Slices[slice]->SetActive(true);
}

engine::Task<> LuckyWheel::Spin(int slice) {
  const engine::CancellationToken token = GetRoutineToken();
  m_IsSpinning = true;
  for (const auto& each : m_Slices) each->SetShaded(false);
  engine::Forget(m_SpinSetup.PlayTask());
  co_await m_WheelAnimator->Spin(slice);
  token.ThrowIfCancelled();
  for (const auto& each : m_Slices) each->SetShaded(each != m_Slices[slice]);
  m_Prize->SetText(m_Prizes[slice].ToText());
  engine::Forget(m_SpinEndSetup.PlayTask());
  co_await engine::Delay(m_PrizeSeconds, token);
  m_IsSpinning = false;
}

}  // namespace velmora
