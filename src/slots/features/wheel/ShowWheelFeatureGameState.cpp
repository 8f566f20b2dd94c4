#include "slots/features/wheel/ShowWheelFeatureGameState.h"

#include "slots/features/FreeSpinFeatureStartScreen.h"
#include "slots/features/wheel/WheelFeatureGameScreen.h"

namespace velmora {

using engine::Task;

Task<> ShowWheelFeatureGameState::Play() {
  m_Wheel.ActivateFeatureGame();
  Do([this] { m_SlotView->AddExitBlocker(&m_Wheel); });
  co_await PlayPhase(SlotAnimationPhase::FeatureGameStartBeforePopup);
  co_await Show([this] { return ShowFeatureStartScreen(); });
  m_Wheel.StartFeatureMusic();
  co_await PlayPhase(SlotAnimationPhase::FeatureGameStartAfterPopup);
  m_Wheel.OnFeatureGameAfterTransition();

  co_await Show([this] { return ShowPopup(WheelFeatureGameScreen::ID, engine::Ref(m_Wheel)); });
  m_Wheel.FinishAllSpins();

  m_Wheel.OnBeforeFinish();
  co_await PlayPhase(SlotAnimationPhase::FeatureGameEndBeforePopup);
  co_await Show([this] { return ShowFeatureFinishScreen(); });
  m_Wheel.StopFeatureMusic();
  co_await Show(
      [this] { return ShowHighWinScreen(m_Wheel.TotalWinMultiplierIncludingStartPrototype()); });
  co_await PlayPhase(SlotAnimationPhase::FeatureGameEndAfterPopup);
  m_SpinHandle->SetNextSpinAuto(false);  // taps only hurried its beginning
  m_Wheel.Deactivate();
  Do([this] { m_SlotView->RemoveExitBlocker(&m_Wheel); });
}

Task<> ShowWheelFeatureGameState::ShowFeatureStartScreen() {
  if (!m_Wheel.Settings.HasFeatureStartPopup()) return {};
  return ShowPopup(FreeSpinFeatureStartScreen::ID, {true, m_Wheel.RemainingSpinCount()});
}

Task<> ShowWheelFeatureGameState::ShowFeatureFinishScreen() {
  return ShowTotal(m_Wheel.CurrentSpinCount(), m_Wheel.TotalWinMultiplierIncludingStartPrototype());
}

}  // namespace velmora
