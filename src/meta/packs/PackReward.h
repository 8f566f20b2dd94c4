#pragma once

#include "economy/rewards/ICheckedReward.h"
#include "economy/rewards/RewardService.h"
#include "meta/packs/Pack.h"

namespace velmora {

class PackGameService;

// Packs that go into the stock of their game.
class PackReward final : public engine::Object,
                         public IReward,
                         public IClaimableReward,
                         public IInitializeWithContext<IContext> {
 public:
  explicit PackReward(Pack pack) : m_Pack(std::move(pack)) {}

  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  std::string Image() const override { return m_Pack.SettingsId->Image; }
  std::int64_t Count() const override { return m_Pack.Count; }
  std::string Text() const override { return m_Pack.SettingsId->Name.GetTranslation(); }
  bool IsNeeded() const override;
  void Claim() override;

 private:
  Pack m_Pack;
  engine::Ref<PackGameService> m_Game;
};

class SerializedPackReward final : public engine::Object,
                                   public ISerializedReward,
                                   public ICheckedReward {
  ENGINE_TYPE(SerializedPackReward)
 public:
  explicit SerializedPackReward(Pack pack = {{}, 1}) : m_Pack(std::move(pack)) {}
  std::shared_ptr<IReward> GetReward() const override { return engine::Make<PackReward>(m_Pack); }
  bool IsSound() const override { return m_Pack.SettingsId.IsValid() && m_Pack.Count > 0; }

 private:
  Pack m_Pack;
};

// Puts them into the stock, and returns them to be shown.
std::shared_ptr<ProcessedRewards> ClaimPack(const RewardService& rewards, const Pack& pack);

}  // namespace velmora
