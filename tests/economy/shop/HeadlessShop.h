#pragma once

#include <gtest/gtest.h>

#include "economy/shop/StoreBooks.h"
#include "engine/task/ThreadPool.h"
#include "framework/userdata/UserDataLocalModulesStorage.h"
#include "slots/runtime/HeadlessSlot.h"
#include "TestFolder.h"

namespace velmora {

// One run of the game, without a screen, by the player whose data lies in the data folder.
class HeadlessShop {
 public:
  HeadlessShop() { Pass(0.1); }
  ~HeadlessShop() { FinishSaving(); }

  void Pass(double seconds) {
    for (int i = 0; i < 10; ++i) {
      engine::Frames().Step(seconds / 10);
      game.events->OnUpdate();
    }
  }
  PurchaseStatus Buy(const char* product = "coins_199") {
    const auto buying = purchases.Buy({.Product = *Find(product)});
    for (int frame = 0; frame < 10 && !buying.IsFinished(); ++frame) Pass(0);
    for (int second = 0; second < 35 && !buying.IsFinished(); ++second) Pass(1);
    EXPECT_TRUE(buying.IsFinished());
    return buying.Result().Status;
  }
  void FinishSaving() {
    for (int i = 0; i < 3; ++i) {  // what is copied may be followed by more
      engine::FinishPoolWork();
      Pass(0);
    }
  }
  int Deliver() { return static_cast<int>(purchases.DeliverOutstandingPurchases().size()); }
  std::int64_t PackageOf(const char* product) {
    return game.Get<RewardService>().ProcessRewards(Find(product)->Rewards)->Rewards()[0]->Count();
  }

  std::shared_ptr<UserDataLocalModulesStorage> storage =
      engine::Make<UserDataLocalModulesStorage>();
  HeadlessGame game{"", engine::Ref<IUserDataStorage>(storage)};
  PurchaseProcessor& purchases = game.Get<PurchaseProcessor>();

 private:
  static ShopProductSettings* Find(const char* product) {
    return BaseSettingsManager::Get<ShopProductSettingsCollection>()->Find(product);
  }
};

}  // namespace velmora
