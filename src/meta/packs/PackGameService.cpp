#include "meta/packs/PackGameService.h"

#include "economy/levels/LevelProgressService.h"
#include "framework/services/Locator.h"
#include "services/analytics/AnalyticsChannels.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

using Output = SlotChannelChannelId::Output;

void PackGameService::Setup(IContext& context, Parts parts) {
  m_Settings = parts.settings;
  m_Rarities = parts.rarities;
  m_UserData = parts.userData;
  m_Inventory = parts.inventory;
  m_LevelProgressService = context.Services().Get<LevelProgressService>();
  if (IsEnabled()) {
    Messages().Subscribe(Output::PAID_SPIN_STARTED, *this, &PackGameService::OnPaidSpin);
  }
}

void PackGameService::DeInitialize() {
  Messages().Unsubscribe(Output::PAID_SPIN_STARTED, *this, &PackGameService::OnPaidSpin);
}

int PackGameService::GetLevel() const { return m_LevelProgressService->GetLevel(); }

float PackGameService::GetPackDropChance(float betDelta) const {
  const engine::Vec2 chance = m_Settings->MinMaxDropChance;
  return engine::Lerp(chance.x, chance.y, std::clamp(betDelta, 0.f, 1.f));
}

PackChances PackGameService::GetPerPackDropChances(float betDelta, int betIndex) {
  PackChances chances;
  float sum = 0;
  for (const PackDropChance& each : m_Settings->PackDropChances) {
    // A negative index asks for the packs of any bet of that place.
    if (betDelta < each.MinBetDelta || (betIndex >= 0 && betIndex < each.MinBetIndex)) continue;
    const float way = 1 - each.MinBetDelta;
    const float t = way == 0 ? 0 : std::clamp((betDelta - each.MinBetDelta) / way, 0.f, 1.f);
    const float weight = engine::Lerp(each.MinMaxWeight.x, each.MinMaxWeight.y, t);
    if (weight <= 0) continue;
    chances.emplace_back(each.PackId, weight);
    sum += weight;
  }
  for (auto& [pack, chance] : chances) chance /= sum;
  return chances;
}

void PackGameService::OnPaidSpin(float betDelta, int betIndex) {
  if (!HasPackDropped() || IsComplete()) return;
  if (m_Random.Value() >= GetPackDropChance(betDelta)) return;
  DynamicRandomSelector<PackSettingsId> packs(m_Random.Next());
  for (const auto& [pack, chance] : GetPerPackDropChances(betDelta, betIndex)) {
    packs.Add(pack, chance);
  }
  if (!packs.HasItems()) return;
  const PackSettingsId pack = packs.Build().SelectRandomItem();
  m_Inventory->AddPack({pack, 1});
  engine::LogInfo("Adding pack: {}", pack.ToText());
  ReportDrop(pack);
  OnPackDroppedDuringSpin.Emit(pack);
}

void PackGameService::ReportDrop(const PackSettingsId& pack) const {
  std::array<int, PackRarities::kNames.size()> counts{};
  if (const auto rarity = m_Rarities->Find(pack)) counts[*rarity] = 1;
  Messages().Publish(AnalyticsChannels::ON_REWARDS_RECEIVED, {.CommonPack = counts[0],
                                                              .UncommonPack = counts[1],
                                                              .RarePack = counts[2],
                                                              .EpicPack = counts[3],
                                                              .LegendaryPack = counts[4],
                                                              .IsJigsawPuzzle = IsJigsawPuzzle()});
}

PackSettingsId PackGameService::GiveFirstPack(bool endsTutorials) {
  m_Inventory->AddPack({m_Settings->TutorialPack, 1});
  m_UserData->UnlockFeature();
  if (endsTutorials) m_UserData->MarkTutorialAsCompleted();
  return m_Settings->TutorialPack;
}

}  // namespace velmora
