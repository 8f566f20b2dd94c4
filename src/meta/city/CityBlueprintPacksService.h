#pragma once

#include "meta/city/CityBlueprintPackInventoryService.h"

namespace velmora {

// What opened packs brought. It is booked already, screens only show it.
struct CityBlueprintPackOpenContext {
  std::vector<BlueprintPack> Packs;
  BlueprintPieces PreviousPieces{};  // that the player had before
  BlueprintPieces Pieces{};          // out of all packs together
};

// Opens packs of blueprints.
class CityBlueprintPacksService final : public engine::Object,
                                        public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  // All packs of that kind, or of every kind.
  CityBlueprintPackOpenContext OpenPacks(const PackSettingsId& packId);
  CityBlueprintPackOpenContext OpenAllPacks();

 private:
  CityBlueprintPackOpenContext Open(std::vector<BlueprintPack> packs);

  engine::Ref<CityBlueprintPackSettingsCollection> m_Packs;
  engine::Ref<CityBlueprintUserData> m_UserData;
  engine::Ref<CityBlueprintPackInventoryService> m_PackInventoryService;
};

}  // namespace velmora
