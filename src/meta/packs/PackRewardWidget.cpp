#include "meta/packs/PackRewardWidget.h"

#include "meta/packs/PackReward.h"

namespace velmora {

ENGINE_DESCRIBE(PackRewardWidget) {
  fields.Add("Image", m_Image);
  fields.Add("Name", m_Name);
  fields.Add("Count", m_Count);
}

bool PackRewardWidget::TryShowReward(const IReward& reward) {
  if (!dynamic_cast<const PackReward*>(&reward)) return false;
  m_Image->SetSprite(reward.Image());
  m_Name->SetText(reward.Text());
  m_Count->SetText(fmt::format("×{}", reward.Count()));
  m_Count->GetNode().SetActive(reward.Count() > 1);
  return true;
}

}  // namespace velmora
