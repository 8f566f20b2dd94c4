#include "economy/boosters/BoosterRewards.h"

#include "framework/services/Locator.h"

namespace velmora {

void BoosterReward::Initialize(engine::Ref<IContext> context) {
  m_BoosterService = context->Services().Get<BoosterService>();
}

ENGINE_DESCRIBE(BoosterSerializedReward) { fields.Add("BoosterPack", m_BoosterPack); }

ENGINE_DESCRIBE(BoosterRewardPrefab) {
  BaseRewardPrefab::DescribeTo(fields);
  fields.Add("Icons", m_Icons);
}

void BoosterRewardPrefab::SetReward(const IReward& reward) {
  BaseRewardPrefab::SetReward(reward);
  const auto* booster = dynamic_cast<const BoosterReward*>(&reward);
  for (const auto& icon : m_Icons) {
    const bool isIts = booster && icon->Type() == booster->GetBoosterTypeSettings().BoosterType;
    icon->GetNode().SetActive(isIts);
    if (isIts) icon->SetFromPack(booster->BoosterPack());
  }
}

ENGINE_DESCRIBE(BoosterTypedRewardWidget) {
  fields.Add("BoosterType", m_BoosterType);
  fields.Add("Icon", m_Icon);
}

bool BoosterTypedRewardWidget::TryShowReward(const IReward& reward) {
  const auto* booster = dynamic_cast<const BoosterReward*>(&reward);
  if (!booster || booster->GetBoosterTypeSettings().BoosterType != m_BoosterType) return false;
  m_Icon->SetFromPack(booster->BoosterPack());
  return true;
}

}  // namespace velmora
