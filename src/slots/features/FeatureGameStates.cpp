#include "slots/features/FeatureGameStates.h"

#include "engine/log/LogFailure.h"
#include "engine/task/Waits.h"
#include "framework/audio/AudioManager.h"
#include "framework/services/Locator.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/presentation/highwin/HighWinScreenAnimationCommand.h"

namespace velmora {

using engine::Task;

namespace {

constexpr const char* kGoesOn = "A feature game goes on without a step";
constexpr double kQuietSeconds = 0.4;  // to read the last spin, before the total covers it

}  // namespace

void FeatureGameState::Initialize(engine::Ref<ISlotContext> context) {
  SlotState::Initialize(context);
  m_ScreenHolderLocator = context->Services().Get<IScreenHolderLocator>();
  m_BetsService = context->Services().Get<IBetsHandler>();
}

void FeatureGameState::Enter() {
  m_Finished = false;
  if (m_FeatureGameContext.IsComing()) ShowSpinHandleReady(true);  // what follows can't be hurried
  Run(PlayToEnd());
}

Task<> FeatureGameState::PlayToEnd() {
  co_await WaitForPlayer();
  co_await Play();
  m_Finished = true;
}

void FeatureGameState::Do(const std::function<void()>& step) { engine::LogFailure(step, kGoesOn); }

Task<> FeatureGameState::Show(std::function<Task<>()> step) {
  return engine::LogFailure(Begin(std::move(step)), kGoesOn);
}

Task<> FeatureGameState::Begin(std::function<Task<>()> step) { co_await WhileCurrent(step()); }

Task<> FeatureGameState::PlayPhase(SlotAnimationPhase phase) {
  return Show([this, phase] { return PlayWithoutTaps(phase); });
}

Task<> FeatureGameState::PlayWithoutTaps(SlotAnimationPhase phase) {
  // What they open would lie below the popup that follows.
  const auto noTaps = m_ScreenHolderLocator->GetScreenHolder()->GetInputBlockingTicket();
  co_await m_AnimationProvider->PlayFeatureGameAnimation(phase, m_FeatureGameContext);
}

Task<> FeatureGameState::WaitForPlayer() {
  const engine::Ref<ISlotView> slot = m_SlotView;
  co_await WaitUntilVisible(slot);
  if (!slot || !IsCurrent()) throw engine::Cancelled();
}

Task<> FeatureGameState::ShowTotal(int spins, WinMultiplier total) {
  const bool isHighWin = IsHighWin(m_SlotContext->GetSlotSettings().GetWin(total));
  const FreeSpinFeatureEndScreenConfig config{spins, m_SlotContext->Win().TotalWin(), isHighWin};
  if (!isHighWin) {
    co_await ShowPopup(FreeSpinFeatureEndScreen::ID, config);
    co_return;
  }
  co_await WaitForPlayer();
  const std::string& key = m_FeatureGameContext.FeatureSettings().FeatureGamePrefabKey;
  m_Announcement = co_await m_ScreenHolderLocator->GetScreenHolder()
                       ->Show(FreeSpinFeatureEndScreen::ID.WithPrefabKey(key), config)
                       .WaitForShow();
  if (m_Announcement) co_await m_Announcement->WaitForAnnouncement();
}

Task<> FeatureGameState::ShowHighWinScreen(WinMultiplier total) {
  const SlotWinType winType = m_SlotContext->GetSlotSettings().GetWin(total);
  if (!IsHighWin(winType)) co_return;
  AudioManager* const audio = AudioManager::Instance();
  if (audio) audio->GetMainController().Silence();  // it brings music of its own
  const auto endAnnouncement = [announcement = std::exchange(m_Announcement, {})] {
    if (!announcement) return;
    announcement->GetNode().SetActive(false);
    announcement->CloseScreen();
  };
  SlotHighWinScreenData data{
      .Win = m_SlotContext->Win().TotalWin(), .WinType = winType, .OnSlotCovered = endAnnouncement};
  co_await engine::Make<HighWinScreenAnimationCommand>(m_ScreenHolderLocator->GetScreenHolder(),
                                                       std::move(data))
      ->PlayAsync();
  endAnnouncement();  // if there was no celebration
  if (audio) audio->GetMainController().EndSilence();
}

void SpinnableFeatureGameStartState::OnBeforeTransition() {
  m_FeatureGameContext.ActivateFeatureGame();
  Do([this] { m_SlotView->AddExitBlocker(&m_FeatureGameContext); });
  Do([this] { m_Slot->AddFreeSpinSource(m_Ride.FreeSpins()); });  // blocks the bet, too
  Do([this] { m_Ride.FreeSpins()->AddSpins(GetStartFreeSpins()); });
}

Task<> SpinnableFeatureGameStartState::Play() {
  const bool wasActive = m_FeatureGameContext.GameActive();
  OnBeforeTransition();
  co_await PlayPhase(SlotAnimationPhase::FeatureGameStartBeforePopup);
  co_await Show([this] { return ShowFeatureStartScreen(); });
  if (!wasActive) m_FeatureGameContext.StartFeatureMusic();
  ForceAutoSpin();  // before the spin button comes back into sight
  ShowSpinHandleReady();
  co_await PlayPhase(SlotAnimationPhase::FeatureGameStartAfterPopup);
  OnAfterTransition();
  m_SpinHandle->SetNextSpinAuto(false);
}

void SpinnableFeatureGameStartState::ForceAutoSpin() {
  if (!m_FeatureGameContext.FeatureSettings().ForceAutoSpin || m_SpinHandle->AutoSpinLocked()) {
    return;
  }
  m_FeatureGameContext.AutoSpinAtStart = m_SpinHandle->AutoSpin();
  m_SpinHandle->SetAutoSpin(true);
  m_SpinHandle->LockAutoSpin(true);
}

void SpinnableFeatureGameExtendState::OnBeforeTransition() {
  const int spins = ExtendedFreeSpins();
  m_FeatureGameContext.Extend();
  Do([this, spins] { m_Ride.FreeSpins()->AddSpins(spins); });
}

Task<> SpinnableFeatureGameExtendState::Play() {
  OnBeforeTransition();
  co_await PlayPhase(SlotAnimationPhase::FeatureGameExtendBeforePopup);
  co_await Show([this] { return ShowFeatureStartScreen(); });
  co_await PlayPhase(SlotAnimationPhase::FeatureGameExtendAfterPopup);
  co_await Show([this] { return OnAfterTransition(); });
}

Task<> SpinnableFeatureGameFinishState::Play() {
  Do([this] {
    m_SlotContext->Win().ProcessCurrentWin();
  });  // if a failure kept it from being shown
  m_FeatureGameContext.OnBeforeFinish();
  co_await Show([] { return engine::Delay(kQuietSeconds); });
  co_await PlayPhase(SlotAnimationPhase::FeatureGameEndBeforePopup);
  co_await Show([this] { return ShowFeatureFinishScreen(); });
  m_FeatureGameContext.StopFeatureMusic();
  co_await Show([this] { return ShowHighWinScreen(GetTotalWinMultiplier()); });
  co_await PlayPhase(SlotAnimationPhase::FeatureGameEndAfterPopup);
  OnAfterTransition();
  GiveBack();
}

void SpinnableFeatureGameFinishState::GiveBack() {
  if (m_FeatureGameContext.FeatureSettings().ForceAutoSpin && m_SpinHandle->AutoSpinLocked()) {
    m_SpinHandle->LockAutoSpin(false);
    m_SpinHandle->SetAutoSpin(m_FeatureGameContext.AutoSpinAtStart);
  }
  m_SpinHandle->SetNextSpinAuto(false);
  // The slot drops the free spins with that, and the player's bet returns.
  m_FeatureGameContext.Deactivate();
  Do([this] { m_SlotView->RemoveExitBlocker(&m_FeatureGameContext); });
}

Task<> FeatureGameFinishClaimState::ProcessClaim() {
  co_await ProcessClaimWin();
  m_FeatureGameContext.OnClaim();
  ShowSpinHandleReady();
  m_SlotContext->Win().ClaimWin();
  m_AnimationProcessor->ForceComplete();
  m_FeatureGameContext.Deactivate();
  m_Finished = true;
}

}  // namespace velmora
