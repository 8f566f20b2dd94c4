#include "hub/InsufficientCoinsCommand.h"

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
  if (offer == InsufficientCoinsOfferType::AdChest && m_AdChestsService->CanOpenAny()) {
    co_await holder->Show(AdChestsScreen::ID).WaitForHide();
    co_return true;
  }
  if (offer == InsufficientCoinsOfferType::Minigame) {
    co_return co_await m_MiniGameOffers->Help(holder, kPlacement);
  }
  const auto& products =
      BaseSettingsManager::Get<CoreShopSettingCollection>()->InsufficientCoinsProducts;
  if (offer == InsufficientCoinsOfferType::Shop && !products.empty()) {
    const OfferScreenData data{kPlacement, kPlacement, products, {}, {}};
    co_await holder->Show(InsufficientCoinsScreen::ID, data).WaitForHide();
    co_return true;
  }
  if (offer == InsufficientCoinsOfferType::OffersOrPiggy) {
    const auto offers = m_OfferService->GetActiveOffers();
    if (offers.empty()) {
      if (!m_PiggyBank->IsFull()) co_return false;
      co_await holder->Show(PiggyBankScreen::ID, {kPlacement}).WaitForHide();
      co_return true;
    }
    const ActiveOffer& first = offers.front();
    const OfferScreenData data{
        kPlacement, first.Id->GetName(), {first.Product}, first.End, first.Id->Duration};
    co_await holder->Show(OfferScreen::ID, data).WaitForHide();
    co_return true;
  }
  co_return false;
}

}  // namespace velmora
