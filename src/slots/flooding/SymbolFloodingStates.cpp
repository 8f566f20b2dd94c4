#include "slots/flooding/SymbolFloodingStates.h"

#include "engine/object/WhileAlive.h"
#include "engine/task/Waits.h"
#include "framework/services/Locator.h"
#include "slots/features/FreeSpinFeatureEndScreen.h"
#include "slots/features/FreeSpinFeatureStartScreen.h"
#include "slots/flooding/SymbolFloodingFeatureGameStartScreen.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {

using engine::Task;
using StartScreen = SymbolFloodingFeatureGameStartScreen;

namespace {

constexpr int kMarked = 1;  // the variant of symbols that flood

// Also those that lie there.
void Mark(ISlotVisual& reels, const SlotSymbolSettingId& symbol, const ISpinData* spin) {
  if (!symbol.IsValid()) return;
  reels.SetSymbolVariant(symbol, kMarked);
  if (!spin || !spin->Result()) return;
  reels.SetSymbols(spin->Result()->grid);
  reels.ApplyWidgetsToInnerCells();
}

}  // namespace

Task<> SymbolFloodingGameStartState::ShowFeatureStartScreen() {
  const SlotSymbolSettingId symbol = m_Context.GetCurrentFeatureSymbol();
  co_await Show([&] {
    return ShowPopup(
        StartScreen::ID,
        {{true, GetStartFreeSpins()}, m_Context.CreateFeatureSymbolPickup(symbol, *m_SlotContext)});
  });
  co_await WhileCurrent(
      engine::Until([ride = engine::Ref(m_Context)] { return !ride || ride->Ready(); }));
  // None could be made: the game ends, and pays what the spin before it has won. A price has
  // returned.
  if (!m_Context.GetCurrentFeaturePrototype()) m_Context.DropRest();
  Mark(*m_SlotVisual, symbol, m_SlotContext->CurrentSpin());
}

void SymbolFloodingGameStartState::OnAfterTransition() {
  SpinnableFeatureGameStartState::OnAfterTransition();
  m_Context.ActivateSymbol();
}

Task<> SymbolFloodingGameExtendState::ShowFeatureStartScreen() {
  const SlotSymbolSettingId symbol = m_Context.GetCurrentFeatureSymbol();
  const FreeSpinFeatureStartScreenParams params{false, ExtendedFreeSpins()};
  co_await Show([&] {
    return m_Context.Settings.HasExtendScreenSetup()
               ? ShowPopup(FreeSpinFeatureStartScreen::ID, params)
               : ShowPopup(StartScreen::ID,
                           {params, m_Context.CreateFeatureSymbolPickup(symbol, *m_SlotContext)});
  });
  // Those that lie there flood nothing any more.
  if (symbol.IsValid()) m_SlotVisual->SetSymbolVariant(symbol, kMarked);
}

Task<> SymbolFloodingGameExtendState::OnAfterTransition() {
  m_Context.ActivateSymbol();
  return {};
}

Task<> SymbolFloodingGameFinishState::ShowFeatureFinishScreen() {
  // The old place returns with symbols that flood nothing.
  Do([this] {
    for (const SlotSymbolSettingId& symbol : m_Context.FeatureSymbols) {
      m_SlotVisual->SetSymbolVariant(symbol, 0);
    }
  });
  return ShowTotal(m_Ride.CurrentSpin(), GetTotalWinMultiplier());
}

// ---- The wins of a free spin

void SymbolFloodingProcessWinState::Initialize(engine::Ref<ISlotContext> context) {
  ProcessWinSlotState::Initialize(context);
  m_FeatureAnimations = context->Services().Get<IFloodingFeatureGameAnimationsProvider>();
}

Task<> SymbolFloodingProcessWinState::ProcessWin() {
  const SymbolFloodingPrototype* spin = m_FeatureGameContext.Result();
  if (!m_FeatureAnimations || !spin) {
    co_await ProcessWinSlotState::ProcessWin();
    co_return;
  }
  co_await WhileCurrent(ProcessFeatureGame(*spin));
  m_SlotContext->Win().ProcessCurrentWin();  // what a failure kept from being shown
  m_Finished = true;
}

void SymbolFloodingProcessWinState::Exit() {
  ProcessWinSlotState::Exit();
  if (m_FeatureAnimations) m_FeatureAnimations->Clear();
}

Task<> SymbolFloodingProcessWinState::ProcessFeatureGame(SymbolFloodingPrototype spin) {
  m_Skip = false;
  if (spin.CleanResult->winMultiplier.IsWin()) {
    co_await PlayStep(m_FeatureAnimations->GetWinAnimation(spin, m_Skip));
  }
  const FloodingPrototype* last = nullptr;
  for (const FloodingPrototype& flood : spin.FloodedPrototypes) {
    // The last one stays until the next spin takes it along.
    if (last) {
      co_await PlayStep(m_FeatureAnimations->GetEbbAnimation(*last, *spin.CleanResult, m_Skip));
      ShowGrid(*spin.CleanResult);
    }
    last = &flood;
    co_await PlayStep(m_FeatureAnimations->GetSwitchAnimation(flood, m_Skip));
    ShowGrid(*flood.Result);
    co_await PlayStep(m_FeatureAnimations->GetFloodingWinAnimation(flood, m_Skip));
    m_FeatureAnimations->Clear();
  }
  co_await PlayStep(m_FeatureAnimations->GetHighWinAnimation());
}

Task<> SymbolFloodingProcessWinState::PlayStep(std::shared_ptr<AnimationCommand> step) {
  const auto animation = Play(std::move(step));
  animation->OnForceComplete(WhileAlive<void>(*this, [this] { m_Skip = true; }));
  co_await WhileCurrent(animation->WaitForComplete());
}

void SymbolFloodingProcessWinState::ShowGrid(const SpinResult& result) {
  m_SlotVisual->SetSymbols(result.grid);
  m_SlotVisual->ApplyWidgetsToInnerCells();
}

}  // namespace velmora
