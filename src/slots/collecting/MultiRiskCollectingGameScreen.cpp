#include "slots/collecting/MultiRiskCollectingGameScreen.h"

#include "engine/log/LogFailure.h"
#include "engine/task/Waits.h"
#include "framework/services/Locator.h"

namespace velmora {

using engine::Task;

ENGINE_DESCRIBE(MultiRiskCollectingGameScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("OutroAnimationDuration", m_OutroAnimationDuration);
}

void MultiRiskCollectingGameScreen::Initialize(engine::Ref<IContext> context) {
  m_DebugService = context->Services().Get<IDebugService>();
}

Task<> MultiRiskCollectingGameScreen::OnSetupBeforeShow(
    engine::Ref<MultiRiskCollectingGameContext> game) {
  m_WheelCollectingContext = std::move(game);
  m_Life = engine::CancellationSource();
  return {};
}

void MultiRiskCollectingGameScreen::OnShow(bool isOnTop) {
  AnimatedScreenView::OnShow(isOnTop);
  if (m_DebugService) RegisterDebugCommands(*m_DebugService);
}

void MultiRiskCollectingGameScreen::OnHide(bool stayOnStack, bool isOnTop) {
  AnimatedScreenView::OnHide(stayOnStack, isOnTop);
  if (m_DebugService) UnregisterDebugCommands(*m_DebugService);
}

Task<> MultiRiskCollectingGameScreen::OnFadeOut() {
  co_await AnimatedScreenView::OnFadeOut();
  const auto tell = std::exchange(m_OnBeforeClose, nullptr);
  if (!tell) co_return;
  tell();
  co_await engine::Delay(m_OutroAnimationDuration);
}

Task<> MultiRiskCollectingGameScreen::Risk() {
  const engine::CancellationToken life = Life();
  Game().Risk();
  OnRiskAnalyticsEventFired();
  co_await Try(ShowMultiplierAnimation());
  life.ThrowIfCancelled();
  Refresh();
  if (!IsGameOver()) co_return;
  Game().IsCurrentWheelLevelWin() ? ShowWin() : ShowLose();
}

bool MultiRiskCollectingGameScreen::IsGameOver() const {
  if (Game().CurrentTierIndex() < 0) return false;
  return !Game().IsCurrentWheelLevelWin() || Game().AllTiersFinished();
}

void MultiRiskCollectingGameScreen::FinishGame() { CloseScreen(); }

Task<> MultiRiskCollectingGameScreen::Try(Task<> animation) {
  return engine::LogFailure(std::move(animation), "The city goes on without an animation");
}

}  // namespace velmora
