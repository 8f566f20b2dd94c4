/*
 * Fills a panel with amounts and plays it in, then plays it out at the next press. The node stays
 * active until the closing tween ends, so Show does nothing during that time either.
 */
#include "slots/collecting/glass/CollectingInfoPanelWidget.h"

#include "engine/input/Input.h"
#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(CollectingInfoPanelWidget) {
  fields.Add("InTweenAnimator", m_InTweenAnimator);
  fields.Add("OutTweenAnimator", m_OutTweenAnimator);
  fields.Add("CollectingCurrencyValue", m_CollectingCurrencyValue);
  fields.Add("MaxWinCurrencyWidget", m_MaxWinCurrencyWidget);
  fields.Add("MaxMultiplierText", m_MaxMultiplierText);
}

void CollectingInfoPanelWidget::Show(const Parameters& parameters) {
  if (GetNode().IsActive()) return;  // the tap closes it
  m_CollectingCurrencyValue->SetAmount(parameters.CollectedValue);
  m_MaxWinCurrencyWidget->SetAmount(parameters.MaxWinValue);
  m_MaxMultiplierText->SetText("×" + parameters.MaxWinMultiplier.ToText("0.##"));
  GetNode().SetActive(true);
  m_InTweenAnimator->Play();
}

void CollectingInfoPanelWidget::Hide() {
  // A second press while the panel is closing would otherwise start the closing tween over.
  if (m_OutTweenAnimator->IsPlaying()) return;
  // Switched off at the end, since the tween has to be seen first.
  m_OutTweenAnimator->PlaySequence().OnEnd([this] { GetNode().SetActive(false); });
}

void CollectingInfoPanelWidget::OnFrame() {
  if (engine::GameInput().GetPointer().wentDown) Hide();
}

}  // namespace velmora
