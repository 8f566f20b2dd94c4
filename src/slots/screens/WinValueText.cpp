#include "slots/screens/WinValueText.h"

#include "engine/time/Clock.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "framework/services/Locator.h"
#include "slots/runtime/FeatureGameContext.h"
#include "slots/runtime/ISlotView.h"
#include "slots/runtime/scripted/SlotUserData.h"

namespace velmora {

using engine::Make;

namespace {

constexpr float kClearTime = 0.4f;

}  // namespace

void WinValueText::LargerWin::DescribeTo(engine::Fields& fields) {
  fields.Add("From", From);
  fields.Add("UpCountTime", UpCountTime);
  fields.Add("UpCountTimeInGame", UpCountTimeInGame);
}

ENGINE_DESCRIBE(WinValueText) {
  fields.Add("WinText", m_WinText);
  fields.Add("BoosterAnimation", m_BoosterAnimation);
  fields.Add("BaseWinUpCountTime", m_BaseWinUpCountTime);
  fields.Add("LargerWins", m_LargerWins);
  fields.Add("BoosterAnimDelay", m_BoosterAnimDelay);
  fields.Add("BoosterWinUpCountTime", m_BoosterWinUpCountTime);
  fields.Add("WinStickDelay", m_WinStickDelay);
}

void WinValueText::Initialize(engine::Ref<ISlotContext> context) {
  m_Context = context;
  context->Win().OnTotalWinChanged().Connect(*this, &WinValueText::OnWinChanged);
}

void WinValueText::DeInitialize() {
  m_Context->Win().OnTotalWinChanged().Disconnect(*this, &WinValueText::OnWinChanged);
  m_AnimationQueue->ForceComplete();
}

void WinValueText::OnWinChanged(const WinRecord& newTotal, const WinRecord& change) {
  if (newTotal == m_CurrentValue) return;
  m_AnimationQueue->ForceComplete();
  const bool falls = newTotal.TotalValue().Value < m_CurrentValue.TotalValue().Value;
  AnimationCommands steps = falls ? Clear(newTotal) : CountUp(newTotal, change);
  m_CurrentValue = newTotal;
  m_AnimationQueue->PlayAnimation(Make<SequenceAnimationCommand>(std::move(steps)));
}

// It stands for a moment once it has counted, also if that was cut short.
AnimationCommands WinValueText::Clear(const WinRecord& newTotal) const {
  const double seconds = m_CountedAt + m_WinStickDelay - engine::GameClock().Now();
  return {Make<DelayAnimationCommand>(std::max(0.0, seconds), AnimationSkipMode::NonSkippable),
          m_WinText->GetUpdateAnimCommand(newTotal.TotalValue(), kClearTime)};
}

AnimationCommands WinValueText::CountUp(const WinRecord& newTotal, const WinRecord& change) {
  const float seconds = GetUpCountTime(newTotal.TotalValue() - m_CurrentValue.TotalValue());
  const auto counted =
      Make<CallbackCommand>(*this, [this] { m_CountedAt = engine::GameClock().Now(); });
  // The celebration of a high win covers it, and tells of the booster itself.
  const bool isCovered = !m_Context->Services().Get<ISlotView>()->IsVisible();
  if (change.bonusValue.Value < 1 || isCovered) {
    return {m_WinText->GetUpdateAnimCommand(newTotal.TotalValue(), seconds), counted};
  }
  // The win has half of its time, as what the booster adds counts after it: the next free spin
  // comes as soon as without one.
  return {
      m_WinText->GetUpdateAnimCommand(m_CurrentValue.TotalValue() + change.baseValue, seconds / 2),
      Make<DelayAnimationCommand>(m_BoosterAnimDelay / Pace()),
      Make<ParallelAnimationCommand>(
          AnimationCommands{m_BoosterAnimation.GetAnimationTask(),
                            m_WinText->GetUpdateAnimCommand(newTotal.TotalValue(),
                                                            m_BoosterWinUpCountTime / Pace())}),
      counted};
}

float WinValueText::GetUpCountTime(const CurrencyValue& win) const {
  float seconds = m_BaseWinUpCountTime;
  const ISpinData* spin = m_Context->CurrentSpin();
  ILocator& services = m_Context->Services();
  const bool isInGame =
      FeatureGameContext::IsAnyActive(services) || FeatureGameContext::IsAnyComing(services);
  for (const LargerWin& larger : m_LargerWins) {
    if (!spin || win.Value < spin->GetWin(larger.From).Value) continue;
    seconds = isInGame ? larger.UpCountTimeInGame.value_or(larger.UpCountTime) : larger.UpCountTime;
  }
  return seconds / Pace();
}

// At a higher speed the next spin comes sooner.
float WinValueText::Pace() const {
  return 1 + 0.5f * float(m_Context->UserData().Get<SlotUserData>()->SpeedIndex());
}

}  // namespace velmora
