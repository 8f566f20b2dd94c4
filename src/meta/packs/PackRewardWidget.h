#pragma once

#include "economy/rewards/RewardListDrawer.h"

namespace velmora {

// The place of packs among rewards: large enough to tell them apart.
class PackRewardWidget final : public TypedRewardWidget {
  ENGINE_TYPE(PackRewardWidget)
 public:
  bool TryShowReward(const IReward& reward) override;

 private:
  engine::Ref<engine::Image> m_Image;
  engine::Ref<engine::Label> m_Name;
  engine::Ref<engine::Label> m_Count;  // hidden for a single one
};

}  // namespace velmora
