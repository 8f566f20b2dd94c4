#pragma once

#include "economy/shop/IPurchaser.h"
#include "engine/text/Guid.h"

// What screens, purchases and analytics tell each other of products: see ChannelId.
namespace velmora {

// One showing of an offer, so that a purchase can be counted to it.
struct ImpressionId {
  engine::Guid Id;

  static ImpressionId New() { return {engine::Guid::Random()}; }
  std::string ToText() const { return Id.ToText(); }
  friend bool operator==(const ImpressionId&, const ImpressionId&) = default;
};

// An offer or a page of the shop has come into view.
struct OfferImpressionEventData {
  velmora::ImpressionId ImpressionId;
  std::string OfferId;
  std::string Placement;
  std::vector<ShopProductID> Products;
};

// The player wants to buy.
struct ProductPurchaseCommandData {
  ShopProductID Product;
  velmora::ImpressionId ImpressionId;
  std::string OfferId;
  std::string Placement;
};

// A purchase was delivered.
struct OfferPurchaseEventData {
  ProductPurchase PurchasedProduct;
  std::string ImpressionId;
  std::string OfferId;
  std::string Placement;
};

}  // namespace velmora
