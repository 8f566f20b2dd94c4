#pragma once

#include "economy/rewards/RewardService.h"
#include "economy/shop/ProductPurchaseMessages.h"
#include "economy/shop/UserDataOngoingPurchaseStorage.h"

namespace velmora {

// Delivers what the store has sold, each transaction once: the rewards and the note that they were
// given are saved together, and only when that save can't get lost is the store told to close the
// transaction. Until then the store brings it again at each start.
class PurchaseProcessor final : public engine::Object,
                                public IInitializeWithContext<IContext>,
                                public IUpdateable {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  void OnUpdate() override;

  bool IsPayingUser() const { return m_ShopUserData->IsPayer; }

  // Asks the store, and delivers at once what it sells.
  struct Result {
    PurchaseStatus Status = PurchaseStatus::Failed;
    std::shared_ptr<ProcessedRewards> Rewards;  // what was delivered
  };
  engine::Task<Result> Buy(ProductPurchaseCommandData data);

  // The rewards of all that the store has sold at another time.
  bool HasOutstandingPurchases() const;
  std::vector<std::shared_ptr<ProcessedRewards>> DeliverOutstandingPurchases();

 private:
  // Null when that transaction was delivered before.
  std::shared_ptr<ProcessedRewards> Deliver(const ProductPurchase& purchase);
  void Tell(const ProductPurchase& purchase, const ProcessedRewards& rewards);
  engine::Task<> CloseGranted();

  engine::Ref<IPurchaser> m_Purchaser;
  engine::Ref<RewardService> m_RewardService;
  engine::Ref<ShopUserData> m_ShopUserData;
  UserDataOngoingPurchaseStorage m_Storage;
  std::vector<std::string> m_Open;  // granted, and the store still has them open
  std::optional<int64_t> m_Save;    // that holds them all
  double m_NextSave = 0;
  engine::Task<> m_Closing;
};

}  // namespace velmora
