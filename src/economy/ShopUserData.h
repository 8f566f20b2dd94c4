#pragma once

#include "engine/object/Signal.h"
#include "framework/userdata/DataModuleLoader.h"

namespace velmora {

// Whether the shop's amounts, which grow with the level, are to be shown anew.
enum class ShopUpdateStatus { None = 0, UpdateReady = 1, UpdatePending = 2 };

// A purchase that the store was asked for, with what analytics want to know of it even if it comes
// through after a restart.
struct OngoingPurchase {
  std::string ProductId;
  std::string ImpressionId;
  std::string OfferId;
  std::string Placement;

  void DescribeTo(engine::Fields& fields);
};

// What the player has bought and seen of the shop.
class ShopUserData final : public DataModule {
  ENGINE_TYPE(ShopUserData)
 public:
  bool IsPayer = false;
  bool SpecialOfferSeen = false;
  bool HotDealOfferSeen = false;

  // See UserDataOngoingPurchaseStorage.
  std::vector<OngoingPurchase> OngoingPurchases;
  std::vector<std::string> GrantedTransactions;

  // The level that the shop's amounts were last worked out for; -1: never.
  int LastShopProductValuesUserLevel() const { return m_LastShopProductValuesUserLevel; }
  void SetLastShopProductValuesUserLevel(int level);
  velmora::ShopUpdateStatus ShopUpdateStatus() const { return m_ShopUpdateStatus; }
  void SetShopUpdateStatus(velmora::ShopUpdateStatus status);

  // The player has paid. The first time, everybody who connected to `becamePayer` hears it, once.
  void SetPayingUser();
  engine::Signal<> becamePayer;

 private:
  std::int32_t m_LastShopProductValuesUserLevel = -1;
  velmora::ShopUpdateStatus m_ShopUpdateStatus = velmora::ShopUpdateStatus::None;
};

using ShopUserDataLoader = VersionedLoader<ShopUserData>;

}  // namespace velmora
