#pragma once

#include "economy/shop/ShopProductSettings.h"
#include "engine/time/TimeSpan.h"

namespace velmora {

struct PiggyBankSize {
  std::int64_t Percent = 100;  // that it holds, of the shop's smallest package
  ShopProductID Product;

  void DescribeTo(engine::Fields& fields);
};

// A pig of glass that fills while the player spins, and is broken for money.
class PiggyBankSettings final : public SettingObject {
  ENGINE_TYPE(PiggyBankSettings)
 public:
  void OnLoaded() override;

  bool OpenWhenFull = true;  // it shows by itself then, once
  std::int32_t SpinsToFull = 1000;
  std::vector<PiggyBankSize> Sizes;  // a purchase brings the next; none: there is no pig
  engine::TimeSpan ShrinkTime;       // without a purchase, it goes back a size
  std::int32_t PigsForAd = 1;        // the first ones, when they are full
};

}  // namespace velmora
