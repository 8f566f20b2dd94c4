#pragma once

#include "economy/CurrencyReward.h"
#include "economy/rewards/CurrencyValueDataReward.h"
#include "economy/rewards/ICheckedReward.h"

namespace velmora {

// A reward whose amount depends on the player's level.
class EvaluedCurrencyReward final : public CurrencyValueDataReward, public IEvaluatedReward {
 public:
  explicit EvaluedCurrencyReward(CurrencyReward definition)
      : m_CurrencyReward(std::move(definition)) {}

  void Initialize(engine::Ref<IContext> context) override;
  void Evaluate() override { SetCurrencyValue(m_Converter->GetValue(m_CurrencyReward, -1)); }

 private:
  CurrencyReward m_CurrencyReward;
  engine::Ref<ICurrencyConversionService> m_Converter;
};

// Lets lists of rewards hold a CurrencyReward, whose fields it has.
class SerializedCurrencyReward final : public engine::Object,
                                       public ISerializedReward,
                                       public ICheckedReward {
  ENGINE_TYPE(SerializedCurrencyReward)
 public:
  std::shared_ptr<IReward> GetReward() const override {
    return engine::Make<EvaluedCurrencyReward>(m_CurrencyReward);
  }
  bool IsSound() const override { return m_CurrencyReward.Currency.IsValid(); }

 private:
  CurrencyReward m_CurrencyReward;
};

}  // namespace velmora
