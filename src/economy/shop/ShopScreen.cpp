#include "economy/shop/ShopScreen.h"

#include "framework/services/Locator.h"
#include "services/ChannelId.h"

namespace velmora {
namespace {

constexpr const char* kPlacement = "Shop";

}  // namespace

ENGINE_DESCRIBE(ShopScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("Handles", m_Handles);
  fields.Add("Pages", m_Pages);
  fields.Add("CategorySound", m_CategorySound);
}

void ShopScreen::Initialize(engine::Ref<IContext> context) {
  m_LevelProgressService = context->Services().Get<LevelProgressService>();
  m_AdsService = context->Services().Get<IAdsService>();
  m_OfferService = context->Services().Get<OfferService>();
  m_Lockers = context->Services().GetAll<IShopCategoryLocker>();
  for (const auto& handle : m_Handles) {
    handle->OnClick().Connect([this, category = handle->Category()] {
      m_CategorySound.PlayOnMainController();
      SelectCategory(category);
    });
  }
}

engine::Task<> ShopScreen::OnSetupBeforeShow(ShopScreenConfig config) {
  m_LevelProgressService->UpdateShopLevelUp();
  RefreshLocks();
  // What has nothing to sell any more has no tab.
  const bool hasTab = std::ranges::any_of(m_Handles, [&](const auto& handle) {
    return handle->Category() == config.ActiveCategory && handle->GetNode().IsActive();
  });
  SelectCategory(hasTab ? config.ActiveCategory : ShopCategory::Coins);
  return {};
}

void ShopScreen::RefreshLocks() {
  for (const auto& locker : m_Lockers) {
    const ShopCategoryLock lock = locker->GetShopCategoryLock();
    for (const auto& handle : m_Handles) {
      if (handle->Category() != lock.category) continue;
      handle->SetLockActive(lock.isLocked, lock.requiredLevel, lock.isEnabled);
    }
  }
}

void ShopScreen::SelectCategory(ShopCategory category) {
  for (const auto& handle : m_Handles) {
    handle->Category() == category ? handle->Enlarge() : handle->Shrink();
  }
  for (const auto& page : m_Pages) page->Balance().SetActive(false);
  for (const auto& page : m_Pages) {
    page->GetNode().SetActive(page->Category() == category);
    if (page->Category() != category) continue;
    page->Balance().SetActive(true);
    ShowProducts(*page);
  }
}

void ShopScreen::ShowProducts(ShopCategoryPageWidget& page) {
  OfferImpressionEventData impression{
      .ImpressionId = ImpressionId::New(), .OfferId = kPlacement, .Placement = kPlacement};
  const std::vector<ActiveOffer> products = GetProducts(page.Category());
  for (size_t i = 0; auto* card : page.GetNode().FindAllInChildren<ShopProductWidget>()) {
    const ActiveOffer product = i < products.size() ? products[i] : ActiveOffer();
    card->SetProduct(product.Product, impression, product.End);
    if (i++ < products.size()) impression.Products.push_back(product.Product);
  }
  if (products.empty()) return;  // what it sells is not the store's
  Messages().Publish(ChannelId::Analytics::PRODUCT_IMPRESSION_ANALYTICS, impression);
}

std::vector<ActiveOffer> ShopScreen::GetProducts(ShopCategory category) const {
  const auto shop = BaseSettingsManager::Get<CoreShopSettingCollection>();
  std::vector<ActiveOffer> products;
  if (category == ShopCategory::Coins) {
    for (const ShopProductID& product : shop->CoinProducts) products.push_back({{}, product, {}});
  } else if (category == ShopCategory::HotOffers) {
    products = m_OfferService->GetActiveOffers();
    if (m_OfferService->IsHotDealActive()) {
      products.insert(products.begin(),
                      {{}, shop->HotDealProduct, m_OfferService->GetHotDealEnd()});
    }
    products.push_back({{}, shop->SpecialOfferProduct, {}});
  }
  return products;
}

void ShopScreen::OnCleanUp() {
  m_AdsService->ShowInterstitial(AdPlacement::Interstitial::SHOP_LEFT, "");
}

}  // namespace velmora
