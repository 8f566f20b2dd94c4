#include "economy/offers/OfferSettings.h"

#include <algorithm>

#include "engine/log/Log.h"

namespace velmora {

void PayerTierProduct::DescribeTo(engine::Fields& fields) {
  fields.Add("Tier", Tier);
  fields.Add("Product", Product);
}

ENGINE_DESCRIBE(OfferSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("Level", Level);
  fields.Add("Condition", Condition);
  fields.Add("Duration", Duration);
  fields.Add("Product", Product);
  fields.Add("PayerTierProducts", PayerTierProducts);
}

const ShopProductID& OfferSettings::GetProduct(const PayerTierID& tier) const {
  const auto found = std::ranges::find(PayerTierProducts, tier, &PayerTierProduct::Tier);
  return found == PayerTierProducts.end() ? Product : found->Product;
}

bool OfferSettings::HasProduct(const ShopProductID& product) const {
  return Product == product ||
         std::ranges::count(PayerTierProducts, product, &PayerTierProduct::Product) > 0;
}

ENGINE_DESCRIBE(OffersSettingsCollection) {
  BaseSettingsCollection::DescribeTo(fields);
  fields.Add("Enabled", Enabled);
}

void OffersSettingsCollection::OnLoaded() {
  SettingsCollectionOf::OnLoaded();
  const auto products = BaseSettingsManager::Get<ShopProductSettingsCollection>();
  const auto isSold = [&](const ShopProductID& id) { return products->Find(id) != nullptr; };
  m_Offers.clear();
  for (OfferSettings* offer : GetAll()) {
    const bool isWhole =
        isSold(offer->Product) &&
        std::ranges::all_of(offer->PayerTierProducts, isSold, &PayerTierProduct::Product);
    if (isWhole) {
      m_Offers.push_back(offer);
    } else {
      engine::LogError("{}, Product: is not sold; there is no such offer", offer->Path());
    }
  }
}

}  // namespace velmora
