#include "slots/cascade/ZorvathSlotAnimationsProvider.h"

#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/LoopedAnimationCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/RunningAnimation.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "framework/audio/AudioActionSettings.h"
#include "framework/services/Locator.h"
#include "slots/reels/SymbolWidget.h"

namespace velmora {

using engine::Make;
using Command = std::shared_ptr<AnimationCommand>;

ENGINE_DESCRIBE(ZorvathSlotAnimationsProvider) {
  CylinderBaseSlotAnimationsProvider::DescribeTo(fields);
  m_ZorvathSetup.DescribeTo(fields);
}

void ZorvathSlotAnimationsProvider::Initialize(engine::Ref<ISlotContext> context) {
  CylinderBaseSlotAnimationsProvider::Initialize(context);
  m_Wins = Make<ZorvathWinAnimationProvider>(m_Presentation, m_ZorvathSetup, *m_Order);
  context->Services().Register(m_Wins);
}

Command ZorvathSlotAnimationsProvider::GetSpinAnimation() {
  Reset();
  for (const AudioActionSettingsId& sound : m_ZorvathSetup.SpinResetSounds) {
    if (const auto settings = sound.GetSettings()) settings->ResetState();
  }
  return GetReelsSpinCommand(GetAnimationContext(SlotAnimationPhase::Spin));
}

// The symbols of a reel react to what it does, beside everything else.
void ZorvathSlotAnimationsProvider::OnReelPhaseChanged(const CylinderSlotAnimationContext& reel) {
  AnimationCommands commands;
  for (const auto& [cell, symbol] : GetSymbols(reel.index, reel.index + 1)) {
    commands.push_back(symbol->GetAnimationTask(
        ZorvathSymbolAnimationContext(reel, cell, m_Presentation->Spin().Result())));
  }
  if (reel.spinPhase == SpinPhase::End) m_Order->ShowWaitingScatters(reel);
  RunningAnimation::Play(Together(std::move(commands)));
}

Command ZorvathSlotAnimationsProvider::GetWinAnimation() {
  const SlotAnimationContext context = GetAnimationContext(SlotAnimationPhase::Evaluation);
  const SlotWinType winType = m_Presentation->Spin().WinType();
  return InTurn({m_Wins->CreateWinAnimation(context),
                 IsHighWin(winType) ? GetHighWinEffectsCommand(context, winType)
                                    : GetOptionalComponentCommand(context),
                 m_HighWins->GetHighWinScreenCommand(winType)});
}

// There are no lines. Auto spin goes on after a moment; else the win stands, and can be doubled,
// until the player goes on.
Command ZorvathSlotAnimationsProvider::GetWinLinesAnimation() {
  const auto moment = Make<DelayAnimationCommand>(m_ZorvathSetup.ClaimDelay / 1000.0,
                                                  AnimationSkipMode::SkipWhenPlaying);
  const bool isAuto = GetAnimationContext(SlotAnimationPhase::WinProcessing).autoSpin;
  return isAuto ? Command(moment) : Make<LoopedAnimationCommand>(moment);
}

}  // namespace velmora
