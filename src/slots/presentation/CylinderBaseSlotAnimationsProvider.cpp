#include "slots/presentation/CylinderBaseSlotAnimationsProvider.h"

#include "engine/data/EnumNames.h"
#include "engine/log/LogFailure.h"
#include "engine/task/Waits.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/PlayAudioActionAnimationCommand.h"
#include "framework/animation/QuietMusicAnimationCommand.h"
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

constexpr const char* kDebugGroup = "Shake";
constexpr float kQuietMusic = 14;  // decibels, before a high win's own music

}  // namespace

using engine::Make;
using engine::Ref;
using engine::Task;
using Command = std::shared_ptr<AnimationCommand>;

void CylinderBaseSlotAnimationsProvider::DescribeTo(engine::Fields& fields) {
  m_AnimationProviderSetup.DescribeTo(fields);
  fields.Add("AutomaticAnimatorGathering", m_AutomaticAnimatorGathering);
}
ENGINE_OPERATION(CylinderBaseSlotAnimationsProvider, ShowSlotScreenBars);
ENGINE_OPERATION(CylinderBaseSlotAnimationsProvider, HideSlotScreenBars);

void CylinderBaseSlotAnimationsProvider::Initialize(Ref<ISlotContext> context) {
  if (!m_AnimationProviderSetup.SlotWidget) throw std::runtime_error("SlotWidget: names no reels");
  m_Presentation = Make<SlotPresentation>(context, m_AnimationProviderSetup);
  const auto* movement = m_Presentation->profile.ReelsMovementProfile.GetSettings();
  if (!movement) throw std::runtime_error("The slot's profile has no ReelsMovementProfile");
  m_AnimationProviderSetup.SlotWidget->SetWidgetOnlySymbols(
      m_AnimationProviderSetup.WidgetOnlySymbols);
  m_SpinManager = Make<SlotSpinAnimationManager>(*m_AnimationProviderSetup.SlotWidget, *movement);
  m_SpinManager->ContextChanged.Connect(*this,
                                        &CylinderBaseSlotAnimationsProvider::OnReelPhaseChanged);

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
  }
}

Task<> CylinderBaseSlotAnimationsProvider::InitializeAsync(Ref<ISlotContext> context) {
  std::vector<Task<>> components;
  if (m_AutomaticAnimatorGathering) {
    for (auto* component : GetNode().FindAllInChildren<ISlotAnimatorComponent>()) {
      auto* takesTime = dynamic_cast<IInitializeWithContextAsync<ISlotContext>*>(component);
      if (!takesTime) continue;
      components.push_back(engine::LogFailure(takesTime->InitializeAsync(context),
                                              "An animator component can't be initialised"));
    }
  }
  return engine::WhenAll(std::move(components));
}

void CylinderBaseSlotAnimationsProvider::DeInitialize() {
  for (auto* component : GetNode().FindAllInChildren<ISlotAnimatorComponent>()) {
    auto* initialized = dynamic_cast<IDeInitialize*>(component);
    if (initialized && m_AutomaticAnimatorGathering) initialized->DeInitialize();
  }
  if (auto* audio = AudioManager::Instance()) {
    audio->UnloadAudio(m_AnimationProviderSetup.SlotSoundSetup.GetAll());
  }
}

SlotAnimationContext CylinderBaseSlotAnimationsProvider::GetAnimationContext(
    SlotAnimationPhase phase) const {
  SlotAnimationContext context;
  context.animationPhase = phase;
  context.speedMultiplier = m_AnimationSpeed;
  context.slotContext = m_Presentation->slotContext;
  const auto handle = context.slotContext->Services().Get<ISpinHandle>();
  context.autoSpin = handle && handle->AutoSpin();
  return context;
}

Command CylinderBaseSlotAnimationsProvider::GetSlotEnterAnimationCommand() {
  SlotAnimationContext context = GetAnimationContext(SlotAnimationPhase::SlotEnter);
  context.speedMultiplier = 1;
  context.autoSpin = false;
  return GetOptionalComponentCommand(context);
}

Command CylinderBaseSlotAnimationsProvider::GetIdleAnimationCommand() {
  return GetOptionalComponentCommand(GetAnimationContext(SlotAnimationPhase::Idle));
}

Command CylinderBaseSlotAnimationsProvider::GetReelsSpinCommand(
    const SlotAnimationContext& context) const {
  const auto& movement = *m_Presentation->profile.ReelsMovementProfile.GetSettings();
  const ConditionSettings* noSkip = movement.DisableSkipWithAnyConditionMet
                                        ? movement.SkipDisableCondition.GetSettings()
                                        : nullptr;
  return m_SpinManager->GetSpinAnimationCommand(context, !noSkip || !noSkip->Evaluate(context));
}

Command CylinderBaseSlotAnimationsProvider::GetHighWinEffectsCommand(
    const SlotAnimationContext& context, SlotWinType winType) {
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

ISlotModuleAnimationProvider::Symbols CylinderBaseSlotAnimationsProvider::GetSymbols(
    int fromReel, int toReel) const {
  SymbolCoordinatesSet cells;
  const int rows = m_Presentation->slotContext->GetSlotSettings().SlotLayout.Size.y;
  for (int x = fromReel; x < toReel; ++x) {
    for (int y = 0; y < rows; ++y) cells.Add({x, y});
  }
  return m_AnimationProviderSetup.SlotWidget->GetCoordSymbolsWidgets(cells);
}

int CylinderBaseSlotAnimationsProvider::GetAutoSpinDelay() const {
  const int milliseconds = m_AnimationSpeed == 2 ? 300 : m_AnimationSpeed == 3 ? 250 : 350;
  // A ride keeps its swing.
  constexpr int kLessInFreeSpins = 150;
  const bool isFree = m_Presentation->slotContext->FreeSpinCount() > 0;
  return isFree ? milliseconds - kLessInFreeSpins : milliseconds;
}

int CylinderBaseSlotAnimationsProvider::GetSpeedUpSpinDelay() const {
  const int milliseconds = m_AnimationSpeed == 2 ? 500 : m_AnimationSpeed == 3 ? 400 : 600;
  // No tap lets a win come later than it would have by itself.
  return std::min(milliseconds, int(m_SpinManager->SecondsToSave() * 1000));
}

Task<> CylinderBaseSlotAnimationsProvider::PlayFeatureGameAnimation(
    SlotAnimationPhase phase, Ref<FeatureGameContext> feature) {
  const FeatureGameAnimationContext context(GetAnimationContext(phase), feature);
  return GetOptionalComponentCommand(context)->PlayAsync();
}

void CylinderBaseSlotAnimationsProvider::FadeSlotScreenBarsAnimation(bool fadeIn) {
  const auto view = m_Presentation->slotContext->Services().Get<ISlotView>();
  if (view) Forget(view->FadePanels(fadeIn));
}

void CylinderBaseSlotAnimationsProvider::RegisterDebugCommands(IDebugService& debugService) {
  for (const HighWinEffect& effect : m_Presentation->highWins.Effects) {
    debugService.RegisterGenericKey(
        kDebugGroup, std::string(engine::EnumName(effect.WinType)), [this, type = effect.WinType] {
          Forget(m_HighWins->CreateHighWinEffectsCommand(type)->PlayAsync());
        });
  }
}

void CylinderBaseSlotAnimationsProvider::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kDebugGroup);
}

void CylinderBaseSlotAnimationsProvider::Reset() const {
  m_Lines->Reset();
  m_Order->Reset();
}

void CylinderBaseSlotAnimationsProvider::RefreshSize() {
  if (m_Lines) m_Lines->RefreshSize();
}

}  // namespace velmora
