#pragma once

#include "economy/CurrencyInventoryService.h"
#include "economy/rewards/IReward.h"

namespace velmora {

// An amount of a currency.
class CurrencyValueDataReward : public engine::Object,
                                public IReward,
                                public IClaimableReward,
                                public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  const CurrencyValue& Currency() const { return m_Currency; }
  void SetCurrencyValue(const CurrencyValue& value) { m_Currency = value; }

  std::string Image() const override { return m_Currency.Currency->Icon; }
  std::int64_t Count() const override { return m_Currency.Value; }
  std::string Text() const override { return m_Currency.ToText(); }
  // The player sees coins come: who shows them lets the displays catch up.
  void Claim() override { m_Inventory->Add(m_Currency, m_Currency.Currency == m_CoinID); }

 private:
  CurrencyValue m_Currency;
  engine::Ref<CurrencyInventoryService> m_Inventory;
  SettingsID<CurrencySettings> m_CoinID;
};

}  // namespace velmora
