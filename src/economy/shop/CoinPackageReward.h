#pragma once

#include "economy/CurrencyReward.h"
#include "economy/rewards/CurrencyValueDataReward.h"
#include "economy/rewards/ICheckedReward.h"

namespace velmora {

// The coins of a package: a share of what the smallest one gives at the player's level, so that all
// of them grow alike.
class CoinPackageReward final : public CurrencyValueDataReward, public IEvaluatedReward {
 public:
  explicit CoinPackageReward(std::int64_t percent) : m_Percent(percent) {}

  void Initialize(engine::Ref<IContext> context) override;
  void Evaluate() override;

 private:
  std::int64_t m_Percent;
  engine::Ref<ICurrencyConversionService> m_Converter;
};

class SerializedCoinPackageReward final : public engine::Object,
                                          public ISerializedReward,
                                          public ICheckedReward {
  ENGINE_TYPE(SerializedCoinPackageReward)
 public:
  std::shared_ptr<IReward> GetReward() const override {
    return engine::Make<CoinPackageReward>(m_Percent);
  }
  bool IsSound() const override { return m_Percent > 0; }

 private:
  std::int64_t m_Percent = 100;
};

}  // namespace velmora
