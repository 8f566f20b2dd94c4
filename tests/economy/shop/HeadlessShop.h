#pragma once

#include <gtest/gtest.h>

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/data/Variant.h"
#include "engine/task/ThreadPool.h"
#include "framework/userdata/UserDataLocalModulesStorage.h"
#include "slots/runtime/HeadlessSlot.h"
#include "TestFolder.h"

namespace velmora {

// The books of the store's stand-in.
inline std::filesystem::path StoreBooks() { return engine::DataFolder() / "Platform/Store.json"; }
inline engine::Variant ReadStoreBooks() {
  return engine::FromJson<engine::Variant>(engine::ReadText(StoreBooks()), "books");
}
// How it answers next; nobody has to confirm.
inline void WriteStoreBooks(std::string_view next) {
  engine::WriteFile(StoreBooks(), fmt::format(R"({{"AsksNobody": true, "Next": [{}]}})", next));
}
inline std::size_t CountOpenSales() {
  const engine::Variant books = ReadStoreBooks();
  const auto* sales = books["Sales"].If<engine::Variant::List>();
  return sales ? sales->size() : 0;
}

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
