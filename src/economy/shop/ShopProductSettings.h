#pragma once

#include "economy/CurrencyReward.h"
#include "economy/rewards/IReward.h"
#include "framework/core/LocalizedTermId.h"
#include "framework/settings/SettingsCollection.h"
#include "framework/settings/SettingsID.h"

namespace velmora {

// Something with a price that doesn't depend on the player's country.
class IUsdPriceProvider {
 public:
  virtual ~IUsdPriceProvider() = default;
  virtual double UsdPrice() const = 0;
};

// What the store sells for money.
class ShopProductSettings final : public SettingObject, public IUsdPriceProvider {
  ENGINE_TYPE(ShopProductSettings)
 public:
  double UsdPrice() const override { return m_UsdPrice; }

  std::string ProductId;  // as the store knows it
  LocalizedTermId Title;
  std::string Image;  // the name of a picture
  SerializedRewards Rewards;

 private:
  double m_UsdPrice = 0;
};

using ShopProductID = SettingsID<ShopProductSettings>;

class ShopProductSettingsCollection final : public SettingsCollectionOf<ShopProductSettings> {
  ENGINE_TYPE(ShopProductSettingsCollection)
 public:
  // Leaves out what can't be sold.
  void OnLoaded() override;

  const std::vector<ShopProductSettings*>& GetProducts() const { return m_Products; }
  // Null when the shop has no such product.
  ShopProductSettings* Find(const ShopProductID& id) const;
  ShopProductSettings* Find(std::string_view productId) const;

 private:
  std::vector<ShopProductSettings*> m_Products;
};

class CoreShopSettingCollection final : public SettingsCollection {
  ENGINE_TYPE(CoreShopSettingCollection)
 public:
  void OnLoaded() override;

  engine::Ref<ShopProductSettingsCollection> Products;
  CurrencyReward SmallestPackage;           // see CoinPackageReward
  std::vector<ShopProductID> CoinProducts;  // of the shop's page, the largest first
  std::vector<ShopProductID> InsufficientCoinsProducts;
  ShopProductID SpecialOfferProduct;
  ShopProductID HotDealProduct;

 private:
  void OnInitialize() override;
};

}  // namespace velmora
