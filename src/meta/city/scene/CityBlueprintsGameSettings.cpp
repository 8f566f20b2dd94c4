#include "meta/city/scene/CityBlueprintsGameSettings.h"

namespace velmora {

ENGINE_DESCRIBE(CityBlueprintsGameSettings) { GameModuleSetting::DescribeTo(fields); }

std::shared_ptr<IGameHandle> CityBlueprintsGameSettings::ConstructGameHandle(
    std::shared_ptr<IGameBundleAssetProvider> assetProvider) {
  return engine::Make<BaseGameHandle>(*this, std::move(assetProvider));
}

}  // namespace velmora
