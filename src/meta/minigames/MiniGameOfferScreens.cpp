#include "meta/minigames/MiniGameOfferScreens.h"

#include <algorithm>

#include "engine/text/Localisation.h"
#include "meta/minigames/MiniGameScreen.h"

namespace velmora {

ENGINE_DESCRIBE(MiniGamePaidWheelOfferScreen) { OfferScreenBase::DescribeTo(fields); }
ENGINE_DESCRIBE(MiniGamePaidPachinkoOfferScreen) { OfferScreenBase::DescribeTo(fields); }

ENGINE_DESCRIBE(MiniGameAdOfferScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("Picture", m_Picture);
  fields.Add("Text", m_Text);
  fields.Add("PlayButton", m_PlayButton);
}

void MiniGameAdOfferScreen::Initialize(engine::Ref<IContext> context) {
  m_MiniGamesService = context->Services().Get<MiniGamesService>();
  m_PlayButton->clicked.Connect(*this, &MiniGameAdOfferScreen::Play);
}

engine::Task<> MiniGameAdOfferScreen::OnSetupBeforeShow(MiniGameAdOfferScreenData data) {
  m_Placement = std::move(data.Placement);
  m_IsPlaying = m_HasPlayed = false;
  const auto game = m_MiniGamesService->GetLastPlayedMiniGame();
  if (!game) throw std::logic_error("There is no mini game to offer");
  m_Picture->SetSprite((*game)->Picture);
  return {};
}

void MiniGameAdOfferScreen::OnUpdate(float, bool) {
  if (m_IsPlaying || m_HasPlayed) return;
  const auto game = m_MiniGamesService->GetLastPlayedMiniGame();
  if (!game || m_MiniGamesService->GetActiveMiniGame()) return CloseScreen();  // it is free now
  const bool canPlay = m_MiniGamesService->CanPlayForAd();
  m_PlayButton->GetNode().SetActive(canPlay);
  m_PlayButton->SetInteractable(true);
  const auto prizes = m_MiniGamesService->GetPrizes(*game->GetSettings(), MiniGameType::Free);
  const engine::TimeSpan wait = m_MiniGamesService->GetTimeToNextMiniGame();
  const char* const term = canPlay ? "MiniGames/ForAd" : "MiniGames/NextComes";
  m_Text->SetText(
      engine::GameTexts()
          .Translate(term, {{"COINS", std::ranges::max(prizes, {}, &CurrencyValue::Value).ToText()},
                            {"TIME", ToCountdownText(wait, 2)}})
          .value_or(term));
}

void MiniGameAdOfferScreen::Play() {
  m_IsPlaying = true;
  m_PlayButton->SetInteractable(false);
  const engine::Ref screen(*this);
  m_MiniGamesService->PlayForAd(
      [screen](std::shared_ptr<MiniGamePlay> play) {
        if (screen) screen->ShowGame(std::move(play));
      },
      [screen] {
        if (screen) screen->m_IsPlaying = false;
      });
}

void MiniGameAdOfferScreen::ShowGame(std::shared_ptr<MiniGamePlay> play) {
  m_HasPlayed = true;
  const auto id = MiniGameScreen::ID.WithPrefabKey(play->Game->GetScreenKey(MiniGameType::Free));
  GetScreenHolder()->Show(id, {.MiniGameSettingsId = play->Game,
                               .StartedViaOffer = true,
                               .Placement = m_Placement,
                               .Play = play});
  CloseScreen();
}

}  // namespace velmora
