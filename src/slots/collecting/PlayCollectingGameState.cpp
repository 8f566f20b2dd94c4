#include "slots/collecting/PlayCollectingGameState.h"

#include "engine/task/Waits.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

void PlayCollectingGameState::Initialize(engine::Ref<ISlotContext> context) {
  SlotState::Initialize(std::move(context));
  Hear(*m_Messages, SlotChannelChannelId::Input::AUTO_SPIN, &PlayCollectingGameState::SetAutoSpin);
}

void PlayCollectingGameState::Enter() {
  m_Finished = false;
  m_SlotView->AddExitBlocker(m_Slot.Get());  // the claim gives it back
  Run(PlayMinigameAsync());
}

engine::Task<> PlayCollectingGameState::PlayMinigameAsync() {
  while (m_CollectingModule->IsBusyWithAnimations()) co_await WhileCurrent(engine::NextFrame());
  co_await WaitForImportantCommands();
  co_await WhileCurrent(WaitUntilVisible(m_SlotView));
  co_await WhileCurrent(m_CollectingModule->PlayModuleGame());
  // Taps from before the game, or during it, start no spin.
  m_SpinHandle->SetNextSpinAuto(false);
  if (m_SlotContext->Win().TotalWin().TotalValue().Value > 0) {
    m_Messages->Publish(SlotChannelChannelId::Output::GAME_PAYS);
  }
  m_Finished = true;
}

}  // namespace velmora
