#include "economy/shop/ShopProductSettings.h"

#include "economy/rewards/ICheckedReward.h"
#include "engine/log/Log.h"

namespace velmora {
namespace {

const char* FindFault(const ShopProductSettings& product) {
  if (product.ProductId.empty()) return "ProductId: is missing";
  if (!(product.UsdPrice() > 0)) return "UsdPrice: is missing";
  const auto& rewards = product.Rewards.m_Rewards;
  if (rewards.empty()) return "Rewards: are missing";
  const auto canBeGiven = [](const std::shared_ptr<ISerializedReward>& reward) {
    const auto* const checked = dynamic_cast<const ICheckedReward*>(reward.get());
    return reward && (!checked || checked->IsSound());
  };
  return std::ranges::all_of(rewards, canBeGiven) ? nullptr : "Rewards: one can't be given";
}

}  // namespace

ENGINE_DESCRIBE(ShopProductSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("ProductId", ProductId);
  fields.Add("UsdPrice", m_UsdPrice);
  fields.Add("Title", Title);
  fields.Add("Image", Image);
  fields.Add("Rewards", Rewards);
}

ENGINE_DESCRIBE(ShopProductSettingsCollection) { BaseSettingsCollection::DescribeTo(fields); }

void ShopProductSettingsCollection::OnLoaded() {
  SettingsCollectionOf::OnLoaded();
  m_Products.clear();
  for (ShopProductSettings* product : GetAll()) {
    const char* fault = FindFault(*product);
    if (!fault && Find(product->ProductId)) fault = "ProductId: another product has it";
    if (fault) {
      engine::LogError("{}, {}; it is not sold", product->Path(), fault);
    } else {
      m_Products.push_back(product);
    }
  }
}

ShopProductSettings* ShopProductSettingsCollection::Find(const ShopProductID& id) const {
  const auto found = std::ranges::find(m_Products, id.GetID(), &ShopProductSettings::GetGuid);
  return found == m_Products.end() ? nullptr : *found;
}

ShopProductSettings* ShopProductSettingsCollection::Find(std::string_view productId) const {
  const auto found = std::ranges::find(m_Products, productId, &ShopProductSettings::ProductId);
  return found == m_Products.end() ? nullptr : *found;
}

ENGINE_DESCRIBE(CoreShopSettingCollection) {
  SettingsCollection::DescribeTo(fields);
  fields.Add("SmallestPackage", SmallestPackage);
  fields.Add("CoinProducts", CoinProducts);
  fields.Add("InsufficientCoinsProducts", InsufficientCoinsProducts);
  fields.Add("SpecialOfferProduct", SpecialOfferProduct);
  fields.Add("HotDealProduct", HotDealProduct);
}

void CoreShopSettingCollection::OnInitialize() {
  Products = ConstructSettings<ShopProductSettingsCollection>("Products");
}

// Whoever shows one of these finds it.
void CoreShopSettingCollection::OnLoaded() {
  SettingsCollection::OnLoaded();
  const auto check = [this](const char* field, const ShopProductID& id) {
    if (Products->Find(id)) return false;
    engine::LogError("{}, {}: {} names no product", Path(), field, id.GetID().ToShortText());
    return true;
  };
  std::erase_if(CoinProducts, [&](const auto& id) { return check("CoinProducts", id); });
  std::erase_if(InsufficientCoinsProducts,
                [&](const auto& id) { return check("InsufficientCoinsProducts", id); });
  if (check("SpecialOfferProduct", SpecialOfferProduct)) SpecialOfferProduct = {};
  if (check("HotDealProduct", HotDealProduct)) HotDealProduct = {};
}

}  // namespace velmora
