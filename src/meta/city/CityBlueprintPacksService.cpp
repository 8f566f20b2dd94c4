#include "meta/city/CityBlueprintPacksService.h"

#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {

void CityBlueprintPacksService::Initialize(engine::Ref<IContext> context) {
  m_Packs = context->Settings().Get<CityBlueprintPackSettingsCollection>();
  m_UserData = context->UserData().Get<CityBlueprintUserData>();
  m_PackInventoryService = context->Services().Get<CityBlueprintPackInventoryService>();
}

CityBlueprintPackOpenContext CityBlueprintPacksService::OpenPacks(const PackSettingsId& packId) {
  return Open({{packId, m_PackInventoryService->GetPackCount(packId)}});
}

CityBlueprintPackOpenContext CityBlueprintPacksService::OpenAllPacks() {
  return Open(m_PackInventoryService->GetNonEmptyPacks());
}

CityBlueprintPackOpenContext CityBlueprintPacksService::Open(std::vector<BlueprintPack> packs) {
  CityBlueprintPackOpenContext opened{.PreviousPieces = m_UserData->Pieces};
  for (const BlueprintPack& pack : packs) {
    const CityBlueprintPackSettings& settings = *m_Packs->GetChild(pack.SettingsId.GetID());
    for (size_t rarity = 0; rarity < opened.Pieces.size(); ++rarity) {
      opened.Pieces[rarity] += settings.Pieces[rarity] * pack.Count;
    }
  }
  m_UserData->Pieces = AddPieces(m_UserData->Pieces, opened.Pieces);
  for (const BlueprintPack& pack : packs) {
    m_PackInventoryService->ConsumePack(pack.SettingsId, pack.Count);
  }
  opened.Packs = std::move(packs);
  return opened;
}

}  // namespace velmora
