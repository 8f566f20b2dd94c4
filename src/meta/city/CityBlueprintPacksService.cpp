#include "meta/city/CityBlueprintPacksService.h"

#include "framework/services/Locator.h"
#include "meta/city/CityBlueprintPackInventoryService.h"
#include "meta/packs/PackReward.h"
#include "services/analytics/AnalyticsChannels.h"

namespace velmora {

void CityBlueprintPacksService::Initialize(engine::Ref<IContext> context) {
  m_CitySettings = context->Settings().Get<CityBlueprintSettings>();
  m_CityUserData = context->UserData().Get<CityBlueprintUserData>();
  m_BuildingsService = context->Services().Get<CityBlueprintsBuildingsService>();
  m_RewardService = context->Services().Get<RewardService>();
  Setup(*context, {.settings = m_CitySettings.Get(),
                   .rarities = m_CitySettings->Packs.Get(),
                   .userData = m_CityUserData,
                   .inventory = context->Services().Get<CityBlueprintPackInventoryService>()});
}

ShopCategoryLock CityBlueprintPacksService::GetShopCategoryLock() const {
  return {.category = ShopCategory::CityBlueprintPacks,
          .isEnabled = IsEnabled() && !IsComplete(),
          .isLocked = !HasPackDropped(),
          .requiredLevel = IsRequiredLevelReached() ? 0 : GetRequiredLevel()};
}

CityBlueprintPackOpenContext CityBlueprintPacksService::OpenPacks(const PackSettingsId& packId) {
  const int count = Inventory().GetPackCount(packId);
  return count > 0 ? Open({{packId, count}}) : CityBlueprintPackOpenContext();
}

CityBlueprintPackOpenContext CityBlueprintPacksService::Open(std::vector<Pack> packs) {
  CityBlueprintPackOpenContext opened{.PreviousPieces = m_CityUserData->Pieces};
  for (const Pack& pack : packs) {
    const BlueprintPieces& pieces = GetContents(pack.SettingsId);
    for (size_t rarity = 0; rarity < pieces.size(); ++rarity) {
      opened.Pieces[rarity] += pieces[rarity] * pack.Count;
    }
  }
  m_CityUserData->Pieces = AddPieces(m_CityUserData->Pieces, opened.Pieces);
  Inventory().ConsumePacks(packs);
  opened.Packs = std::move(packs);
  return opened;
}

bool CityBlueprintPacksService::CanBuyPack(const CityBlueprintShopProductSettings& product) const {
  return m_BuildingsService->IsTutorialBuildingBuilt() && !IsComplete() &&
         HasPieces(m_CityUserData->Pieces, product.Price);
}

bool CityBlueprintPacksService::DelaysNextBuilding(
    const CityBlueprintShopProductSettings& product) const {
  const auto* next = m_BuildingsService->GetNextBuilding();
  if (!next) return false;
  const BlueprintPieces price = m_BuildingsService->GetPrice(*next);
  const BlueprintPieces& pieces = m_CityUserData->Pieces;
  return GetMissingPieces(pieces, AddPieces(price, product.Price)) !=
         GetMissingPieces(pieces, price);
}

std::shared_ptr<ProcessedRewards> CityBlueprintPacksService::BuyPack(
    const CityBlueprintShopProductSettings& product) {
  if (!CanBuyPack(product)) return nullptr;
  m_CityUserData->TakePieces(product.Price);
  const auto bought = ClaimPack(*m_RewardService, {product.Pack, 1});
  Messages().Publish(AnalyticsChannels::ON_TRANSACTION_COMPLETED,
                     {.Source = "pack_shop_" + m_CitySettings->Packs->GetRarityName(product.Pack),
                      .CurrencyType = AnalyticsCurrencyType::Blueprints,
                      .Value = CountPieces(product.Price)});
  return bought;
}

}  // namespace velmora
