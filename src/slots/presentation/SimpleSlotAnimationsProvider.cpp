#include "slots/presentation/SimpleSlotAnimationsProvider.h"

#include "framework/animation/CallbackCommand.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/RunningAnimation.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "framework/services/Locator.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/reels/SimpleSlotWidget.h"
#include "slots/runtime/FeatureGameContext.h"

namespace velmora {

using engine::Make;
using engine::Ref;
using Command = std::shared_ptr<AnimationCommand>;

namespace {

constexpr double kPlainWinSeconds = 0.6;  // before its multiplier
constexpr double kStrikeSeconds = 0.25;   // until that lands on the win, which jumps

}  // namespace

ENGINE_DESCRIBE(SimpleSlotAnimationsProvider) {
  CylinderBaseSlotAnimationsProvider::DescribeTo(fields);
}

Command SimpleSlotAnimationsProvider::ResetSymbolsCommand() const {
  return Make<CallbackCommand>(*m_AnimationProviderSetup.SlotWidget,
                               [order = m_Order] { order->FadeBack(); });
}

Command SimpleSlotAnimationsProvider::GetSpinAnimation() {
  const SlotAnimationContext context = GetAnimationContext(SlotAnimationPhase::Spin);
  m_Order->Reset();
  const auto whenStopped = [this, context] {
    const auto symbols =
        GetSymbols(0, m_Presentation->slotContext->GetSlotSettings().SlotLayout.Size.x);
    AnimationCommands commands;
    for (const auto& module : GetModules()) {
      commands.push_back(module->OnSlotSpinEnd(context, symbols));
    }
    return AnimationCommands{Together(std::move(commands))};
  };
  return Together(
      {InTurn({GetReelsSpinCommand(context), Make<SequenceAnimationCommand>(whenStopped)}),
       GetOptionalComponentCommand(context)});
}

// The symbols of a reel react to what it does, beside everything else.
void SimpleSlotAnimationsProvider::OnReelPhaseChanged(const CylinderSlotAnimationContext& reel) {
  const auto symbols = GetSymbols(reel.index, reel.index + 1);
  AnimationCommands commands;
  for (const auto& [cell, symbol] : symbols) {
    commands.push_back(symbol->GetAnimationTask(SymbolSlotAnimationContext(
        reel, cell, m_Presentation->Spin().Result(), nullptr, false, reel.spinPhase)));
  }
  if (reel.spinPhase == SpinPhase::End) {
    m_Order->ShowWaitingScatters(reel);
    for (const auto& module : GetModules()) {
      commands.push_back(module->OnCylinderSpinEnd(reel, symbols));
    }
  }
  RunningAnimation::Play(Together(std::move(commands)));
}

std::vector<Ref<ISlotModuleAnimationProvider>> SimpleSlotAnimationsProvider::GetModules() const {
  return m_Presentation->slotContext->Services().GetAll<ISlotModuleAnimationProvider>();
}

Command SimpleSlotAnimationsProvider::GetWinAnimation() {
  const SlotAnimationContext context = GetAnimationContext(SlotAnimationPhase::Evaluation);
  const SlotWinType winType = m_Presentation->Spin().WinType();
  if (IsHighWin(winType) && IsFeatureComing()) {
    // Its end celebrates all that was won; until then the bar tells it.
    return m_WinState->ConstructWinCommand(
        context,
        {.PreWinAnimationCommand = Together(
             {GetWinPrepareAnimationCommand(context, winType), CountWinCommand(),
              m_HighWins->GetHighWinBottomBarCommand(winType, m_Presentation->Spin().Win())})});
  }
  if (!IsHighWin(winType) && m_Presentation->Spin().Result()->appliedMultiplier.Percent > 100) {
    // First the plain win. Then the multiplier strikes it, and it jumps.
    return m_WinState->ConstructWinCommand(
        context, {.PreWinAnimationCommand = CountPlainWinCommand(),
                  .OptionalWinAnimationCommand =
                      InTurn({Make<DelayAnimationCommand>(kPlainWinSeconds / context.Pace()),
                              Together({GetOptionalComponentCommand(context),
                                        InTurn({Make<DelayAnimationCommand>(kStrikeSeconds),
                                                CountWinCommand()})})})});
  }
  if (IsHighWin(winType)) {
    // The lines light up while drums and light announce its screen.
    return m_WinState->ConstructWinCommand(
        context, {.OptionalWinAnimationCommand = GetHighWinEffectsCommand(context, winType),
                  .PostWinAnimationCommand = m_HighWins->GetHighWinScreenCommand(winType)});
  }
  return m_WinState->ConstructWinCommand(
      context, {.PreWinAnimationCommand = CountWinCommand(),
                .OptionalWinAnimationCommand = GetOptionalComponentCommand(context)});
}

bool SimpleSlotAnimationsProvider::IsFeatureComing() const {
  return FeatureGameContext::IsAnyComing(m_Presentation->slotContext->Services());
}

Command SimpleSlotAnimationsProvider::GetWinPrepareAnimationCommand(
    const SlotAnimationContext& context, SlotWinType winType) {
  // A sum without a celebration counts up while the lines light up.
  return IsHighWin(winType) ? GetHighWinEffectsCommand(context, winType) : CountWinCommand();
}

Command SimpleSlotAnimationsProvider::CountWinCommand() {
  return Make<CallbackCommand>(*this, [this] {
    m_Presentation->slotContext->Win().ProcessPartialWin(m_Presentation->Spin().Result().get());
  });
}

Command SimpleSlotAnimationsProvider::CountPlainWinCommand() {
  return Make<CallbackCommand>(*this, [this] {
    const ISpinData& spin = m_Presentation->Spin();
    const auto result = spin.Result();
    const WinMultiplier plain{result->winMultiplier.Percent * 100 /
                              result->appliedMultiplier.Percent};
    m_Presentation->slotContext->Win().ProcessPartialWin(result.get(), spin.GetWin(plain));
  });
}

Command SimpleSlotAnimationsProvider::GetWinLinesAnimation() {
  const SlotAnimationContext context = GetAnimationContext(SlotAnimationPhase::WinProcessing);
  return InTurn({m_ClaimState->ConstructClaimCommand(context, GetOptionalComponentCommand(context),
                                                     m_AnimationType),
                 ResetSymbolsCommand()});
}

Command SimpleSlotAnimationsProvider::GetFeatureStartWinLinesAnimation() {
  const SlotAnimationContext context = GetAnimationContext(SlotAnimationPhase::WinProcessing);
  return InTurn({m_ClaimState->ConstructFeatureStartWinLinesCommand(
                     context, GetOptionalComponentCommand(context)),
                 ResetSymbolsCommand()});
}

}  // namespace velmora
