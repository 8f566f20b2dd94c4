#include "hub/popups/InsufficientCoinsCommand.h"

#include "economy/offers/OfferScreens.h"
#include "framework/services/Locator.h"
#include "meta/gifts/AdChestsScreen.h"
#include "meta/gifts/PiggyBankScreen.h"

namespace velmora {

using engine::Task;

namespace {

constexpr const char* kPlacement = "insufficient_coins";
constexpr const char* kInterstitial = "INT_INSUFFICIENT_COINS_OFFERS_SKIPPED";

}  // namespace

void InsufficientCoinsCommand::Initialize(engine::Ref<IContext> context) {
  m_Settings = context->Settings().Get<GeneralSlotSettings>();
  m_ScreenHolderLocator = context->Services().Get<IScreenHolderLocator>();
  m_AdsService = context->Services().Get<IAdsService>();
  m_AdChestsService = context->Services().Get<AdChestsService>();
  m_PiggyBank = context->Services().Get<PiggyBankService>();
  m_MiniGameOffers = context->Services().Get<MiniGameOfferService>();
  m_OfferService = context->Services().Get<OfferService>();
  m_OfferFlow = context->Services().Get<OfferFlow>();
}

void InsufficientCoinsCommand::OnExecute() {
  m_OfferFlow->Run([this] { return ShowOffers(); });
  Finish();
}

Task<> InsufficientCoinsCommand::ShowOffers() {
  for (const InsufficientCoinsOfferType offer : m_Settings->InsufficientCoinsOffersOrder) {
    if (co_await Show(offer)) co_return;
  }
  m_AdsService->ShowInterstitial(kInterstitial, "");
}

Task<bool> InsufficientCoinsCommand::Show(InsufficientCoinsOfferType offer) {
  const auto holder = m_ScreenHolderLocator->GetScreenHolder();
  switch (offer) {
    case InsufficientCoinsOfferType::Shop:
      co_return co_await ShowProducts();
    case InsufficientCoinsOfferType::Minigame:
      co_return co_await m_MiniGameOffers->Help(holder, kPlacement);
    case InsufficientCoinsOfferType::AdChest:
      if (!m_AdChestsService->CanOpenAny()) co_return false;
      co_await holder->Show(AdChestsScreen::ID).WaitForHide();
      co_return true;
    case InsufficientCoinsOfferType::OffersOrPiggy:
      co_return co_await ShowOfferOrPiggy();
  }
  co_return false;  // a number that no member has
}

Task<bool> InsufficientCoinsCommand::ShowProducts() {
  const auto& products =
      BaseSettingsManager::Get<CoreShopSettingCollection>()->InsufficientCoinsProducts;
  if (products.empty()) co_return false;
  const OfferScreenData data{kPlacement, kPlacement, products, {}, {}};
  const auto holder = m_ScreenHolderLocator->GetScreenHolder();
  co_await holder->Show(InsufficientCoinsScreen::ID, data).WaitForHide();
  co_return true;
}

Task<bool> InsufficientCoinsCommand::ShowOfferOrPiggy() {
  const auto holder = m_ScreenHolderLocator->GetScreenHolder();
  const auto offers = m_OfferService->GetActiveOffers();
  if (!offers.empty()) {
    m_OfferService->SetShown();
    const ActiveOffer& first = offers.front();
    const OfferScreenData data{
        kPlacement, first.Id->GetName(), {first.Product}, first.End, first.Id->Duration};
    co_await holder->Show(OfferScreen::ID, data).WaitForHide();
    co_return true;
  }
  if (!m_PiggyBank->IsFull()) co_return false;
  co_await holder->Show(PiggyBankScreen::ID, {kPlacement}).WaitForHide();
  co_return true;
}

}  // namespace velmora
