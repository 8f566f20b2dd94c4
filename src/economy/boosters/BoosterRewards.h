#pragma once

#include "economy/boosters/BoosterWidgets.h"
#include "economy/rewards/ICheckedReward.h"
#include "economy/rewards/RewardListDrawer.h"

namespace velmora {

// A booster, as a reward.
class BoosterReward final : public engine::Object,
                            public IReward,
                            public IClaimableReward,
                            public IInitializeWithContext<IContext> {
 public:
  explicit BoosterReward(velmora::BoosterPack pack) : m_BoosterPack(std::move(pack)) {}
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  const velmora::BoosterPack& BoosterPack() const { return m_BoosterPack; }
  const BoosterTypeSettings& GetBoosterTypeSettings() const {
    return *m_BoosterPack.BoosterTypeID.operator->();
  }

  std::string Image() const override { return GetBoosterTypeSettings().Icon; }
  std::int64_t Count() const override { return 1; }
  std::string Text() const override {
    return GetBoosterTypeSettings().BonusTypeTerm.GetTranslation();
  }
  void Claim() override { m_BoosterService->ActivateBooster(m_BoosterPack); }

 private:
  velmora::BoosterPack m_BoosterPack;
  engine::Ref<BoosterService> m_BoosterService;
};

class BoosterSerializedReward final : public engine::Object,
                                      public ISerializedReward,
                                      public ICheckedReward {
  ENGINE_TYPE(BoosterSerializedReward)
 public:
  std::shared_ptr<IReward> GetReward() const override {
    return engine::Make<BoosterReward>(m_BoosterPack);
  }
  bool IsSound() const override { return m_BoosterPack.BoosterTypeID.IsValid(); }

 private:
  BoosterPack m_BoosterPack;
};

// Shows any reward, and of a booster also what it adds and for how long.
class BoosterRewardPrefab final : public BaseRewardPrefab {
  ENGINE_TYPE(BoosterRewardPrefab)
 public:
  void SetReward(const IReward& reward) override;

 private:
  std::vector<engine::Ref<BoosterIcon>> m_Icons;
};

// The place of one type of booster.
class BoosterTypedRewardWidget final : public TypedRewardWidget {
  ENGINE_TYPE(BoosterTypedRewardWidget)
 public:
  bool TryShowReward(const IReward& reward) override;

 private:
  BoosterType m_BoosterType = BoosterType::Coins;
  engine::Ref<BoosterIcon> m_Icon;
};

}  // namespace velmora
