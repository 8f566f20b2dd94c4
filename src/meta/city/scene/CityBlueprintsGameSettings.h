#pragma once

#include "framework/games/GameHandle.h"

namespace velmora {

// Opens the city to build, from the lobby or over a slot.
class CityBlueprintsGameSettings final : public GameModuleSetting {
  ENGINE_TYPE(CityBlueprintsGameSettings)
 public:
  std::shared_ptr<IGameHandle> ConstructGameHandle(
      std::shared_ptr<IGameBundleAssetProvider> assetProvider) override;

 private:
  void OnInitialize() override {}
};

}  // namespace velmora
