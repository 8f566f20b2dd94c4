#include "meta/minigames/MiniGameWheelScreen.h"

#include "engine/log/Log.h"
#include "engine/task/Waits.h"
#include "framework/core/LargeNumberText.h"

namespace velmora {

ENGINE_DESCRIBE(MiniGameFreeWheelScreen) { MiniGameWheelScreen::DescribeTo(fields); }
ENGINE_DESCRIBE(MiniGamePaidWheelScreen) { MiniGameWheelScreen::DescribeTo(fields); }

void MiniGameWheelScreen::DescribeTo(engine::Fields& fields) {
  MiniGameScreen::DescribeTo(fields);
  fields.Add("WheelAnimator", m_WheelAnimator);
  fields.Add("Slices", m_Slices);
  fields.Add("Prize", m_Prize);
  fields.Add("SpinSetup", m_SpinSetup);
  fields.Add("SpinEndSetup", m_SpinEndSetup);
  fields.Add("TickSound", m_TickSound);
  fields.Add("Ticked", m_Ticked.GetStoredCalls());
  fields.Add("PrizeSeconds", m_PrizeSeconds);
}

void MiniGameWheelScreen::SetupPrizes(const std::vector<CurrencyValue>& prizes) {
  if (prizes.size() != m_Slices.size()) {
    throw std::invalid_argument(fmt::format("The wheel has {} slices, its settings {} prizes",
                                            m_Slices.size(), prizes.size()));
  }
  m_IsSpinning = false;
  m_WheelAnimator->Setup(static_cast<int>(prizes.size()), true, nullptr,
                         [this](int slice) { OnIndexChanged(slice); });
  for (std::size_t i = 0; i < prizes.size(); ++i) {
    const auto coins = static_cast<double>(prizes[i].Value);
    m_Slices[i]->Setup(
        false, ToLargeNumberString(coins, {.roundToDecimals = 1, .showZeroDecimalNumber = false}));
  }
}

void MiniGameWheelScreen::OnIndexChanged(int slice) {
  m_TickSound.PlayOnMainController();
  m_Ticked.Emit();
  m_Slices[std::exchange(m_LitSlice, slice)]->SetActive(false);
  m_Slices[slice]->SetActive(true);
}

engine::Task<> MiniGameWheelScreen::Spin(int turn) {
  const engine::CancellationToken token = GetRoutineToken();
  m_IsSpinning = true;
  for (const auto& slice : m_Slices) slice->SetShaded(false);
  engine::Forget(m_SpinSetup.PlayTask());
  const int won = GetPlay()->Turns[turn];
  co_await m_WheelAnimator->Spin(won);
  token.ThrowIfCancelled();
  for (const auto& slice : m_Slices) slice->SetShaded(slice != m_Slices[won]);
  m_Prize->SetText(GetPlay()->Prizes[won].ToText());
  engine::Forget(m_SpinEndSetup.PlayTask());
  OnTurnSeen(turn);
  co_await engine::Delay(m_PrizeSeconds, token);
  m_IsSpinning = false;
}

}  // namespace velmora
