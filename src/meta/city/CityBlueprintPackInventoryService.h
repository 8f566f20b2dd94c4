#pragma once

#include "framework/app/Context.h"
#include "framework/messages/Messages.h"
#include "meta/city/CityBlueprintUserData.h"

namespace velmora {

struct CityBlueprintChannelId {
  // How many unopened packs there are now.
  static constexpr MessageChannel<int> BLUEPRINT_PACKS_INVENTORY_COUNT_CHANGED{
      "BLUEPRINT_PACKS_INVENTORY_COUNT_CHANGED"};
};

// The unopened packs.
class CityBlueprintPackInventoryService final : public engine::Object,
                                                public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  void AddPack(const PackSettingsId& packId, int count);
  void ConsumePack(const PackSettingsId& packId, int count) { AddPack(packId, -count); }

  int GetPackCount(const PackSettingsId& packId) const { return m_UserData->GetPackCount(packId); }
  int GetAllPacksCount() const;
  // In the order of the settings.
  std::vector<BlueprintPack> GetNonEmptyPacks() const;

 private:
  engine::Ref<CityBlueprintPackSettingsCollection> m_Packs;
  engine::Ref<CityBlueprintUserData> m_UserData;
};

}  // namespace velmora
