#include "hub/games/HubGameModuleSettingsCollection.h"

#include "framework/services/Locator.h"
#include "services/delivery/AssetDeliveryGameBundleAssetProvider.h"

namespace velmora {

using engine::Make;

std::shared_ptr<IGameHandle> HubActiveGame::ConstructGameHandle(
    const engine::Ref<IContext>& context) const {
  if (!Game.IsValid()) return nullptr;
  std::shared_ptr<IGameBundleAssetProvider> provider = Make<BuiltInAssetProvider>();
  if (DeliveryType == GameDeliveryType::AssetPack) {
    provider = Make<AssetDeliveryGameBundleAssetProvider>(
        AssetPack, context->Services().Get<IAssetDeliveryService>());
  }
  auto handle = Game->ConstructGameHandle(std::move(provider));
  handle->Initialize(context);
  return handle;
}

void HubActiveGame::DescribeTo(engine::Fields& fields) {
  fields.Add("Game", Game);
  fields.Add("DeliveryType", DeliveryType);
  fields.Add("AssetPack", AssetPack);
}

ENGINE_DESCRIBE(HubGameModuleSettingsCollection) {
  BaseSettingsCollection::DescribeTo(fields);
  fields.Add("ActiveGames", ActiveGames);
}

ENGINE_DESCRIBE(MetaGameModuleSettingsCollection) {
  BaseSettingsCollection::DescribeTo(fields);
  fields.Add("TutorialType", TutorialType);
  fields.Add("ActiveGames", ActiveGames);
}

}  // namespace velmora
