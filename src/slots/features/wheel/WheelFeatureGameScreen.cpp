#include "slots/features/wheel/WheelFeatureGameScreen.h"

#include "engine/log/Log.h"
#include "engine/task/Waits.h"
#include "framework/core/LargeNumberText.h"

namespace velmora {

using engine::Task;

namespace {

constexpr float kWinCountUpSeconds = 0.4f;

void LogPrize(const WheelItemConfig& item, const CurrencyValue& bet) {
  if (item.IsExtraSpinItem) engine::LogInfo("Adding {} spins", item.ExtraSpinCount);
  if (item.Win.IsWin()) {
    engine::LogInfo("Won multiplier {}x Bet {} = {} COINS...", item.Win.ToText("0.##"),
                    bet.ToText(), item.GetRoundedWin(bet).ToText());
  }
}

}  // namespace

ENGINE_DESCRIBE(WheelFeatureGameScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("WheelAnimator", m_WheelAnimator);
  fields.Add("WheelSlices", m_WheelSlices);
  fields.Add("AutoSpin", m_AutoSpin);
  fields.Add("UseFullWinAmount", m_UseFullWinAmount);
  fields.Add("SpinButton", m_SpinButton);
  fields.Add("SpinButtonHighlight", m_SpinButtonHighlight);
  fields.Add("SpinButtonHighlightAnimator", m_SpinButtonHighlightAnimator);
  fields.Add("SpinCountText", m_SpinCountText);
  fields.Add("LastSpin", m_LastSpin);
  fields.Add("CurrentWin", m_CurrentWin);
  fields.Add("Prize", m_Prize);
  fields.Add("ReadyToSpinSetup", m_ReadyToSpinSetup);
  fields.Add("SpinSetup", m_SpinSetup);
  fields.Add("SpinEndSetup", m_SpinEndSetup);
  fields.Add("WinCountUpAnimation", m_WinCountUpAnimation);
  fields.Add("LastWinHoldingTime", m_LastWinHoldingTime);
  fields.Add("SpinIndexChangedSound", m_SpinIndexChangedSound);
  fields.Add("SpinIndexChanged", m_SpinIndexChanged.GetStoredCalls());
}
ENGINE_OPERATION(WheelFeatureGameScreen, Spin);

Task<> WheelFeatureGameScreen::OnSetupBeforeShow(engine::Ref<WheelFeatureGameContext> context) {
  m_FeatureContext = std::move(context);
  m_LastActiveWheelSlice = -1;
  m_IsPlaying = m_IsTurning = false;
  SetupWheel();
  if (m_Prize) m_Prize->SetText("");  // it still shows what the last wheel has brought
  SetReady(false);
  ShowSpinCount();
  if (m_CurrentWin) m_CurrentWin->Set(m_FeatureContext->CurrentWinIncludingStartPrototype());
  return {};
}

void WheelFeatureGameScreen::SetupWheel() {
  const std::vector<WheelItemConfig>& items = m_FeatureContext->Settings.WheelItems;
  m_WheelAnimator->Setup(static_cast<int>(items.size()), true, nullptr,
                         [this](int slice) { OnIndexChanged(slice); });
  if (m_WheelSlices.size() != items.size()) {
    engine::LogError("WHEEL ITEM COUNT IN SCREEN AND IN SETTINGS DOESN'T MATCH! FIX IT!");
    m_WheelSlices.clear();
  }
  for (std::size_t i = 0; i < m_WheelSlices.size(); ++i) {
    m_WheelSlices[i]->Setup(items[i].IsExtraSpinItem, GetSliceText(items[i]));
  }
}

std::string WheelFeatureGameScreen::GetSliceText(const WheelItemConfig& item) const {
  if (item.IsExtraSpinItem) return std::to_string(item.ExtraSpinCount);
  if (!m_UseFullWinAmount) return item.Win.ToText("0.##");
  const CurrencyValue win = item.GetRoundedWin(m_FeatureContext->CurrentBet());
  return ToLargeNumberString(static_cast<double>(win.Value), {.roundToDecimals = 1});
}

void WheelFeatureGameScreen::OnIndexChanged(int slice) {
  m_SpinIndexChangedSound.PlayOnMainController();
  m_SpinIndexChanged.Emit();
  if (m_WheelSlices.empty()) return;
  if (m_LastActiveWheelSlice >= 0) m_WheelSlices[m_LastActiveWheelSlice]->SetActive(false);
  m_WheelSlices[slice]->SetActive(true);
  m_LastActiveWheelSlice = slice;
}

Task<> WheelFeatureGameScreen::OnFadeIn() {
  co_await AnimatedScreenView::OnFadeIn();
  engine::Forget(Play());
}

// Another screen that the player has opened here, such as the album, has covered it.
void WheelFeatureGameScreen::OnEnabled() {
  if (m_IsPlaying) engine::Forget(Play());
}

// A turn that fails keeps nobody here: what is left is paid without.
Task<> WheelFeatureGameScreen::Play() {
  m_IsPlaying = true;
  try {
    co_await PlayTurns();
  } catch (const engine::Cancelled&) {
    throw;
  } catch (const std::exception& error) {
    engine::LogError("The wheel stands still: {}", error.what());
  }
  m_IsPlaying = false;
  CloseScreen();
}

Task<> WheelFeatureGameScreen::PlayTurns() {
  const engine::CancellationToken token = GetRoutineToken();
  co_await engine::Until([this] { return !m_IsTurning; }, token);  // since before it was covered
  while (m_FeatureContext->RemainingSpinCount() > 0) {
    SetReady(true);
    const auto goesOn = [this] {
      return m_AutoSpin || !m_IsReadyToSpin || m_FeatureContext->RemainingSpinCount() == 0;
    };
    co_await engine::Until(goesOn, token);
    if (m_FeatureContext->RemainingSpinCount() == 0) break;  // a tester has ended the game
    SetReady(false);
    co_await engine::WaitFor(Turn(), token);
    if (m_FeatureContext->RemainingSpinCount() == 0) break;
    co_await engine::WaitFor(m_ReadyToSpinSetup.PlayTask(), token);
  }
  co_await engine::Delay(m_LastWinHoldingTime, token);
}

void WheelFeatureGameScreen::Spin() {
  if (m_AutoSpin) {
    m_WheelAnimator->Stop();
  } else {
    m_IsReadyToSpin = false;
  }
}

void WheelFeatureGameScreen::SetReady(bool isReady) {
  m_IsReadyToSpin = isReady;
  if (isReady) {
    for (const auto& slice : m_WheelSlices) slice->SetShaded(false);
  }
  m_SpinButton->SetInteractable(isReady || m_AutoSpin);
  if (m_SpinButtonHighlight) m_SpinButtonHighlight->SetEnabled(isReady);
  if (m_SpinButtonHighlightAnimator) m_SpinButtonHighlightAnimator->SetEnabled(isReady);
  if (!GetAnimations()) return;
  isReady ? GetAnimations()->PlayIdleAnimation() : GetAnimations()->StopIdleAnimation();
}

Task<> WheelFeatureGameScreen::Turn() {
  m_IsTurning = true;
  engine::Forget(m_SpinSetup.PlayTask());
  const int target = m_FeatureContext->GetCurrentWheelSpinIndex();
  m_FeatureContext->SpinStarted();
  ShowSpinCount();
  const int index = co_await m_WheelAnimator->Spin(target);
  if (IsDestroyed()) co_return;

  for (std::size_t i = 0; i < m_WheelSlices.size(); ++i) {
    m_WheelSlices[i]->SetShaded(static_cast<int>(i) != index);
  }
  if (m_Prize && !m_WheelSlices.empty()) m_Prize->SetText(m_WheelSlices[index]->GetText());
  engine::Forget(m_SpinEndSetup.PlayTask());
  const WheelItemConfig& item = m_FeatureContext->GetWheelSpinItem(index);
  LogPrize(item, m_FeatureContext->CurrentBet());
  m_FeatureContext->SpinFinished(item);
  ShowSpinCount();
  if (item.Win.IsWin()) ShowWin();
  m_IsTurning = false;
}

void WheelFeatureGameScreen::ShowSpinCount() {
  const int count = m_FeatureContext->RemainingSpinCount();
  if (m_SpinCountText) {
    m_SpinCountText->SetText(std::to_string(count));
    m_SpinCountText->GetNode().SetActive(count > 0);
  }
  if (m_LastSpin) m_LastSpin->SetActive(count == 0);
}

void WheelFeatureGameScreen::ShowWin() {
  if (m_CurrentWin) {
    m_CurrentWin->SetAmountAnimate(m_FeatureContext->CurrentWinIncludingStartPrototype(),
                                   kWinCountUpSeconds);
  }
  engine::Forget(m_WinCountUpAnimation.PlayTask());
}

}  // namespace velmora
