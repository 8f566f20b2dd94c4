#include "slots/presentation/highwin/RewardBoosterEffectWidget.h"

#include "engine/scene/Node.h"
#include "engine/task/Waits.h"

namespace velmora {

ENGINE_DESCRIBE(RewardBoosterEffectWidget) {
  fields.Add("InitialDelay", m_InitialDelay);
  fields.Add("CountUpTime", m_CountUpTime);
  fields.Add("CurrencyWidget", m_CurrencyWidget);
  fields.Add("ShowAnimation", m_ShowAnimation);
  fields.Add("HideAnimation", m_HideAnimation);
}

void RewardBoosterEffectWidget::OnInitialized() {
  for (IResettable* each : GetNode().FindAllInChildren<IResettable>())
    m_Resettables.push_back(each);
}

engine::Task<> RewardBoosterEffectWidget::OnSetupBeforeShow() {
  for (const auto& each : m_Resettables) each->ResetComponent();
  return {};
}

engine::Task<> RewardBoosterEffectWidget::PlayEffect(WinRecord win) {
  Cancel();
  const auto effect = std::make_shared<engine::CancellationSource>(GetRoutineToken());
  m_Effect = effect;
  std::shared_ptr<IAnimationTask> animation;
  try {
    co_await engine::Delay(m_InitialDelay, effect->Token());
    animation = m_ShowAnimation.Play();
    m_CurrencyWidget->SetAmountAnimate(win.TotalValue(), m_CountUpTime);
    co_await engine::Delay(m_CountUpTime, effect->Token());
  } catch (const engine::Cancelled&) {
    if (!effect->IsCancelled()) throw;  // the program ends
    // A newer one plays, or the screen is gone.
    if (m_Effect != effect || IsDestroyed()) co_return;
    if (!animation) animation = m_ShowAnimation.Play();
    if (!animation->Finished()) animation->ForceComplete();
    m_CurrencyWidget->SetAmount(win.TotalValue());
  }
  m_Effect = nullptr;
  engine::Forget(Hide());
}

engine::Task<> RewardBoosterEffectWidget::Hide() {
  co_await engine::NextFrame();
  co_await m_HideAnimation.PlayTask();
}

void RewardBoosterEffectWidget::Cancel() {
  if (m_Effect) m_Effect->Cancel();
}

}  // namespace velmora
