#include "meta/city/CityBlueprintPackInventoryService.h"

#include "framework/settings/SettingsManager.h"

namespace velmora {

void CityBlueprintPackInventoryService::Initialize(engine::Ref<IContext> context) {
  m_Packs = context->Settings().Get<CityBlueprintPackSettingsCollection>();
  m_UserData = context->UserData().Get<CityBlueprintUserData>();
}

void CityBlueprintPackInventoryService::AddPack(const PackSettingsId& packId, int count) {
  m_UserData->AddPack(packId, count);
  Messages().Publish(CityBlueprintChannelId::BLUEPRINT_PACKS_INVENTORY_COUNT_CHANGED,
                     GetAllPacksCount());
}

int CityBlueprintPackInventoryService::GetAllPacksCount() const {
  int count = 0;
  for (const BlueprintPack& pack : GetNonEmptyPacks()) count += pack.Count;
  return count;
}

std::vector<BlueprintPack> CityBlueprintPackInventoryService::GetNonEmptyPacks() const {
  std::vector<BlueprintPack> packs;
  for (const CityBlueprintPackSettings* settings : m_Packs->GetAll()) {
    const PackSettingsId id(settings->GetGuid());
    if (const int count = GetPackCount(id); count > 0) packs.push_back({id, count});
  }
  return packs;
}

}  // namespace velmora
