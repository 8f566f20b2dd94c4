#pragma once

#include "engine/object/Signal.h"
#include "framework/userdata/DataModuleLoader.h"

namespace velmora {

// What the player has bought and seen of the shop.
class ShopUserData final : public DataModule {
  ENGINE_TYPE(ShopUserData)
 public:
  bool IsPayer = false;
  bool SpecialOfferSeen = false;
  bool HotDealOfferSeen = false;

  // The player has paid. The first time, everybody who connected to `becamePayer` hears it, once.
  void SetPayingUser();
  engine::Signal<> becamePayer;
};

using ShopUserDataLoader = VersionedLoader<ShopUserData>;

}  // namespace velmora
