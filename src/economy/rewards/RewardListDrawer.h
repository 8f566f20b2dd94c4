#pragma once

#include "economy/rewards/RewardService.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/scene/Template.h"

namespace velmora {

// Shows one reward: its picture, how many and what. Picture and text may be missing.
class BaseRewardPrefab : public engine::Component {
  ENGINE_TYPE(BaseRewardPrefab)
 public:
  virtual void SetReward(const IReward& reward);

 private:
  engine::Ref<engine::Image> m_Image;
  engine::Ref<engine::Label> m_Count;  // hidden for a single one
  engine::Ref<engine::Label> m_Text;
};

// A fixed place for rewards of one kind.
class TypedRewardWidget : public engine::Component {
 public:
  // False when the reward is of another kind.
  virtual bool TryShowReward(const IReward& reward) = 0;
};

// Shows a list of rewards: those that have a place of their own there, the others as copies of the
// prefab. Without any it hides its node.
class RewardListDrawer final : public engine::Component {
  ENGINE_TYPE(RewardListDrawer)
 public:
  void SetRewards(const ProcessedRewards& rewards);

 private:
  bool ShowInPlace(const IReward& reward);

  std::vector<engine::Ref<TypedRewardWidget>> m_TypedWidgets;
  std::shared_ptr<engine::Template> m_Prefab;  // with a BaseRewardPrefab on its top node
  std::vector<engine::Ref<engine::Node>> m_Copies;
};

}  // namespace velmora
