#pragma once

#include "economy/segmentation/PayerTierSettings.h"
#include "economy/shop/ShopProductSettings.h"
#include "engine/time/TimeSpan.h"
#include "framework/core/SerializedCondition.h"

namespace velmora {

// What players of a tier are offered in place of the offer's own product.
struct PayerTierProduct {
  PayerTierID Tier;
  ShopProductID Product;

  void DescribeTo(engine::Fields& fields);
};

// A product that is offered for a while from a level on.
class OfferSettings final : public SettingObject {
  ENGINE_TYPE(OfferSettings)
 public:
  const ShopProductID& GetProduct(const PayerTierID& tier) const;
  bool HasProduct(const ShopProductID& product) const;  // of any tier

  std::int32_t Level = 0;
  std::shared_ptr<SerializedCondition> Condition;  // what it waits for besides; may be missing
  engine::TimeSpan Duration;
  ShopProductID Product;
  std::vector<PayerTierProduct> PayerTierProducts;
};

using OfferID = SettingsID<OfferSettings>;

class OffersSettingsCollection final : public SettingsCollectionOf<OfferSettings> {
  ENGINE_TYPE(OffersSettingsCollection)
 public:
  // Leaves out offers of what is not sold.
  void OnLoaded() override;
  const std::vector<OfferSettings*>& GetOffers() const { return m_Offers; }

  bool Enabled = false;

 private:
  std::vector<OfferSettings*> m_Offers;
};

}  // namespace velmora
