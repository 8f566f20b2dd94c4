#include "slots/cascade/ZorvathFeatureGameInfoPanelWidget.h"

#include "engine/motion/NodeTweens.h"
#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "framework/animation/TweenSequenceAnimationCommand.h"

namespace velmora {
namespace {

using engine::Make;
using engine::Node;
using engine::Sequence;

std::string ToText(WinMultiplier multiplier) { return "×" + multiplier.ToText("0.##"); }

}  // namespace

ENGINE_DESCRIBE(ZorvathFeatureGameInfoPanelWidget) {
  fields.Add("ShowAnimation", m_ShowAnimation);
  fields.Add("HideAnimation", m_HideAnimation);
  fields.Add("CurrencyWidget", m_CurrencyWidget);
  fields.Add("FloatingText", m_FloatingText);
  fields.Add("MultiplierText", m_MultiplierText);
  fields.Add("BombsHalf", m_BombsHalf);
  fields.Add("FloatingAnimationDuration", m_FloatingAnimationDuration);
  fields.Add("FloatingAnimationEase", m_FloatingAnimationEase);
  fields.Add("FadeOutOfsetPercentage", m_FadeOutOfsetPercentage);
  fields.Add("FadeOutScale", m_FadeOutScale);
  fields.Add("CrossFadeDurationCoeficient", m_CrossFadeDurationCoeficient);
  fields.Add("MergeAnimationDuration", m_MergeAnimationDuration);
  fields.Add("MergeAnimationEase", m_MergeAnimationEase);
  fields.Add("TotalWinScale", m_TotalWinScale);
  fields.Add("ValueCountUpAnimationDuration", m_ValueCountUpAnimationDuration);
  fields.Add("ValueCountUpSound", m_ValueCountUpSound);
  fields.Add("MergeSound", m_MergeSound);
  fields.Add("SkipSpeedMultiplier", m_SkipSpeedMultiplier);
}
ENGINE_OPERATION(ZorvathFeatureGameInfoPanelWidget, Test);

void ZorvathFeatureGameInfoPanelWidget::ShowWidget(const CurrencyValue& value) {
  m_HideAnimation->Stop();
  GetNode().SetActive(true);
  m_CurrencyWidget->Set(value);
  Reset();
  m_ShowAnimation->Play();
}

void ZorvathFeatureGameInfoPanelWidget::HideWidget() {
  if (!GetNode().IsActive() || m_HideAnimation->IsPlaying()) return;
  m_ShowAnimation->Stop();
  m_HideAnimation->PlaySequence().OnEnd([this] { GetNode().SetActive(false); });
}

// The sum has flown into the win.
void ZorvathFeatureGameInfoPanelWidget::Reset() {
  Node& multiplier = m_MultiplierText->GetNode();
  if (!m_MultiplierLocalPosition) m_MultiplierLocalPosition = multiplier.GetAnchoredPosition();
  multiplier.SetAnchoredPosition(*m_MultiplierLocalPosition);
  multiplier.SetScale(0);
  if (m_BombsHalf) m_BombsHalf->SetActive(false);
}

void ZorvathFeatureGameInfoPanelWidget::SetTotalWin(const CurrencyValue& value) {
  if (value.Value == 0) return;
  if (!GetNode().IsActive()) return ShowWidget(value);
  if (value.Value == m_CurrencyWidget->CurrentAmount().Value) return;
  m_CurrencyWidget->SetAmountAnimate(value, m_ValueCountUpAnimationDuration);
  m_ValueCountUpSound.PlayOnMainController();
}

float ZorvathFeatureGameInfoPanelWidget::PulseSeconds() const {
  return (1 - m_FadeOutOfsetPercentage) * m_CrossFadeDurationCoeficient *
         m_FloatingAnimationDuration;
}

engine::Tween ZorvathFeatureGameInfoPanelWidget::Pulse(Node& node, float scale) const {
  Sequence pulse(*this);
  pulse.Chain(engine::TweenScale(node, scale, {PulseSeconds()}))
      .Chain(engine::TweenScale(node, 1, {PulseSeconds()}));
  return pulse;
}

std::shared_ptr<AnimationCommand> ZorvathFeatureGameInfoPanelWidget::GetFloatingMultiplierCommand(
    const BombText& from, WinMultiplier floatingMultiplier, WinMultiplier panelMultiplier,
    float pace) {
  Node& floating = m_FloatingText->GetNode();
  Node& multiplier = m_MultiplierText->GetNode();
  const float duration = m_FloatingAnimationDuration;
  const float melting = duration * m_FadeOutOfsetPercentage;
  Sequence sequence(*this);
  sequence
      .Insert(0,
              [=, this, &floating] {
                if (m_BombsHalf) m_BombsHalf->SetActive(true);
                m_FloatingText->SetFontSize(from.fontSize);
                m_FloatingText->SetText(ToText(floatingMultiplier));
                floating.SetActive(true);
                floating.SetWorldPosition(from.position);
                floating.SetScale(from.scale / floating.GetParent()->GetWorldScale().x);
              })
      .Insert(0, engine::TweenWorldPosition(floating, multiplier.GetWorldPosition(),
                                            {duration, m_FloatingAnimationEase})
                     .From(from.position))
      .Insert(melting, engine::TweenScale(floating, 0, {duration - melting}))
      .Insert(melting, [=, this] { m_MultiplierText->SetText(ToText(panelMultiplier)); })
      .Insert(melting, Pulse(multiplier, m_FadeOutScale));
  sequence.SetTimeScale(pace);
  return Make<TweenSequenceAnimationCommand>(sequence, m_SkipSpeedMultiplier);
}

std::shared_ptr<AnimationCommand> ZorvathFeatureGameInfoPanelWidget::GetMergeCommand(
    const CurrencyValue& multipliedWin, float pace) {
  Node& win = m_CurrencyWidget->GetNode();
  Sequence sequence(*this);
  sequence
      .Chain(engine::TweenWorldPosition(m_MultiplierText->GetNode(), win.GetWorldPosition(),
                                        {m_MergeAnimationDuration, m_MergeAnimationEase}))
      .Chain([=, this, &win] {
        m_MergeSound.PlayOnMainController();
        Reset();
        SetTotalWin(multipliedWin);
        Pulse(win, m_TotalWinScale);
      });
  sequence.SetTimeScale(pace);
  return Make<TweenSequenceAnimationCommand>(sequence, m_SkipSpeedMultiplier);
}

engine::Task<> ZorvathFeatureGameInfoPanelWidget::RunTest() {
  ShowWidget(CurrencyValue::Coins(1000));
  const engine::CancellationToken token = GetRoutineToken();
  co_await engine::Delay(m_ShowAnimation->GetLongestDuration(), token);
  const WinMultiplier two{200}, four{400};
  co_await GetFloatingMultiplierCommand({}, two, two)->PlayAsync();
  token.ThrowIfCancelled();
  co_await GetFloatingMultiplierCommand({}, two, four)->PlayAsync();
  token.ThrowIfCancelled();
  co_await GetMergeCommand(CurrencyValue::Coins(4000))->PlayAsync();
}

}  // namespace velmora
