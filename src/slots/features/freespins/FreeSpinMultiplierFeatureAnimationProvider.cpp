#include "slots/features/freespins/FreeSpinMultiplierFeatureAnimationProvider.h"

#include "framework/animation/CallbackCommand.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "framework/services/Locator.h"

namespace velmora {
namespace {

// Before the multiplier: as long as the plain win counts.
constexpr double kPlainWinSeconds = 0.55, kLargePlainWinSeconds = 0.95;
constexpr WinMultiplier kLargeWin{500};
constexpr double kStrikeSeconds = 0.25;  // until it lands on the win, which jumps

WinMultiplier PlainWin(const ISpinData& spin, WinMultiplier multiplier) {
  return WinMultiplier{spin.Result()->winMultiplier.Percent * 100 / multiplier.Percent};
}

}  // namespace

using engine::Make;
using Command = std::shared_ptr<AnimationCommand>;

ENGINE_DESCRIBE(FreeSpinMultiplierFeatureAnimationProvider) {
  fields.Add("MultiplierText", m_MultiplierText);
  fields.Add("MultiplierAnimation", m_MultiplierAnimation);
}

void FreeSpinMultiplierFeatureAnimationProvider::Initialize(engine::Ref<ISlotContext> context) {
  ILocator& services = context->Services();
  m_SlotAnimations = services.Get<SimpleSlotAnimationsProvider>();
  m_HighWins = services.Get<SimpleSlotHighWinAnimationProvider>();
  m_WinState = services.Get<WinStateSimpleSlotAnimationProvider>();
  m_Ride = services.Get<FreeSpinMultiplierFeatureGameContext>();
  m_SlotContext = std::move(context);
}

Command FreeSpinMultiplierFeatureAnimationProvider::GetWinAnimation() {
  const SlotAnimationContext context =
      m_SlotAnimations->GetAnimationContext(SlotAnimationPhase::Evaluation);
  const WinMultiplier multiplier = m_Ride && !m_MultiplierAnimation.AnimationItems.empty()
                                       ? m_Ride->FeatureSpinsMultiplier()
                                       : WinMultiplier::ONE;
  if (multiplier == WinMultiplier::ONE) {
    return m_WinState->ConstructWinCommand(context,
                                           {.PreWinAnimationCommand = GetPrepareCommand(context)});
  }
  // What made a high win must be seen before it is called one.
  return m_WinState->ConstructWinCommand(
      context,
      {.PreWinAnimationCommand = GetPlainWinCommand(multiplier),
       .OptionalWinAnimationCommand = GetMultiplierCommand(context, multiplier),
       .PostWinAnimationCommand = m_HighWins->IsHighWin() ? GetPrepareCommand(context) : nullptr});
}

Command FreeSpinMultiplierFeatureAnimationProvider::GetPrepareCommand(
    const SlotAnimationContext& context) const {
  const ISpinData& spin = *m_SlotContext->CurrentSpin();
  const Command prepare = m_SlotAnimations->GetWinPrepareAnimationCommand(context, spin.WinType());
  if (!m_HighWins->IsHighWin()) return prepare;
  return Together({prepare, m_HighWins->GetHighWinBottomBarCommand(spin.WinType(), spin.Win())});
}

Command FreeSpinMultiplierFeatureAnimationProvider::GetPlainWinCommand(
    WinMultiplier multiplier) const {
  return Make<CallbackCommand>(*this, [this, multiplier] {
    const ISpinData& spin = *m_SlotContext->CurrentSpin();
    m_SlotContext->Win().ProcessPartialWin(spin.Result().get(),
                                           spin.GetWin(PlainWin(spin, multiplier)));
  });
}

Command FreeSpinMultiplierFeatureAnimationProvider::GetMultiplierCommand(
    const SlotAnimationContext& context, WinMultiplier multiplier) const {
  const auto strike = Make<CallbackCommand>(*this, [this, multiplier] {
    if (m_MultiplierText) m_MultiplierText->SetText("×" + multiplier.ToText("0.##"));
  });
  const auto jump = Make<CallbackCommand>(*this, [this] {
    m_SlotContext->Win().ProcessPartialWin(m_SlotContext->CurrentSpin()->Result().get());
  });
  const bool isLarge = PlainWin(*m_SlotContext->CurrentSpin(), multiplier) >= kLargeWin;
  const double seconds = isLarge ? kLargePlainWinSeconds : kPlainWinSeconds;
  return InTurn({Make<DelayAnimationCommand>(seconds / context.Pace()), strike,
                 Together({m_MultiplierAnimation.GetAnimationTask(),
                           InTurn({Make<DelayAnimationCommand>(kStrikeSeconds), jump})})});
}

}  // namespace velmora
