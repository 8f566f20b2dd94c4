#include "meta/packs/PackReward.h"

#include "framework/services/Locator.h"
#include "meta/packs/PackGameService.h"

namespace velmora {

void PackReward::Initialize(engine::Ref<IContext> context) {
  for (const auto& game : context->Services().GetAll<PackGameService>()) {
    if (game->Inventory().Knows(m_Pack.SettingsId)) m_Game = game;
  }
}

bool PackReward::IsNeeded() const { return !m_Game || !m_Game->IsComplete(); }

void PackReward::Claim() { m_Game->Inventory().AddPack(m_Pack); }

ENGINE_DESCRIBE(SerializedPackReward) {
  fields.Add("Pack", m_Pack.SettingsId);
  fields.Add("Count", m_Pack.Count);
}

std::shared_ptr<ProcessedRewards> ClaimPack(const RewardService& rewards, const Pack& pack) {
  const auto claimed = rewards.ProcessRewards({{engine::Make<SerializedPackReward>(pack)}});
  claimed->ClaimAll();
  return claimed;
}

}  // namespace velmora
