#include "slots/collecting/MultiRiskCollectingGameView.h"

#include "engine/scene/Template.h"
#include "framework/services/Locator.h"
#include "slots/collecting/MultiRiskCollectingGameScreen.h"
#include "slots/screens/SimpleSlotScreenHolder.h"

namespace velmora {

using engine::Task;
using ScreenKind = ScreenCollectingGameScreenType;

namespace {

// A full glass would lead to a game that can't be played.
Task<> RefuseOtherHouses(engine::Ref<const MultiRiskCollectingGameSettings> settings,
                         std::string screen) {
  const auto original = co_await engine::Template::LoadInBackground(screen);
  const auto* const game =
      original ? original->GetOriginal().Find<MultiRiskCollectingGameScreen>() : nullptr;
  if (game && !game->Fits(*settings)) {
    settings->Refuse("AllMultiplierTiers", screen + " has other rows or houses");
  }
}

}  // namespace

Task<> MultiRiskCollectingGameView::InitializeAsync(engine::Ref<IContext> context) {
  m_ScreenHolderLocator = context->Services().Get<IScreenHolderLocator>();
  const auto holder = context->Services().Get<SimpleSlotScreenHolder>();
  if (!holder) co_return;
  const MultiRiskCollectingGameSettings& settings = m_Game->Settings;
  for (const CollectingGameScreenSettings& screen : settings.Screens) {
    const std::string key = settings.GetPrefabKey(screen.ScreenType);
    if (screen.ScreenType >= ScreenKind::WinScreen) {
      co_await holder->TryToPreInit(CollectingEndScreen::ID.WithPrefabKey(key));
    } else {
      co_await RefuseOtherHouses(settings, screen.ScreenReference.Key());
      co_await holder->TryToPreInit(MultiRiskCollectingGameScreen::ID.WithPrefabKey(key));
    }
  }
}

Task<> MultiRiskCollectingGameView::ShowStartScreen() {
  if (!m_Game->Settings.HasScreenType(ScreenKind::StartScreen)) co_return;
  const std::string key = m_Game->Settings.GetPrefabKey(ScreenKind::StartScreen);
  co_await m_ScreenHolderLocator->GetScreenHolder()
      ->Show(MultiRiskCollectingGameScreen::ID.WithPrefabKey(key), m_Game)
      .WaitForHide();
}

Task<> MultiRiskCollectingGameView::PlayGame(std::function<void()> onShown,
                                             std::function<void()> onBeforeClose) {
  if (!m_Game->Settings.HasScreenType(ScreenKind::GameScreen)) co_return;
  const std::string key = m_Game->Settings.GetPrefabKey(ScreenKind::GameScreen);
  const auto screen = co_await m_ScreenHolderLocator->GetScreenHolder()
                          ->Show(MultiRiskCollectingGameScreen::ID.WithPrefabKey(key), m_Game)
                          .WaitForShow();
  onShown();
  screen->SetOnBeforeClose(std::move(onBeforeClose));
  co_await screen->WaitForHide();
}

Task<> MultiRiskCollectingGameView::ShowWinScreen(WinRecord win) {
  const bool hasOwn = m_Game->Settings.HasScreenType(ScreenKind::WinScreen);
  const ScreenKind kind = hasOwn ? ScreenKind::WinScreen : ScreenKind::LoseScreen;
  if (!m_Game->Settings.HasScreenType(kind)) co_return;
  const std::string key = m_Game->Settings.GetPrefabKey(kind);
  const CollectingEndScreenConfig config = {win, m_Game->WinTypeOfAmount(), m_Game->IsHighWin()};
  const auto screen = m_ScreenHolderLocator->GetScreenHolder()->Show(
      CollectingEndScreen::ID.WithPrefabKey(key), config);
  if (!config.IsHighWin) {
    co_await screen.WaitForHide();
    co_return;
  }
  m_Announcement = co_await screen.WaitForShow();
  if (m_Announcement) co_await m_Announcement->WaitForAnnouncement();
}

void MultiRiskCollectingGameView::EndAnnouncement() {
  const auto announcement = std::exchange(m_Announcement, {});
  if (!announcement) return;
  announcement->GetNode().SetActive(false);
  announcement->CloseScreen();
}

}  // namespace velmora
