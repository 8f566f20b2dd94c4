#pragma once

#include "economy/rewards/CurrencyValueDataReward.h"
#include "economy/rewards/IPresentedReward.h"
#include "meta/gifts/PiggyBankService.h"

namespace velmora {

// The coins of the piggy bank. Claiming them empties it; then the player sees it burst.
class PiggyBankReward final : public CurrencyValueDataReward,
                              public IEvaluatedReward,
                              public IPresentedReward {
 public:
  explicit PiggyBankReward(ShopProductID product) : m_Product(std::move(product)) {}

  void Initialize(engine::Ref<IContext> context) override;
  void Evaluate() override { SetCurrencyValue(m_PiggyBank->Coins()); }
  void Claim() override;
  engine::Task<> Present(engine::Ref<IScreenHolder> holder) override;

 private:
  ShopProductID m_Product;
  engine::Ref<PiggyBankService> m_PiggyBank;
};

class SerializedPiggyBankReward final : public engine::Object, public ISerializedReward {
  ENGINE_TYPE(SerializedPiggyBankReward)
 public:
  std::shared_ptr<IReward> GetReward() const override {
    return engine::Make<PiggyBankReward>(m_Product);
  }

 private:
  ShopProductID m_Product;  // that has it
};

}  // namespace velmora
