/*
 * Rebuilds a list of rewards from scratch on each call of SetRewards. Old copies are destroyed and
 * fixed places switched off, then each reward takes the first free fixed place that accepts it, or
 * else a new copy of the prefab.
 */
#include "economy/rewards/RewardListDrawer.h"

#include "engine/text/Format.h"

namespace velmora {

ENGINE_DESCRIBE(BaseRewardPrefab) {
  fields.Add("Image", m_Image);
  fields.Add("Count", m_Count);
  fields.Add("Text", m_Text);
}

void BaseRewardPrefab::SetReward(const IReward& reward) {
  if (m_Image) m_Image->SetSprite(reward.Image());
  m_Count->GetNode().SetActive(reward.Count() > 1);
  m_Count->SetText(engine::FormatNumber(reward.Count(), "N0"));
  if (m_Text) m_Text->SetText(reward.Text());
}

ENGINE_DESCRIBE(RewardListDrawer) {
  fields.Add("TypedWidgets", m_TypedWidgets);
  fields.Add("Prefab", m_Prefab);
}

void RewardListDrawer::SetRewards(const ProcessedRewards& rewards) {
  for (const auto& copy : std::exchange(m_Copies, {})) {
    if (copy) copy->Destroy();
  }
  for (const auto& widget : m_TypedWidgets) widget->GetNode().SetActive(false);
  for (const auto& reward : rewards.Rewards()) {
    if (ShowInPlace(*reward) || !m_Prefab) continue;
    engine::Node& copy = engine::Instantiate(*m_Prefab, GetNode());
    copy.Find<BaseRewardPrefab>()->SetReward(*reward);
    m_Copies.emplace_back(copy);
  }
  GetNode().SetActive(!rewards.Rewards().empty());
}

bool RewardListDrawer::ShowInPlace(const IReward& reward) {
  for (const auto& widget : m_TypedWidgets) {
    // An active node means that the place is taken. So two rewards of one kind never share a
    // widget: the second tries the next one and may end up as a copy.
    if (widget->GetNode().IsActive() || !widget->TryShowReward(reward)) continue;
    widget->GetNode().SetActive(true);
    return true;
  }
  return false;
}

}  // namespace velmora
