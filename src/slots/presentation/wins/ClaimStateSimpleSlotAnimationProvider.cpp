#include "slots/presentation/wins/ClaimStateSimpleSlotAnimationProvider.h"

#include "engine/motion/NodeTweens.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/LoopedAnimationCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/PlayAudioActionAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/presentation/wins/ShownWins.h"
#include "slots/reels/SimpleSlotWidget.h"

namespace velmora {
namespace {

constexpr double kRestSeconds = 0.2;  // between two rounds
constexpr double kCallSeconds = 0.28;

// Lines that all symbols cheer to sound faster at higher speeds.
float GetAudioPitch(int speed) { return speed == 2 ? 1.5f : speed == 3 ? 1.7f : 1; }

}  // namespace

using engine::Make;
using Command = std::shared_ptr<AnimationCommand>;

ClaimStateSimpleSlotAnimationProvider::Result ClaimStateSimpleSlotAnimationProvider::GetWins()
    const {
  return GetShownWins(*m_Presentation->Spin().Result(),
                      m_Presentation->slotContext->GetSlotSettings(), m_Presentation->winLines);
}

Command ClaimStateSimpleSlotAnimationProvider::ConstructClaimCommand(
    const SlotAnimationContext& context, Command extension, WinLinesAnimationType type) const {
  return Together({std::move(extension), ConstructWinLinesWithAnimation(context, GetWins(), type)});
}

Command ClaimStateSimpleSlotAnimationProvider::ConstructFeatureStartWinLinesCommand(
    const SlotAnimationContext& context, Command extension) const {
  // The lines have just been shown, all together, and the sum was told: what is new are the
  // scatters.
  return Make<SequenceAnimationCommand>(
      AnimationCommands{std::move(extension), CallScattersCommand(GetScatterWins(*GetWins()))});
}

Command ClaimStateSimpleSlotAnimationProvider::CallScattersCommand(const Result& scatters) const {
  AnimationCommands calls;
  std::vector<SymbolCoordinates> cells;
  for (const WinDefinition& win : scatters->winDefinitions) {
    calls.push_back(m_Order.GetWinLineSymbolsOrderCommand(win));
    cells.insert(cells.end(), win.winningSymbols.begin(), win.winningSymbols.end());
  }
  std::ranges::sort(cells, {}, &SymbolCoordinates::X);
  for (std::size_t i = 0; i < cells.size(); ++i) {
    calls.push_back(
        Make<CallbackCommand>(*this, [this, cell = cells[i], i] { CallScatter(cell, i); }));
    calls.push_back(Make<DelayAnimationCommand>(kCallSeconds, AnimationSkipMode::SkipWhenPlaying));
  }
  const auto sequence = Make<SequenceAnimationCommand>(std::move(calls));
  sequence->OnForceCompleteEarlyOut();
  return sequence;
}

void ClaimStateSimpleSlotAnimationProvider::CallScatter(SymbolCoordinates cell,
                                                        std::size_t index) const {
  const auto symbol = m_Presentation->setup.SlotWidget->GetSymbolWidget(cell);
  if (!symbol) return;
  engine::Node& node = symbol->GetNode();
  engine::TweenScale(node, 1.3f * node.GetScale().x,
                     {.duration = 0.13f,
                      .ease = engine::Ease::OutQuad,
                      .cycles = 2,
                      .mode = engine::CycleMode::Yoyo});
  const auto& sounds = m_Presentation->setup.SlotSoundSetup.CallSounds;
  if (!sounds.empty()) sounds[std::min(index, sounds.size() - 1)].PlayOnMainController();
}

Command ClaimStateSimpleSlotAnimationProvider::ConstructWinLinesWithAnimation(
    const SlotAnimationContext& context, const Result& result, WinLinesAnimationType type,
    Sounds sounds) const {
  // A game that goes on by itself doesn't wait for a dozen lines.
  constexpr std::size_t kMostInTurn = 3;
  const bool isLong =
      type == WinLinesAnimationType::SingleIteration && result->winDefinitions.size() > kMostInTurn;
  if (context.autoSpin || isLong) return GetAutoSpinClaimSymbolsCommand(context, result, sounds);
  const Command winSound = GetWinSoundCommand(*result, sounds);
  const Command firstRound = ShowWinLineSequenceCommand(context, result, sounds);
  if (type == WinLinesAnimationType::SingleIteration) {
    return InTurn({Together({winSound, firstRound}), GetClaimSoundCommand(sounds)});
  }
  const auto nextRound = [this, context, result] {
    return ShowWinLineSequenceCommand(context, result, Sounds::Off);
  };
  return Together({winSound, InTurn({firstRound, Make<LoopedAnimationCommand>(nextRound)})});
}

Command ClaimStateSimpleSlotAnimationProvider::GetAutoSpinClaimSymbolsCommand(
    const SlotAnimationContext& context, const Result& result, Sounds sounds) const {
  return InTurn({Together({m_Lines.ShowAllLinesAtOnceCommand(*m_Presentation->Spin().Result()),
                           m_Symbols.CreateWinSymbolsWinAnimationTask(context, result)}),
                 GetClaimSoundCommand(sounds)});
}

Command ClaimStateSimpleSlotAnimationProvider::ShowWinLineSequenceCommand(
    const SlotAnimationContext& context, const Result& result, Sounds sounds) const {
  AnimationCommands lines = {m_Lines.SetLinesCommand(result)};
  for (int i = 0; i < static_cast<int>(result->winDefinitions.size()); ++i) {
    lines.push_back(ShowWinLineCommand(context, result, i, sounds));
  }
  lines.push_back(m_Lines.ClearCommand());
  lines.push_back(Make<DelayAnimationCommand>(kRestSeconds, AnimationSkipMode::SkipWhenPlaying));
  const auto sequence = Make<SequenceAnimationCommand>(std::move(lines));
  sequence->OnForceCompleteEarlyOut();
  return sequence;
}

Command ClaimStateSimpleSlotAnimationProvider::ShowWinLineCommand(
    const SlotAnimationContext& context, const Result& result, int index, Sounds sounds) const {
  const WinDefinition& win = result->winDefinitions[index];
  const bool withSound = sounds == Sounds::On;
  AnimationCommands commands = {m_Lines.ShowLineCommand(index)};
  if (withSound) commands.push_back(GetLineSoundCommand(context, *result, win));
  if (AnimatesAllSymbols()) {
    commands.push_back(m_Order.GetSymbolsSortingOrderCommand(*result));
    commands.push_back(m_Symbols.CreateWinSymbolsWinAnimationTask(context, result));
  } else {
    commands.push_back(m_Order.GetWinLineSymbolsOrderCommand(win));
    commands.push_back(
        m_Symbols.CreateWinLineSymbolsAnimationTask(context, result, win, withSound));
  }
  return Together(std::move(commands));
}

bool ClaimStateSimpleSlotAnimationProvider::AnimatesAllSymbols() const {
  return m_Presentation->winLines.WinLineAnimationType == WinLineAnimationType::Parallel;
}

Command ClaimStateSimpleSlotAnimationProvider::GetLineSoundCommand(
    const SlotAnimationContext& context, const SpinResult& result, const WinDefinition& win) const {
  std::vector<SlotSymbolSettingId> symbols;
  for (const SymbolCoordinates cell : win.winningSymbols) {
    symbols.push_back(
        m_Presentation->slotContext->GetSlotSettings().GetSymbolId(result.grid->GetSymbol(cell)));
  }
  const auto* sound = m_Presentation->setup.SlotSoundSetup.WinSoundsSetup.GetMatch(symbols);
  if (!sound) return nullptr;
  return Make<PlayAudioActionAnimationCommand>(
      sound->AudioAction,
      PlayAudioActionAnimationCommand::Options{
          .waitForFinish = sound->Wait,
          .pitch = AnimatesAllSymbols() ? GetAudioPitch(context.speedMultiplier) : 1});
}

Command ClaimStateSimpleSlotAnimationProvider::GetWinSoundCommand(const SpinResult& result,
                                                                  Sounds sounds) const {
  if (sounds == Sounds::Off) return nullptr;
  const WinMultipliesSoundSetup& setup =
      m_Presentation->setup.SlotSoundSetup.WinSoundsSetup.WinSounds;
  return Make<PlayAudioActionAnimationCommand>(
      setup.GetAudioAction(m_Presentation->WinTypeOf(result), result.winMultiplier),
      PlayAudioActionAnimationCommand::Options{.waitForFinish = true});
}

Command ClaimStateSimpleSlotAnimationProvider::GetClaimSoundCommand(Sounds sounds) const {
  if (sounds == Sounds::Off) return nullptr;
  return Make<PlayAudioActionAnimationCommand>(m_Presentation->setup.SlotSoundSetup.ClaimSound);
}

}  // namespace velmora
