#include "meta/minigames/MiniGameOfferService.h"

#include "framework/services/Locator.h"
#include "meta/minigames/MiniGameOfferScreens.h"
#include "meta/minigames/MiniGameScreen.h"

namespace velmora {

using engine::Ref;
using engine::Task;

namespace {

constexpr const char* kPlacement = "MiniGameLeft";

}  // namespace

void MiniGameOfferService::Initialize(Ref<IContext> context) {
  m_MiniGamesService = context->Services().Get<MiniGamesService>();
  m_AdsService = context->Services().Get<IAdsService>();
  m_OfferFlow = context->Services().Get<OfferFlow>();
}

void MiniGameOfferService::OnLeft(const MiniGamePlay& play, Ref<IScreenHolder> holder) {
  if (play.Type == MiniGameType::Paid || play.IsForAd) return;
  if (play.Game->PaidProduct.IsValid() && !m_OfferFlow->IsOn()) {
    m_OfferFlow->OnInterruption();
    m_OfferFlow->Run([&] { return OfferPaidGame(play.Game, holder); });
  } else if (!play.IsDoubled) {
    m_AdsService->ShowInterstitial(AdPlacement::Interstitial::MINIGAME_LEFT, "");
  }
}

Task<> MiniGameOfferService::OfferPaidGame(MiniGameSettingsId game, Ref<IScreenHolder> holder) {
  const OfferScreenData data{kPlacement, game->PaidProduct->ProductId, {game->PaidProduct}, {}, {}};
  if (game->TurnCurrency() == AnalyticsCurrencyType::WheelSpins) {
    co_await holder->Show(MiniGamePaidWheelOfferScreen::ID, data).WaitForHide();
  } else {
    co_await holder->Show(MiniGamePaidPachinkoOfferScreen::ID, data).WaitForHide();
  }
}

Task<bool> MiniGameOfferService::Help(Ref<IScreenHolder> holder, std::string placement) {
  if (const auto game = m_MiniGamesService->GetActiveMiniGame()) {
    const auto id = MiniGameScreen::ID.WithPrefabKey((*game)->GetScreenKey(MiniGameType::Free));
    co_await holder->Show(id, {.MiniGameSettingsId = *game, .Placement = placement}).WaitForHide();
    co_return true;
  }
  if (!m_MiniGamesService->CanPlayForAd()) co_return false;
  co_await holder->Show(MiniGameAdOfferScreen::ID, {placement}).WaitForHide();
  if (const auto game = holder->GetOnStack<MiniGameScreen>()) co_await game->WaitForHide();
  co_return true;
}

}  // namespace velmora
