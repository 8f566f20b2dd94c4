#pragma once

#include "economy/levels/PlayerBetsUnlockService.h"
#include "economy/rewards/CurrencyValueDataReward.h"

namespace velmora {

// Coins for so many spins at the bet that the game suggests, so that a gift lasts as long at every
// level.
class SuggestedBetsReward final : public CurrencyValueDataReward, public IEvaluatedReward {
 public:
  explicit SuggestedBetsReward(std::int64_t bets) : m_Bets(bets) {}

  void Initialize(engine::Ref<IContext> context) override;
  void Evaluate() override;

 private:
  std::int64_t m_Bets;
  engine::Ref<PlayerBetsUnlockService> m_BetsUnlockService;
};

class SerializedSuggestedBetsReward final : public engine::Object, public ISerializedReward {
  ENGINE_TYPE(SerializedSuggestedBetsReward)
 public:
  std::shared_ptr<IReward> GetReward() const override {
    return engine::Make<SuggestedBetsReward>(m_Bets);
  }

 private:
  std::int64_t m_Bets = 0;
};

}  // namespace velmora
