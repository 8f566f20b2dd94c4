#include "slots/cascade/ZorvathWinAnimationProvider.h"

#include "engine/object/WhileAlive.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/PlayAudioActionAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "framework/random/ListExtensions.h"
#include "slots/cascade/ZorvathFeatureGameInfoPanelWidget.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/presentation/symbols/SlotSymbolSoringOrderManager.h"
#include "slots/reels/settings/SlotReelMovementProfileSettings.h"
#include "slots/reels/SimpleSlotWidget.h"
#include "slots/reels/SymbolDropCommands.h"

namespace velmora {

using engine::Make;
using Command = std::shared_ptr<AnimationCommand>;
using Phase = ZorvathAnimationPhase;

void ZorvathSlotAnimationProviderSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("FeatureGameInfoPanel", FeatureGameInfoPanel);
  fields.Add("SpinResultSequenceDelay", SpinResultSequenceDelay);
  fields.Add("ClaimDelay", ClaimDelay);
  fields.Add("SpinResetSounds", SpinResetSounds);
  fields.Add("ZorvathSoundSetup", ZorvathSoundSetup);
}

namespace {

Command Delay(double seconds) {
  return Make<DelayAnimationCommand>(seconds, AnimationSkipMode::SkipWhenPlaying);
}

Command Sound(const AudioActionSettingsId& sound) {
  if (!sound.IsValid()) return nullptr;
  return Make<PlayAudioActionAnimationCommand>(
      sound, PlayAudioActionAnimationCommand::Options{.skippable = false});
}

// What leads from the step's grid to the next one, of one kind.
template <typename T>
std::vector<T> GetTransformations(const SpinResult& step) {
  std::vector<T> found;
  const auto& grid = dynamic_cast<const ChainedPrototype&>(*step.grid);
  for (const auto& item : grid.transformations.items) {
    if (const T* wanted = dynamic_cast<const T*>(item.get())) found.push_back(*wanted);
  }
  return found;
}

// The winner nearest to the middle of the slot.
SymbolCoordinates FindCenterCoordinates(const SymbolCoordinatesSet& cells,
                                        SymbolCoordinates slotSize) {
  return GetMinBy(cells, [slotSize](SymbolCoordinates cell) {
    return std::tuple(std::abs(2 * cell.X + 1 - slotSize.X), cell.X,
                      std::abs(2 * cell.Y + 1 - slotSize.Y));
  });
}

const SlotReelMovementProfileSettings& FindDropProfile(const SlotPresentation& slot) {
  const auto* profile = slot.profile.SymbolsDropMovementProfile.GetSettings();
  if (!profile) throw std::runtime_error("The slot's profile has no SymbolsDropMovementProfile");
  const int reels = slot.slotContext->GetSlotSettings().SlotLayout.Size.x;
  for (const SlotReelMovementConditionalSetup& setup : profile->ConditionalSetups) {
    for (int i = 0; i < reels; ++i) {
      if (dynamic_cast<const SymbolDropAnimationSetup*>(setup.GetSetup(i))) continue;
      throw std::runtime_error(profile->Path() + ": tells no way to drop");
    }
  }
  return *profile;
}

}  // namespace

ZorvathWinAnimationProvider::ZorvathWinAnimationProvider(
    std::shared_ptr<const SlotPresentation> presentation, ZorvathSlotAnimationProviderSetup setup,
    const SlotSymbolSoringOrderManager& order)
    : m_Presentation(std::move(presentation)),
      m_AnimationSetup(std::move(setup)),
      m_DropProfile(FindDropProfile(*m_Presentation)),
      m_Order(order) {}

Command ZorvathWinAnimationProvider::CreateWinAnimation(
    const SlotAnimationContext& context, std::function<void(WinMultiplier)> onWin) const {
  const auto* cascade =
      dynamic_cast<const SpinResultSequence*>(m_Presentation->Spin().Result().get());
  if (!cascade) return AnimationCommand::Empty();
  AnimationCommands steps;
  WinMultiplier soFar;
  for (const Result step : cascade->sequence) {
    soFar += step->winMultiplier;
    const auto tell = [onWin, soFar] {
      if (onWin) onWin(soFar);
    };
    const auto burst = Make<SequenceAnimationCommand>(WhileAlive<AnimationCommands>(
        *m_Presentation->setup.SlotWidget,
        [=, this] { return BuildWinAnimationSequence(context, step, tell); }));
    // One tap hurries all of them: the next spin follows it.
    burst->SkipLateCommands();
    steps.push_back(burst);
  }
  return InTurn(std::move(steps));
}

AnimationCommands ZorvathWinAnimationProvider::BuildWinAnimationSequence(
    const SlotAnimationContext& context, const Result& step,
    const std::function<void()>& onWin) const {
  // When the program ends, the reels go before this object.
  const SimpleSlotWidget& reels = *m_Presentation->setup.SlotWidget;
  const Command countUp = Make<CallbackCommand>(reels, [=, this] {
    m_Presentation->slotContext->Win().ProcessPartialWin(step.get());
    onWin();
  });
  if (step->winDefinitions.empty()) return {countUp};
  const Command pop = CreatePopCommand(context, step);
  return {Delay(m_AnimationSetup.SpinResultSequenceDelay),
          CreateHighlightSymbolsAnimationCommand(context, step), pop, countUp,
          // Scatters stay, and are to be seen.
          pop ? nullptr : Delay(m_AnimationSetup.ClaimDelay / 1000.0 / context.Pace()),
          Make<CallbackCommand>(reels, [this] { m_Order.Reset(); }),
          CreateSymbolsDropCommand(context, step)};
}

Command ZorvathWinAnimationProvider::CreateHighlightSymbolsAnimationCommand(
    const SlotAnimationContext& context, const Result& step) const {
  const SymbolCoordinatesSet& winners = step->GetWinSymbolsCoordinates();
  AnimationCommands symbols = {Sound(GetWinSound(*step))};
  for (const SymbolCoordinates cell : step->grid->GetAllSymbolCoordinates()) {
    symbols.push_back(
        GetSymbolCommand({context, cell, step, winners.Contains(cell) ? Phase::Win : Phase::None}));
  }
  return InTurn({m_Order.GetSymbolsSortingOrderCommand(*step), Together(std::move(symbols))});
}

AudioActionSettingsId ZorvathWinAnimationProvider::GetWinSound(const SpinResult& step) const {
  const SlotSettings& slot = m_Presentation->slotContext->GetSlotSettings();
  const int special = slot.GetSymbolIndex(m_AnimationSetup.ZorvathSoundSetup.SpecialDropSymbol);
  if (Contains(step.GetWinSymbols(), special)) {
    return m_AnimationSetup.ZorvathSoundSetup.SpecialWinAudioAction;
  }
  return m_Presentation->setup.SlotSoundSetup.PreWinSounds.GetAudioAction(
      m_Presentation->WinTypeOf(step), step.winMultiplier);
}

Command ZorvathWinAnimationProvider::CreatePopCommand(const SlotAnimationContext& context,
                                                      const Result& step) const {
  const auto burst = GetTransformations<ClearSymbolTransformation>(*step);
  if (burst.empty()) return nullptr;
  const auto [reels, rows] = m_Presentation->slotContext->GetSlotSettings().SlotLayout.Size;
  std::map<SymbolCoordinates, const WinDefinition*> centers;
  for (const WinDefinition& win : step->winDefinitions) {
    centers[FindCenterCoordinates(win.winningSymbols, {reels, rows})] = &win;
  }
  AnimationCommands pops = {Sound(m_AnimationSetup.ZorvathSoundSetup.PopSound)};
  AnimationCommands removals;
  for (const auto& [cell] : burst) {
    const auto center = centers.find(cell);
    pops.push_back(GetSymbolCommand(
        {context, cell, step, Phase::Pop, center == centers.end() ? nullptr : center->second}));
    removals.push_back(Make<RemoveSymbolCommand>(GetCells(cell.X), cell.Y));
  }
  return InTurn({Together(std::move(pops)), Together(std::move(removals))});
}

Command ZorvathWinAnimationProvider::CreateSymbolsDropCommand(const SlotAnimationContext& context,
                                                              const Result& step) const {
  const SlotReelMovementConditionalSetup& setup = m_DropProfile.GetSetup(context);
  SymbolDropAnimationContext reel(context);
  reel.dropSpinTimeSetup = &setup.SlotSpinTimeSetup;
  reel.soundSetup = m_AnimationSetup.ZorvathSoundSetup;
  AnimationCommands reels;
  for (; reel.index < step->grid->Width(); ++reel.index) {
    reel.dropAnimationSetup =
        dynamic_cast<const SymbolDropAnimationSetup*>(setup.GetSetup(reel.index));
    reels.push_back(GetDropCommand(reel, step));
  }
  return Together(std::move(reels));
}

Command ZorvathWinAnimationProvider::GetDropCommand(const SymbolDropAnimationContext& context,
                                                    const Result& step) const {
  auto moves = GetTransformations<MoveSymbolsTransformation>(*step);
  auto inserts = GetTransformations<InsertOverwriteSymbolTransformation>(*step);
  const auto isElsewhere = [&](const auto& item) { return item.startCoord.X != context.index; };
  std::erase_if(moves, isElsewhere);
  std::erase_if(inserts, isElsewhere);
  if (inserts.empty()) return nullptr;

  // From the lowest on, so that each finds its new cell empty.
  std::ranges::sort(moves, {}, [](const auto& move) { return move.startCoord.Y; });
  CylinderCellsController& cells = GetCells(context.index);
  const Command toNewCells = Make<CallbackCommand>(cells, [=, &cells] {
    for (const auto& move : moves) cells.MoveSymbolWidget(move.startCoord.Y, move.endCoord.Y);
    for (const auto& insert : inserts) {
      cells.SetSymbolSprite(insert.endCoord.Y, insert.symbolIndex, insert.symbolData);
    }
  });

  AnimationCommands falls = {Sound(context.soundSetup.AdditionalDropSound)};
  const auto landing = [&](SymbolCoordinates cell) {
    return Make<SequenceAnimationCommand>(
        WhileAlive<AnimationCommands>(*m_Presentation->setup.SlotWidget, [=, this] {
          const Command drop = GetSymbolCommand({context, cell, step, Phase::Drop});
          return drop ? AnimationCommands{drop} : AnimationCommands();
        }));
  };
  for (const auto& move : moves) {
    falls.push_back(InTurn(
        {Make<DropInnerSymbolAnimationCommand>(context, cells, move), landing(move.endCoord)}));
  }
  for (const auto& insert : inserts) {
    const Command toWidget = Make<CallbackCommand>(cells, [=, &cells] {
      const int row = insert.endCoord.Y;
      if (cells.GetSymbolWidget(row)) return;
      cells.ReplaceSymbolWidget(row, insert.symbolIndex, insert.symbolData);
    });
    falls.push_back(InTurn({Make<DropOuterSymbolAnimationCommand>(context, cells, insert), toWidget,
                            landing(insert.endCoord)}));
  }
  return InTurn({Delay(context.dropSpinTimeSetup->InitialDelay * float(context.index)), toNewCells,
                 Together(std::move(falls)),
                 Make<CallbackCommand>(cells, [&cells] { cells.ResetOffsets(); })});
}

Command ZorvathWinAnimationProvider::GetSymbolCommand(
    const ZorvathSymbolAnimationContext& context) const {
  const auto& slot = m_Presentation->setup.SlotWidget;
  if (!slot) return nullptr;  // the player has left in the middle of a drop
  const auto symbol = slot->GetSymbolWidget(context.coordinates);
  return symbol ? symbol->GetAnimationTask(context) : nullptr;
}

CylinderCellsController& ZorvathWinAnimationProvider::GetCells(int reel) const {
  return m_Presentation->setup.SlotWidget->GetReels().at(reel)->GetCells();
}

}  // namespace velmora
