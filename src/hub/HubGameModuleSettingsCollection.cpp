#include "hub/HubGameModuleSettingsCollection.h"

namespace velmora {

void HubActiveGame::DescribeTo(engine::Fields& fields) {
  fields.Add("Game", Game);
  fields.Add("DeliveryType", DeliveryType);
  fields.Add("AssetPack", AssetPack);
}

ENGINE_DESCRIBE(HubGameModuleSettingsCollection) {
  BaseSettingsCollection::DescribeTo(fields);
  fields.Add("ActiveGames", ActiveGames);
}

}  // namespace velmora
