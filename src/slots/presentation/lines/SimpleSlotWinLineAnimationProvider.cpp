#include "slots/presentation/lines/SimpleSlotWinLineAnimationProvider.h"

#include "engine/math/EffectRandom.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"

namespace velmora {

using engine::Make;
using Command = std::shared_ptr<AnimationCommand>;

namespace {

// Few lines, yet every symbol that wins on one has its own or lies on another's.
std::vector<WinDefinition> ChooseLines(const std::vector<WinDefinition>& wins,
                                       int maxPerTransition) {
  std::vector<WinDefinition> lines = FilterWinlinesEvenly(wins, maxPerTransition);
  SymbolCoordinatesSet reached;
  for (const WinDefinition& line : lines) reached.AddRange(line.winningSymbols);
  for (const WinDefinition& win : wins) {
    const auto isReached = [&](SymbolCoordinates cell) { return reached.Contains(cell); };
    if (win.winDefinitionPattern.empty() || std::ranges::all_of(win.winningSymbols, isReached)) {
      continue;
    }
    reached.AddRange(win.winningSymbols);
    lines.push_back(win);
  }
  return lines;
}

}  // namespace

SimpleSlotWinLineAnimationProvider::SimpleSlotWinLineAnimationProvider(
    std::shared_ptr<const SlotPresentation> presentation)
    : m_Presentation(std::move(presentation)), m_Widget(m_Presentation->setup.WinLineWidget) {
  if (m_Widget) m_Widget->Initialize(m_Presentation->slotContext);
}

Command SimpleSlotWinLineAnimationProvider::ShowAllLinesAtOnceCommand(
    const SpinResult& result) const {
  const SlotWinLinesProfilesSettings& profile = m_Presentation->winLines;
  if (!m_Widget) return Make<DelayAnimationCommand>(profile.MultiLinesVisibilityDuration);
  return InTurn({m_Widget->GetMultiLineAnimationTask(
                     ChooseLines(result.winDefinitions, profile.MaxVisibleWinLines),
                     profile.MultiLinesVisibilityDuration),
                 ClearCommand()});
}

Command SimpleSlotWinLineAnimationProvider::SetLinesCommand(
    std::shared_ptr<const SpinResult> result) const {
  if (!m_Widget) return AnimationCommand::Empty();
  return Make<CallbackCommand>(*m_Widget, [widget = m_Widget, result = std::move(result)] {
    widget->SetLineDefinitions(result->winDefinitions);
  });
}

Command SimpleSlotWinLineAnimationProvider::ShowLineCommand(int index) const {
  const float seconds = m_Presentation->winLines.SingleLineVisibilityDuration;
  if (!m_Widget) return Make<DelayAnimationCommand>(seconds);
  return m_Widget->GetWinLineAnimationTask(index, seconds);
}

Command SimpleSlotWinLineAnimationProvider::ClearCommand() const {
  if (!m_Widget) return AnimationCommand::Empty();
  return Make<CallbackCommand>(*m_Widget, [widget = m_Widget] { widget->Clear(); });
}

void SimpleSlotWinLineAnimationProvider::Reset() const {
  if (m_Widget) m_Widget->Clear();
}

void SimpleSlotWinLineAnimationProvider::RefreshSize() const {
  if (m_Widget) m_Widget->Refresh();
}

std::vector<WinDefinition> FilterWinlinesEvenly(std::vector<WinDefinition> wins,
                                                int maxPerTransition) {
  // By chance among equally long ones; the slot's own numbers are not touched.
  std::ranges::shuffle(wins, engine::EffectRandom());
  std::ranges::sort(wins, std::ranges::greater(),
                    [](const WinDefinition& win) { return win.winningSymbols.size(); });
  using Transition = std::array<std::int32_t, 3>;  // reel, row there, row on the next one
  std::map<Transition, int> counts;
  std::erase_if(wins, [&](const WinDefinition& win) {
    std::vector<Transition> transitions;
    const SymbolCoordinates* previous = nullptr;
    for (const SymbolCoordinates& cell : win.winningSymbols) {
      if (previous) {
        const Transition transition = {previous->X, previous->Y, cell.Y};
        if (cell.X != previous->X + 1 || counts[transition] >= std::max(1, maxPerTransition)) {
          return true;
        }
        transitions.push_back(transition);
      }
      previous = &cell;
    }
    for (const Transition& transition : transitions) ++counts[transition];
    return false;
  });
  return wins;
}

}  // namespace velmora
