#include "meta/city/CityBlueprintSettings.h"

#include <cmath>

#include "engine/log/Log.h"

namespace velmora {
namespace {

constexpr std::size_t kRooms = 3;  // that the screen of a house shows

}  // namespace

ENGINE_DESCRIBE(CityBlueprintsBuildingSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("CodeName", CodeName);
  fields.Add("Rooms", Rooms);
  fields.Add("LevelPrice", LevelPrice);
  fields.Add("Income", Income);
}

ENGINE_DESCRIBE(CityBlueprintsBuildingSettingsCollection) {
  SettingsCollectionOf::DescribeTo(fields);
  fields.Add("TutorialBuildingId", TutorialBuildingId);
  fields.Add("PriceOfLevels", PriceOfLevels);
}

BlueprintPieces CityBlueprintsBuildingSettingsCollection::GetPrice(
    const CityBlueprintsBuildingSettings& building, int level) const {
  const float part = PriceOfLevels.at(level - 1);
  BlueprintPieces price{};
  std::ranges::transform(building.LevelPrice, price.begin(), [part](int pieces) {
    return static_cast<int>(std::lround(static_cast<float>(pieces) * part));
  });
  return price;
}

ENGINE_DESCRIBE(CityBlueprintPackSettings) {
  PackSettings::DescribeTo(fields);
  fields.Add("Rarity", Rarity);
  fields.Add("Pieces", Pieces);
}

ENGINE_DESCRIBE(CityBlueprintPackSettingsCollection) {
  SettingsCollectionOf::DescribeTo(fields);
  PackRarities::DescribeTo(fields);
}

std::vector<PackSettingsId> CityBlueprintPackSettingsCollection::AllPacks() const {
  std::vector<PackSettingsId> packs;
  for (CityBlueprintPackSettings* pack : GetAll()) packs.emplace_back(*pack);
  return packs;
}

ENGINE_DESCRIBE(CityBlueprintShopProductSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("Pack", Pack);
  fields.Add("Price", Price);
}

ENGINE_DESCRIBE(CityBlueprintShopSettings) {
  SettingsCollectionOf::DescribeTo(fields);
  fields.Add("AdSagaRewards", AdSagaRewards);
}

ENGINE_DESCRIBE(CityBlueprintSettings) {
  SettingsCollection::DescribeTo(fields);
  PackGameSettings::DescribeTo(fields);
  fields.Add("IncomePerDay", IncomePerDay);
  fields.Add("TillSize", TillSize);
}

void CityBlueprintSettings::OnInitialize() {
  Buildings = ConstructSettings<CityBlueprintsBuildingSettingsCollection>("Buildings");
  Packs = ConstructSettings<CityBlueprintPackSettingsCollection>("Packs");
  Shop = ConstructSettings<CityBlueprintShopSettings>("Shop");
}

void CityBlueprintSettings::OnLoaded() {
  SettingsCollection::OnLoaded();
  Check(Path());
  if (!Enabled) return;
  if (const auto fault = FindFault()) {
    engine::LogError("There is no city to build: {}", *fault);
    Enabled = false;
  }
}

std::optional<std::string> CityBlueprintSettings::FindFault() const {
  const auto& parts = Buildings->PriceOfLevels;
  if (parts.empty()) return Buildings->Path() + " has no PriceOfLevels";
  if (std::ranges::min(parts) < 0) return Buildings->Path() + ", PriceOfLevels: one is below 0";
  BlueprintPieces brought{};
  for (const CityBlueprintPackSettings* pack : Packs->GetAll()) {
    brought = AddPieces(brought, pack->Pieces);
  }
  for (const CityBlueprintsBuildingSettings* building : Buildings->GetAll()) {
    if (building->Rooms.size() != kRooms) return building->Path() + ", Rooms: not three";
    for (size_t rarity = 0; rarity < brought.size(); ++rarity) {
      if (building->LevelPrice[rarity] > 0 && brought[rarity] == 0) {
        return fmt::format("{} costs {} pieces, which no pack brings", building->Path(),
                           engine::EnumName(static_cast<BlueprintRarity>(rarity)));
      }
    }
  }
  const auto* tutorialBuilding = Buildings->GetChild(Buildings->TutorialBuildingId.GetID());
  if (!tutorialBuilding) return Buildings->Path() + " has no tutorial building";
  const auto* tutorialPack = Packs->GetChild(TutorialPack.GetID());
  if (!tutorialPack) return Path() + " has no tutorial pack";
  const BlueprintPieces price = Buildings->GetPrice(*tutorialBuilding, 1);
  if (!HasPieces(tutorialPack->Pieces, price)) {
    return fmt::format("{} brings less than {} costs", tutorialPack->Path(),
                       tutorialBuilding->Path());
  }
  return FindShopFault();
}

std::optional<std::string> CityBlueprintSettings::FindShopFault() const {
  if (Shop->AdSagaRewards.size() != kAdSagaPacks) {
    return fmt::format("{}, AdSagaRewards: {} rungs, and the shop shows {}", Shop->Path(),
                       Shop->AdSagaRewards.size(), kAdSagaPacks);
  }
  const std::vector<PackSettingsId> packs = Packs->AllPacks();
  const auto isPack = [&packs](const PackSettingsId& pack) {
    return std::ranges::find(packs, pack) != packs.end();
  };
  for (const AdSagaPackSettings& rung : Shop->AdSagaRewards) {
    if (!isPack(rung.SettingsId)) return Shop->Path() + ", AdSagaRewards: one names no pack";
  }
  for (const CityBlueprintShopProductSettings* product : Shop->GetAll()) {
    if (!isPack(product->Pack)) return product->Path() + " names no pack";
  }
  return std::nullopt;
}

}  // namespace velmora
