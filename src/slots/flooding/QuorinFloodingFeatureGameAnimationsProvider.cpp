/*
 * Builds the animation commands for a free spin and its floods: the clean win, the switch of
 * cells, the flooded win, the ebb and the high win. The Get methods only compose commands with
 * InTurn and Together; counting a win, replacing symbols and hiding paint happen later, when their
 * callbacks run. Callbacks therefore look up symbol widgets at that moment and hold copies of the
 * cells and grids they need. Initialize has to come before any Get method, since it finds the
 * services that they use. Times are divided by the speed multiplier, and those of floods and ebbs
 * by four more once the player has skipped.
 */
#include "slots/flooding/QuorinFloodingFeatureGameAnimationsProvider.h"

#include <map>

#include "engine/motion/NodeTweens.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/PlayAudioActionAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "framework/animation/TweenAnimatorAnimationCommand.h"
#include "framework/services/Locator.h"
#include "slots/flooding/SymbolFloodingFeatureGameContext.h"
#include "slots/presentation/symbols/SwitchSymbolAnimationCommand.h"
#include "slots/reels/SimpleSlotWidget.h"

namespace velmora {
namespace {

using engine::Make;
using Command = std::shared_ptr<AnimationCommand>;

// Seconds at speed 1.
constexpr double kCell = 0.3;       // as SwitchSymbolAnimationCommand takes
constexpr double kLeap = 0.4;       // of the symbols that begin a flood
constexpr double kFullReels = 0.4;  // before they pay
constexpr double kWin = 0.9;
constexpr double kFloodWin = 1.3;
constexpr double kEbb = 0.12;  // of a row

// Out of its cell and back.
void Leap(engine::Node& symbol, float seconds) {
  // Two yoyo cycles of half the time each bring the symbol back to its own scale: at 0.4 seconds
  // it grows for 0.2 and shrinks for 0.2. The peak is relative, so a symbol at scale 0.5 reaches
  // 0.65.
  engine::TweenScale(symbol, 1.3f * symbol.GetScale().x,
                     {.duration = seconds / 2,
                      .ease = engine::Ease::OutQuad,
                      .cycles = 2,
                      .mode = engine::CycleMode::Yoyo});
}

// Grows the symbol from 0.6 of its present scale to that scale. The scale is read first because it
// is the end of the tween, while From sets where it begins.
void Appear(engine::Node& symbol, float seconds) {
  const float scale = symbol.GetScale().x;
  engine::TweenScale(symbol, scale, {seconds, engine::Ease::OutBack}).From(0.6f * scale);
}

}  // namespace

ENGINE_DESCRIBE(QuorinFloodingFeatureGameAnimationsProvider) {
  // The order matters: RunPaint takes the entry at the index of the reel.
  fields.Add("Paint", m_Paint);
  fields.Add("Amounts", m_Amounts);
}

void QuorinFloodingFeatureGameAnimationsProvider::Initialize(engine::Ref<ISlotContext> context) {
  ILocator& services = context->Services();
  m_Reels = services.Get<SimpleSlotWidget>();
  m_AnimationProvider = services.Get<SimpleSlotAnimationsProvider>();
  m_Symbols = services.Get<SimpleSlotSymbolAnimationProvider>();
  m_Order = services.Get<SlotSymbolSoringOrderManager>();
  m_Lines = services.Get<SimpleSlotWinLineAnimationProvider>();
  m_HighWins = services.Get<SimpleSlotHighWinAnimationProvider>();
  const auto ride = services.Get<SymbolFloodingFeatureGameContext>();
  if (!ride) throw std::runtime_error("The slot has no flooding feature game");
  // Points at the settings themselves, which the ride holds by reference, so they must outlive
  // this component; the ride may go out of scope here.
  m_FeatureSettings = &ride->Settings;
  m_SlotContext = std::move(context);
  Clear();
}

// Also called at the end of Initialize, to hide paint that the scene has left active. The checks
// let it run before the services are found or where no amounts are set.
void QuorinFloodingFeatureGameAnimationsProvider::Clear() {
  for (const auto& paint : m_Paint) paint->GetNode().SetActive(false);
  if (m_Amounts) m_Amounts->Clear();
  if (m_AnimationProvider) m_AnimationProvider->Reset();
}

Command QuorinFloodingFeatureGameAnimationsProvider::ShowWin(
    const std::shared_ptr<SpinResult>& result, double seconds) const {
  const SlotAnimationContext context =
      m_AnimationProvider->GetAnimationContext(SlotAnimationPhase::Evaluation);
  // The callback shares ownership of the result, which may otherwise be gone by the time it runs.
  // The pace is copied because the context is local to this method.
  const auto count = Make<CallbackCommand>(*this, [this, result, pace = context.Pace()] {
    m_SlotContext->Win().ProcessPartialWin(result.get());
    ShowAmount(*result, pace);
  });
  // The sorting order is set before anything moves, and the win is counted just as its symbols and
  // lines start. The delay runs beside them, not after: 1.3 seconds for a flood become 0.65 at
  // speed 2. Reset comes last, so that it doesn't cut them off.
  return InTurn({m_Order->GetSymbolsSortingOrderCommand(*result), count,
                 Together({m_Symbols->GetSymbolEvaluationCommand(context, result),
                           m_Lines->ShowAllLinesAtOnceCommand(*result),
                           Make<DelayAnimationCommand>(seconds / context.speedMultiplier)}),
                 Make<CallbackCommand>(*this, [this] { m_AnimationProvider->Reset(); })});
}

// In the middle of what has won it.
void QuorinFloodingFeatureGameAnimationsProvider::ShowAmount(const SpinResult& result,
                                                             float pace) const {
  if (!m_Amounts) return;
  const SymbolCoordinatesSet& winners = result.GetWinSymbolsCoordinates();
  // The mean of the winning cells, each divided by their number before it is added: positions 0, 1
  // and 2 give 0 + 1/3 + 2/3 = 1. If one symbol widget is missing, no amount is shown at all.
  engine::Vec3 middle;
  for (const SymbolCoordinates cell : winners) {
    const auto symbol = m_Reels->GetSymbolWidget(cell);
    if (!symbol) return;
    middle += symbol->GetNode().GetWorldPosition() / static_cast<float>(winners.size());
  }
  m_Amounts->Show(m_SlotContext->CurrentSpin()->GetWin(result.winMultiplier), middle, pace);
}

// Pays what the reels held before any flood. The skip flag is ignored here and for the flooded
// win, so both keep their time.
Command QuorinFloodingFeatureGameAnimationsProvider::GetWinAnimation(
    const SymbolFloodingPrototype& spin, bool) {
  return ShowWin(spin.CleanResult, kWin);
}

Command QuorinFloodingFeatureGameAnimationsProvider::GetFloodingWinAnimation(
    const FloodingPrototype& flood, bool) {
  return ShowWin(flood.Result, kFloodWin);
}

// Row after row on all reels, from the top.
Command QuorinFloodingFeatureGameAnimationsProvider::GetEbbAnimation(const FloodingPrototype& flood,
                                                                     const SpinResult& clean,
                                                                     bool skipped) {
  const SlotAnimationContext context =
      m_AnimationProvider->GetAnimationContext(SlotAnimationPhase::Evaluation);
  // A row takes 0.12 seconds at speed 1, or 0.03 if skipped.
  const double seconds = kEbb / context.speedMultiplier / (skipped ? 4 : 1);
  AnimationCommands rows;
  // Rows count up from the bottom, so a grid of height 3 goes 2, 1, 0. A row without flooded cells
  // still takes its delay, which keeps the whole length at height times seconds, here 0.36.
  for (int row = clean.grid->Height() - 1; row >= 0; --row) {
    // Grid and cells are captured by copy, as the references passed in need not live until the
    // callback runs.
    const auto comeBack = [=, this, grid = clean.grid, cells = flood.FloodedSymbols] {
      for (const SymbolCoordinates cell : cells) {
        if (cell.Y != row) continue;
        const auto symbol =
            m_Reels->GetReels()[cell.X]->GetCells().ReplaceSymbolWidget(row, grid->GetSymbol(cell));
        // Growing takes two steps, so each row still grows while the next one appears, and the
        // last goes on for one step after the final delay.
        if (symbol) Appear(symbol->GetNode(), static_cast<float>(2 * seconds));
      }
    };
    rows.push_back(Make<CallbackCommand>(*this, comeBack));
    rows.push_back(Make<DelayAnimationCommand>(seconds));
  }
  return InTurn(std::move(rows));
}

Command QuorinFloodingFeatureGameAnimationsProvider::GetSwitchAnimation(
    const FloodingPrototype& flood, bool skipped) {
  const SlotAnimationContext context =
      m_AnimationProvider->GetAnimationContext(SlotAnimationPhase::Evaluation);
  const auto wait = [&](double seconds) {
    return Make<DelayAnimationCommand>(seconds / context.speedMultiplier / (skipped ? 4 : 1));
  };
  // The same formula as in wait, so that the leap and the wait beside it end together.
  const float leapSeconds = float(kLeap) / float(context.speedMultiplier * (skipped ? 4 : 1));
  const auto leap = Make<CallbackCommand>(*this, [=, this, cells = flood.FeaturedSymbols] {
    for (const auto& symbol : m_Reels->GetSymbolsWidgets(cells)) {
      Leap(symbol->GetNode(), leapSeconds);
    }
  });
  // Only the symbols that begin the flood are animated here, without sound, and the reset ends
  // this before the first cell is replaced. The last wait leaves the full reels in view before
  // GetFloodingWinAnimation pays them.
  return InTurn({m_Order->GetSymbolsSortingOrderCommand(flood.FeaturedSymbols), leap,
                 Together({m_Symbols->GetSymbolEvaluationCommand(context, flood.Result, Sounds::Off,
                                                                 &flood.FeaturedSymbols),
                           wait(kLeap)}),
                 Make<CallbackCommand>(*this, [this] { m_AnimationProvider->Reset(); }),
                 CreateSwitchSymbolsAnimationTask(flood, skipped), wait(kFullReels)});
}

Command QuorinFloodingFeatureGameAnimationsProvider::CreateSwitchSymbolsAnimationTask(
    const FloodingPrototype& flood, bool skipped) const {
  const SlotAnimationContext context =
      m_AnimationProvider->GetAnimationContext(SlotAnimationPhase::WinProcessing);
  // From the first reel on, each from the top.
  std::map<int, AnimationCommands> reels;
  // Merely naming the key makes an entry, so a reel whose cells need no change still gets its
  // paint and counts as full below.
  for (const SymbolCoordinates cell : flood.FeaturedSymbols) reels[cell.X];
  std::vector<SymbolCoordinates> cells(flood.FloodedSymbols.begin(), flood.FloodedSymbols.end());
  std::ranges::sort(cells);
  for (const SymbolCoordinates cell : cells) {
    reels[cell.X].push_back(Make<SwitchSymbolAnimationCommand>(
        m_Reels->GetReels()[cell.X]->GetCells(), cell, flood.FloodingSymbol, context,
        m_FeatureSettings->SymbolSwitchAudioAction, skipped));
  }
  AnimationCommands commands;
  for (auto& [reel, switches] : reels) {
    // Three cells take 0.9 seconds at speed 1, and their switches start after 0.225. A reel
    // without switches counts as one cell, which also keeps the time above zero for the division
    // in RunPaint.
    const double seconds = kCell * std::max<double>(1, std::ssize(switches)) /
                           context.speedMultiplier / (skipped ? 4 : 1);
    // A cell changes when the paint has come half way.
    switches.insert(switches.begin(), Make<DelayAnimationCommand>(seconds / 4));
    // Paint and switches of one reel run together, while the reels follow one another in the
    // ascending order of the map's keys.
    commands.push_back(Together({RunPaint(reel, seconds), InTurn(std::move(switches))}));
  }
  // An entry for each reel means that the flood has reached them all; the sound then follows the
  // last one.
  if (reels.size() == m_Reels->GetReels().size()) {
    commands.push_back(
        Make<PlayAudioActionAnimationCommand>(m_FeatureSettings->FullFillAudioAction));
  }
  return InTurn(std::move(commands));
}

// A reel beyond the list yields null, which the caller passes on to Together as it is. Otherwise
// the speed is the inverse of the time: 0.9 seconds play the one second of tweens at about 1.11.
// The node stays active afterwards until Clear hides it.
Command QuorinFloodingFeatureGameAnimationsProvider::RunPaint(int reel, double seconds) const {
  if (reel >= std::ssize(m_Paint)) return nullptr;
  const engine::Ref<engine::TweenAnimator> paint = m_Paint[reel];
  // Its tweens take a second.
  return InTurn({Make<CallbackCommand>(*paint, [paint] { paint->GetNode().SetActive(true); }),
                 Make<TweenAnimatorAnimationCommand>(paint, AnimationSkipMode::FullySkippable,
                                                     static_cast<float>(1 / seconds))});
}

Command QuorinFloodingFeatureGameAnimationsProvider::GetHighWinAnimation() {
  // An ordinary win gives an empty command and not null, so the caller can run it without a check.
  if (!m_HighWins->IsHighWin()) return AnimationCommand::Empty();
  const ISpinData& spin = *m_SlotContext->CurrentSpin();
  return Together({m_HighWins->CreateHighWinEffectsCommand(spin.WinType()),
                   m_HighWins->GetHighWinBottomBarCommand(spin.WinType(), spin.Win())});
}

}  // namespace velmora
