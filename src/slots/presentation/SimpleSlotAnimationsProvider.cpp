#include "slots/presentation/SimpleSlotAnimationsProvider.h"

#include "engine/data/EnumNames.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/PlayAudioActionAnimationCommand.h"
#include "framework/animation/QuietMusicAnimationCommand.h"
#include "framework/animation/RunningAnimation.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "framework/audio/AudioManager.h"
#include "framework/services/Locator.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/reels/settings/SlotReelMovementProfileSettings.h"
#include "slots/reels/SimpleSlotWidget.h"
#include "slots/reels/SlotSpinAnimationManager.h"
#include "slots/runtime/ISlotView.h"
#include "slots/runtime/ISpinHandle.h"

namespace velmora {

namespace {

constexpr float kQuietMusic = 14;  // decibels, before a high win's own music
constexpr const char* kDebugGroup = "Shake";

}  // namespace

using engine::Make;
using engine::Ref;
using Command = std::shared_ptr<AnimationCommand>;

ENGINE_DESCRIBE(SimpleSlotAnimationsProvider) {
  m_AnimationProviderSetup.DescribeTo(fields);
  fields.Add("AutomaticAnimatorGathering", m_AutomaticAnimatorGathering);
}
ENGINE_OPERATION(SimpleSlotAnimationsProvider, ShowSlotScreenBars);
ENGINE_OPERATION(SimpleSlotAnimationsProvider, HideSlotScreenBars);

void SimpleSlotAnimationsProvider::Initialize(Ref<ISlotContext> context) {
  if (!m_AnimationProviderSetup.SlotWidget) throw std::runtime_error("SlotWidget: names no reels");
  m_Presentation = Make<SlotPresentation>(context, m_AnimationProviderSetup);
  const auto* movement = m_Presentation->profile.ReelsMovementProfile.GetSettings();
  if (!movement) throw std::runtime_error("The slot's profile has no ReelsMovementProfile");
  m_AnimationProviderSetup.SlotWidget->SetWidgetOnlySymbols(
      m_AnimationProviderSetup.WidgetOnlySymbols);
  m_SpinManager = Make<SlotSpinAnimationManager>(*m_AnimationProviderSetup.SlotWidget, *movement);
  m_SpinManager->ContextChanged.Connect(*this, &SimpleSlotAnimationsProvider::OnReelPhaseChanged);

  m_Symbols = Make<SimpleSlotSymbolAnimationProvider>(m_Presentation);
  m_Order = Make<SlotSymbolSoringOrderManager>(m_Presentation);
  m_Lines = Make<SimpleSlotWinLineAnimationProvider>(m_Presentation);
  m_HighWins = Make<SimpleSlotHighWinAnimationProvider>(m_Presentation);
  m_WinState =
      Make<WinStateSimpleSlotAnimationProvider>(m_Presentation, *m_Symbols, *m_Order, *m_Lines);
  m_ClaimState =
      Make<ClaimStateSimpleSlotAnimationProvider>(m_Presentation, *m_Symbols, *m_Order, *m_Lines);
  const std::shared_ptr<engine::Object> makers[] = {m_Symbols,  m_Order,    m_Lines,
                                                    m_HighWins, m_WinState, m_ClaimState};
  for (const auto& maker : makers) context->Services().Register(maker);

  // The first win must sound at once.
  if (auto* audio = AudioManager::Instance()) {
    audio->PreLoadAudio(m_AnimationProviderSetup.SlotSoundSetup.GetAll());
  }

  if (!m_AutomaticAnimatorGathering) return;
  GatherAnimatorComponents();
  for (auto* component : GetNode().FindAllInChildren<ISlotAnimatorComponent>()) {
    if (auto* needsContext = dynamic_cast<IInitializeWithContext<ISlotContext>*>(component)) {
      needsContext->Initialize(context);
    }
    if (auto* takesTime = dynamic_cast<IInitializeWithContextAsync<ISlotContext>*>(component)) {
      Forget(takesTime->InitializeAsync(context));
    }
  }
}

void SimpleSlotAnimationsProvider::DeInitialize() {
  if (auto* audio = AudioManager::Instance()) {
    audio->UnloadAudio(m_AnimationProviderSetup.SlotSoundSetup.GetAll());
  }
}

SlotAnimationContext SimpleSlotAnimationsProvider::GetAnimationContext(
    SlotAnimationPhase phase) const {
  SlotAnimationContext context;
  context.animationPhase = phase;
  context.speedMultiplier = m_AnimationSpeed;
  context.slotContext = m_Presentation->slotContext;
  const auto handle = context.slotContext->Services().Get<ISpinHandle>();
  context.autoSpin = handle && handle->AutoSpin();
  return context;
}

Command SimpleSlotAnimationsProvider::ResetSymbolsCommand() const {
  return Make<CallbackCommand>(*m_AnimationProviderSetup.SlotWidget,
                               [order = m_Order] { order->Reset(); });
}

Command SimpleSlotAnimationsProvider::GetSlotEnterAnimationCommand() {
  SlotAnimationContext context = GetAnimationContext(SlotAnimationPhase::SlotEnter);
  context.speedMultiplier = 1;
  context.autoSpin = false;
  return GetOptionalComponentCommand(context);
}

Command SimpleSlotAnimationsProvider::GetIdleAnimationCommand() {
  return GetOptionalComponentCommand(GetAnimationContext(SlotAnimationPhase::Idle));
}

Command SimpleSlotAnimationsProvider::GetSpinAnimation() {
  const SlotAnimationContext context = GetAnimationContext(SlotAnimationPhase::Spin);
  const auto& movement = *m_Presentation->profile.ReelsMovementProfile.GetSettings();
  const ConditionSettings* noSkip = movement.DisableSkipWithAnyConditionMet
                                        ? movement.SkipDisableCondition.GetSettings()
                                        : nullptr;
  const bool isSkippable = !noSkip || !noSkip->Evaluate(context);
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
  return Together({InTurn({m_SpinManager->GetSpinAnimationCommand(context, isSkippable),
                           Make<SequenceAnimationCommand>(whenStopped)}),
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

ISlotModuleAnimationProvider::Symbols SimpleSlotAnimationsProvider::GetSymbols(int fromReel,
                                                                               int toReel) const {
  SymbolCoordinatesSet cells;
  const int rows = m_Presentation->slotContext->GetSlotSettings().SlotLayout.Size.y;
  for (int x = fromReel; x < toReel; ++x) {
    for (int y = 0; y < rows; ++y) cells.Add({x, y});
  }
  return m_AnimationProviderSetup.SlotWidget->GetCoordSymbolsWidgets(cells);
}

std::vector<Ref<ISlotModuleAnimationProvider>> SimpleSlotAnimationsProvider::GetModules() const {
  return m_Presentation->slotContext->Services().GetAll<ISlotModuleAnimationProvider>();
}

Command SimpleSlotAnimationsProvider::GetWinAnimation() {
  const SlotAnimationContext context = GetAnimationContext(SlotAnimationPhase::Evaluation);
  const SlotWinType winType = m_Presentation->Spin().WinType();
  return m_WinState->ConstructWinCommand(
      context, {.PreWinAnimationCommand = GetWinPrepareAnimationCommand(context, winType),
                .OptionalWinAnimationCommand =
                    IsHighWin(winType) ? nullptr : GetOptionalComponentCommand(context),
                .PostWinAnimationCommand = m_HighWins->GetHighWinScreenCommand(winType)});
}

Command SimpleSlotAnimationsProvider::GetWinPrepareAnimationCommand(
    const SlotAnimationContext& context, SlotWinType winType) {
  if (!IsHighWin(winType)) {
    // Its sum counts up while the lines light up.
    return Make<CallbackCommand>(*this, [this] {
      m_Presentation->slotContext->Win().ProcessPartialWin(m_Presentation->Spin().Result().get());
    });
  }
  const SlotHighWinProfilesSettings& profile = m_Presentation->highWins;
  const auto delay = [](float seconds) {
    return Make<DelayAnimationCommand>(seconds, AnimationSkipMode::SkipWhenPlaying);
  };
  const Command effects =
      InTurn({delay(profile.InitialEffectDelay),
              Together({delay(profile.EffectsDuration), GetOptionalComponentCommand(context),
                        Make<PlayAudioActionAnimationCommand>(
                            m_AnimationProviderSetup.SlotSoundSetup.HighWinSound),
                        m_HighWins->CreateHighWinEffectsCommand(winType)})});
  return Make<QuietMusicAnimationCommand>(effects, kQuietMusic);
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

int SimpleSlotAnimationsProvider::GetAutoSpinDelay() const {
  return m_AnimationSpeed == 2 ? 300 : m_AnimationSpeed == 3 ? 250 : 350;
}

int SimpleSlotAnimationsProvider::GetSpeedUpSpinDelay() const {
  return m_AnimationSpeed == 2 ? 500 : m_AnimationSpeed == 3 ? 400 : 600;
}

engine::Task<> SimpleSlotAnimationsProvider::PlayFeatureGameAnimation(
    SlotAnimationPhase phase, Ref<FeatureGameContext> feature) {
  const FeatureGameAnimationContext context(GetAnimationContext(phase), feature);
  return GetOptionalComponentCommand(context)->PlayAsync();
}

void SimpleSlotAnimationsProvider::FadeSlotScreenBarsAnimation(bool fadeIn) {
  const auto view = m_Presentation->slotContext->Services().Get<ISlotView>();
  if (view) Forget(view->FadePanels(fadeIn));
}

void SimpleSlotAnimationsProvider::RegisterDebugCommands(IDebugService& debugService) {
  for (const HighWinEffect& effect : m_Presentation->highWins.Effects) {
    debugService.RegisterGenericKey(
        kDebugGroup, std::string(engine::EnumName(effect.WinType)), [this, type = effect.WinType] {
          Forget(m_HighWins->CreateHighWinEffectsCommand(type)->PlayAsync());
        });
  }
}

void SimpleSlotAnimationsProvider::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kDebugGroup);
}

void SimpleSlotAnimationsProvider::RefreshSize() {
  if (m_Lines) m_Lines->RefreshSize();
}

}  // namespace velmora
