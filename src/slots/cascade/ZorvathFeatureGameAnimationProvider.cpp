#include "slots/cascade/ZorvathFeatureGameAnimationProvider.h"

#include "engine/object/WhileAlive.h"
#include "engine/scene/Node.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/PlayAudioActionAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "framework/services/Locator.h"
#include "slots/cascade/ZorvathFeatureGameContext.h"
#include "slots/reels/SymbolWidget.h"
#include "slots/reels/SymbolWinMultiplierDataTextSetter.h"

namespace velmora {
namespace {

using engine::Make;
using Command = std::shared_ptr<AnimationCommand>;
using Phase = ZorvathAnimationPhase;

// Seconds at speed 1.
constexpr double kBetweenBombs = 0.12;
constexpr double kCounting = 0.8;  // of a multiplied win

ZorvathFeatureGameInfoPanelWidget::BombText GetText(const SymbolWidget& bomb) {
  const auto* text = bomb.GetNode().FindInChildren<SymbolWinMultiplierDataTextSetter>();
  if (!text) return {};
  const engine::Node& node = text->GetNode();
  return {node.GetWorldPosition(), node.GetWorldScale().x, text->FontSize()};
}

}  // namespace

ENGINE_DESCRIBE(ZorvathFeatureGameAnimationProvider) {}

void ZorvathFeatureGameAnimationProvider::Initialize(engine::Ref<ISlotContext> context) {
  ILocator& services = context->Services();
  m_SlotVisual = services.Get<ISlotVisual>();
  m_SlotAnimations = services.Get<ZorvathSlotAnimationsProvider>();
  m_WinAnimations = services.Get<ZorvathWinAnimationProvider>();
  m_HighWins = services.Get<SimpleSlotHighWinAnimationProvider>();
  m_InfoPanel = m_SlotAnimations->GetSetup().FeatureGameInfoPanel;
  if (!m_InfoPanel) throw std::runtime_error("FeatureGameInfoPanel: names no panel");
  m_Game = services.Get<ZorvathFeatureGameContext>();
  if (m_Game) {
    m_Game->OnFeatureGameActivation.Connect(*this,
                                            &ZorvathFeatureGameAnimationProvider::OnGameActive);
  }
  m_SlotContext = std::move(context);
}

void ZorvathFeatureGameAnimationProvider::DeInitialize() {
  if (!m_Game) return;
  m_Game->OnFeatureGameActivation.Disconnect(*this,
                                             &ZorvathFeatureGameAnimationProvider::OnGameActive);
}

void ZorvathFeatureGameAnimationProvider::OnGameActive(bool active, FeatureGameContext&) {
  if (!active) m_InfoPanel->HideWidget();
}

float ZorvathFeatureGameAnimationProvider::Pace() const {
  return m_SlotAnimations->GetAnimationContext(SlotAnimationPhase::Evaluation).Pace();
}

Command ZorvathFeatureGameAnimationProvider::GetFeatureGameSpin() {
  return Together(
      {m_SlotAnimations->GetSpinAnimation(),
       Make<CallbackCommand>(*m_InfoPanel, [panel = m_InfoPanel.Get()] { panel->HideWidget(); })});
}

Command ZorvathFeatureGameAnimationProvider::GetFeatureWinAnimation() {
  const ISpinData& spin = *m_SlotContext->CurrentSpin();
  AnimationCommands commands;
  commands.push_back(m_WinAnimations->CreateWinAnimation(
      m_SlotAnimations->GetAnimationContext(SlotAnimationPhase::Evaluation),
      [this](WinMultiplier soFar) {
        m_InfoPanel->SetTotalWin(m_SlotContext->CurrentSpin()->GetWin(soFar));
      }));
  for (const auto& modifier : spin.Result()->winModifiers) {
    const auto* bombs = dynamic_cast<const WinModifierSumMultiplier*>(modifier.get());
    if (!bombs) continue;
    commands.push_back(GetFeatureMultiplierModifierCommand(*bombs));
    if (IsHighWin(spin.WinType())) continue;
    commands.push_back(
        Make<DelayAnimationCommand>(kCounting / Pace(), AnimationSkipMode::SkipWhenPlaying));
  }
  if (IsHighWin(spin.WinType())) {
    commands.push_back(
        Together({m_HighWins->CreateHighWinEffectsCommand(spin.WinType()),
                  m_HighWins->GetHighWinBottomBarCommand(spin.WinType(), spin.Win())}));
  }
  return InTurn(std::move(commands));
}

Command ZorvathFeatureGameAnimationProvider::GetFeatureMultiplierModifierCommand(
    const WinModifierSumMultiplier& bombs) const {
  AnimationCommands commands;
  WinMultiplier sum;
  for (std::size_t i = 0; i < bombs.coords.size(); ++i) {
    sum += bombs.multipliers[i];
    commands.push_back(GetBombCommand(bombs.coords[i], bombs.multipliers[i], sum));
    commands.push_back(
        Make<DelayAnimationCommand>(kBetweenBombs / Pace(), AnimationSkipMode::SkipWhenPlaying));
  }
  commands.push_back(Make<SequenceAnimationCommand>(WhileAlive<AnimationCommands>(
      *m_InfoPanel, [this, win = m_SlotContext->CurrentSpin()->GetWin(bombs.resultWin)] {
        return AnimationCommands{m_InfoPanel->GetMergeCommand(win, Pace())};
      })));
  commands.push_back(
      Make<CallbackCommand>(*this, [this] { m_SlotContext->Win().ProcessCurrentWin(); }));
  return InTurn(std::move(commands));
}

Command ZorvathFeatureGameAnimationProvider::GetBombCommand(SymbolCoordinates cell,
                                                            WinMultiplier multiplier,
                                                            WinMultiplier sum) const {
  // Made when it is to play: the bomb may still have to fall into its cell.
  return Make<SequenceAnimationCommand>(
      WhileAlive<AnimationCommands>(*m_InfoPanel, [=, this]() -> AnimationCommands {
        const auto symbols = m_SlotVisual->GetCoordSymbolsWidgets({cell});
        if (symbols.empty()) return {};
        SymbolWidget& bomb = *symbols.begin()->second;
        const auto play = [&](Phase phase) {
          return bomb.GetAnimationTask(ZorvathSymbolAnimationContext(
              m_SlotAnimations->GetAnimationContext(SlotAnimationPhase::Evaluation), cell,
              m_SlotContext->CurrentSpin()->Result(), phase));
        };
        return {play(Phase::Win),
                Together({Make<PlayAudioActionAnimationCommand>(
                              m_SlotAnimations->GetSetup().ZorvathSoundSetup.BombExplosion),
                          play(Phase::Pop),
                          m_InfoPanel->GetFloatingMultiplierCommand(GetText(bomb), multiplier, sum,
                                                                    Pace())})};
      }));
}

}  // namespace velmora
