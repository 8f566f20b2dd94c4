#include "economy/offers/OfferService.h"

#include <algorithm>

#include "framework/services/ContextInitializers.h"
#include "framework/services/Locator.h"
#include "services/ChannelId.h"

namespace velmora {

void OffersData::Offer::DescribeTo(engine::Fields& fields) {
  fields.Add("Id", Id);
  fields.Add("End", End);
  fields.Add("WasBought", WasBought);
}

ENGINE_DESCRIBE(OffersData) {
  fields.Add("Offers", Offers);
  fields.Add("WasAnyShown", WasAnyShown);
  fields.Add("LastShownLevel", LastShownLevel);
  fields.Add("HotDealEnd", HotDealEnd);
}

void OfferService::Initialize(engine::Ref<IContext> context) {
  m_Settings = context->Settings().Get<OffersSettingsCollection>();
  m_Data = context->UserData().Get<OffersData>();
  m_TimeService = context->Services().Get<ITimeService>();
  m_LevelProgressService = context->Services().Get<LevelProgressService>();
  m_PayerTierService = context->Services().Get<PayerTierService>();
  m_Conditions.clear();
  for (const OfferSettings* offer : m_Settings->GetOffers()) {
    if (!offer->Condition) continue;
    auto condition = offer->Condition->CreateInstance();
    if (auto* object = dynamic_cast<engine::Object*>(condition.get())) {
      ContextInitializers::For(context).TryInit(*object);
    }
    m_Conditions[offer] = std::move(condition);
  }
  Messages().Subscribe(ChannelId::Shop::PRODUCT_PURCHASE_RESULT, *this,
                       &OfferService::OnProductPurchased);
}

void OfferService::DeInitialize() {
  Messages().Unsubscribe(ChannelId::Shop::PRODUCT_PURCHASE_RESULT, *this,
                         &OfferService::OnProductPurchased);
}

OffersData::Offer* OfferService::FindOpened(const OfferSettings& offer) const {
  const auto found = std::ranges::find_if(m_Data->Offers, [&](const OffersData::Offer& opened) {
    return opened.Id.GetID() == offer.GetGuid();
  });
  return found == m_Data->Offers.end() ? nullptr : &*found;
}

bool OfferService::IsDue(const OfferSettings& offer) const {
  if (offer.Level > m_LevelProgressService->GetLevel() || FindOpened(offer)) return false;
  const auto condition = m_Conditions.find(&offer);
  return condition == m_Conditions.end() || condition->second->IsTrue();
}

bool OfferService::IsLevelMilestone() const {
  return std::ranges::any_of(m_Settings->GetOffers(),
                             [this](const OfferSettings* offer) { return IsDue(*offer); });
}

void OfferService::ActivateNextOffer() {
  OfferSettings* next = nullptr;
  for (OfferSettings* offer : m_Settings->GetOffers()) {
    if (IsDue(*offer) && (!next || offer->Level < next->Level)) next = offer;
  }
  if (!next) return;
  m_Data->Offers.push_back({OfferID(*next), m_TimeService->UtcNow() + next->Duration});
  m_Data->MarkAsDirty();
}

std::vector<ActiveOffer> OfferService::GetActiveOffers() const {
  std::vector<ActiveOffer> active;
  for (OfferSettings* offer : m_Settings->GetOffers()) {
    const OffersData::Offer* opened = FindOpened(*offer);
    if (!opened || opened->WasBought || opened->End <= m_TimeService->UtcNow()) continue;
    active.push_back(
        {OfferID(*offer), offer->GetProduct(m_PayerTierService->CurrentPayerTier()), opened->End});
  }
  std::ranges::sort(active, std::greater(),
                    [](const ActiveOffer& offer) { return offer.Product->UsdPrice(); });
  return active;
}

void OfferService::SetShown() {
  m_Data->WasAnyShown = true;
  m_Data->LastShownLevel = m_LevelProgressService->GetLevel();
  m_Data->MarkAsDirty();
}

void OfferService::StartHotDeal(engine::TimeSpan duration) {
  if (IsHotDealActive()) return;
  m_Data->HotDealEnd = m_TimeService->UtcNow() + duration;
  m_Data->MarkAsDirty();
}

void OfferService::OnProductPurchased(SettingsID<ShopProductSettings> product, bool success) {
  if (!success) return;
  // The purchase may have changed the player's tier already.
  for (const ActiveOffer& offer : GetActiveOffers()) {
    if (offer.Id->HasProduct(product)) FindOpened(*offer.Id.GetSettings())->WasBought = true;
  }
  const auto shop = BaseSettingsManager::Get<CoreShopSettingCollection>();
  if (product == shop->HotDealProduct) m_Data->HotDealEnd = {};
  m_Data->MarkAsDirty();
}

}  // namespace velmora
