// The slot's spins stay its own, and the coins that they bring lie in the player's data until the
// meter is full. From the frame in which the game opens the slot owes what collecting would pay,
// and a pick counts from the frame in which it is drawn.
//
// `./play --scene city` plays that of City at Night without the slot. Its rows are layers of a
// ParalaxZoomController; the clip city/zoom says where each stands while the camera goes from row
// to row, and city/house what a house does.

#include "slots/collecting/ScreenCollectingGameModule.h"

#include "engine/log/LogFailure.h"
#include "engine/task/Waits.h"
#include "framework/audio/AudioManager.h"
#include "framework/services/Locator.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/presentation/highwin/HighWinScreenAnimationCommand.h"

namespace velmora {

using engine::Task;

namespace {

constexpr const char* kGoesOn = "The game of a full meter goes on without a step";

// Ends the game's task when the player has left the slot meanwhile: what is owed was paid then.
Task<> Try(std::function<Task<>()> step, engine::CancellationToken visit) {
  std::string failure;
  try {
    co_await step();
  } catch (const std::exception& error) {
    failure = error.what();
  }
  visit.ThrowIfCancelled();
  if (!failure.empty()) engine::LogError("{}: {}", kGoesOn, failure);
}

void Do(const std::function<void()>& step) { engine::LogFailure(step, kGoesOn); }

}  // namespace

Task<> ScreenCollectingGameModule::InitializeAsync(engine::Ref<ISlotContext> context) {
  m_SlotContext = context;
  m_View = context->Services().Get<ICollectingGameView>();
  m_ScreenHolderLocator = context->Services().Get<IScreenHolderLocator>();
  m_Report->Initialize(*context);
  return CollectingModuleBase::InitializeAsync(std::move(context));
}

void ScreenCollectingGameModule::DeInitialize() {
  m_Visit.Cancel();
  m_Report->End();
}

Task<> ScreenCollectingGameModule::PlayModuleGame() {
  PrepareCollectingGame();
  Do([this] { m_Report->Start(m_Settings.AnalyticsSettings); });
  co_await RunCollectingGameplay();
  Do([this] { m_Report->End(); });
}

Task<> ScreenCollectingGameModule::RunCollectingGameplay() {
  CollectingContextBase& context = ModuleContext();
  const engine::CancellationToken visit = m_Visit.Token();
  co_await Try([this] { return m_View->ShowStartScreen(); }, visit);
  {
    // What they open would lie below the game.
    const auto noTaps = m_ScreenHolderLocator->GetScreenHolder()->GetInputBlockingTicket();
    co_await engine::Delay(m_Settings.DelayBeforeGameStart, visit);
  }
  Do([this] { StartMusic(); });
  engine::Forget(Try([this] { return PlayIntro(); }, visit));

  Task<> outro;
  co_await Try(
      [&] {
        return m_View->PlayGame([&context] { context.EmptyIntoGame(); },
                                [&] { outro = Try([this] { return PlayOutro(); }, visit); });
      },
      visit);
  Do([this] { EndMusic(); });
  context.EmptyIntoGame();  // if the screen has failed
  context.PayGame();
  // The celebration tells a high win first.
  const auto tellWin = [this] { m_SlotContext->Win().ProcessCurrentWin(); };
  if (!context.IsHighWin()) Do(tellWin);
  co_await Try([this] { return ShowWinScreen(); }, visit);
  co_await outro;
  co_await Try([this] { return PlayHighWinScreen(); }, visit);
  Do([this] { m_View->EndAnnouncement(); });  // if no celebration came
  Do(tellWin);
  context.FinishCurrentCollectingGame();
}

void ScreenCollectingGameModule::StartMusic() {
  AudioManager* const audio = AudioManager::Instance();
  if (audio && m_Settings.GameStartMusic.IsValid()) {
    audio->GetMainController().PlayPlaylist(m_Settings.GameStartMusic);
  }
}

void ScreenCollectingGameModule::EndMusic() {
  AudioManager* const audio = AudioManager::Instance();
  if (audio && m_Settings.GameStartMusic.IsValid()) {
    audio->GetMainController().EndPlaylist(m_Settings.GameStartMusic);
  }
}

Task<> ScreenCollectingGameModule::PlayIntro() {
  return AnimationProvider() ? AnimationProvider()->GetIntroAnimation()->PlayAsync() : Task<>();
}

Task<> ScreenCollectingGameModule::PlayOutro() {
  return AnimationProvider() ? AnimationProvider()->GetOutroAnimation()->PlayAsync() : Task<>();
}

Task<> ScreenCollectingGameModule::ShowWinScreen() {
  const bool hasWon = ModuleContext().TotalWin().Value > 0;
  return hasWon ? m_View->ShowWinScreen(ModuleContext().WinOfSlot()) : Task<>();
}

Task<> ScreenCollectingGameModule::PlayHighWinScreen() {
  if (!ModuleContext().IsHighWin()) return {};
  SlotHighWinScreenData data{.Win = ModuleContext().WinOfSlot(),
                             .WinType = ModuleContext().HighWinType(),
                             .OnSlotCovered = [slot = m_SlotContext, view = m_View] {
                               if (view) view->EndAnnouncement();
                               if (slot) slot->Win().ProcessCurrentWin();
                             }};
  return engine::Make<HighWinScreenAnimationCommand>(m_ScreenHolderLocator->GetScreenHolder(),
                                                     std::move(data))
      ->PlayAsync();
}

}  // namespace velmora
