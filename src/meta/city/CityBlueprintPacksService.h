#pragma once

#include "economy/rewards/RewardService.h"
#include "economy/shop/ShopCategoryHandle.h"
#include "meta/city/CityBlueprintsBuildingsService.h"
#include "meta/packs/PackGameService.h"

namespace velmora {

// What opened packs brought. It is booked already, screens only show it.
struct CityBlueprintPackOpenContext {
  std::vector<Pack> Packs;
  BlueprintPieces PreviousPieces{};  // that the player had before
  BlueprintPieces Pieces{};          // out of all packs together
};

// Packs of blueprints: drops them, opens them, sells them for pieces.
class CityBlueprintPacksService final : public PackGameService, public IShopCategoryLocker {
 public:
  void Initialize(engine::Ref<IContext> context) override;

  std::string_view GetPackGameName() const override { return "Blueprints"; }
  ShopCategoryLock GetShopCategoryLock() const override;

  const BlueprintPieces& GetContents(const PackSettingsId& packId) const {
    return m_CitySettings->Packs->GetChild(packId.GetID())->Pieces;
  }

  // All packs of that kind, or of every kind.
  CityBlueprintPackOpenContext OpenPacks(const PackSettingsId& packId);
  CityBlueprintPackOpenContext OpenAllPacks() { return Open(Inventory().GetNonEmptyPacks()); }

  bool CanBuyPack(const CityBlueprintShopProductSettings& product) const;
  // The price takes pieces that the next building costs.
  bool DelaysNextBuilding(const CityBlueprintShopProductSettings& product) const;
  // The pack lies in the stock then, and is returned only to be shown. Null when it can't be
  // bought.
  std::shared_ptr<ProcessedRewards> BuyPack(const CityBlueprintShopProductSettings& product);

 private:
  bool IsComplete() const override { return m_BuildingsService->IsCityComplete(); }
  bool IsJigsawPuzzle() const override { return false; }
  CityBlueprintPackOpenContext Open(std::vector<Pack> packs);

  engine::Ref<CityBlueprintSettings> m_CitySettings;
  engine::Ref<CityBlueprintUserData> m_CityUserData;
  engine::Ref<CityBlueprintsBuildingsService> m_BuildingsService;
  engine::Ref<RewardService> m_RewardService;
};

}  // namespace velmora
