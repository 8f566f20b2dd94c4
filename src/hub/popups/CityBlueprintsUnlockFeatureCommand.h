#pragma once

#include "hub/popups/PackFeatureUnlockCommand.h"
#include "meta/city/CityBlueprintPacksService.h"

namespace velmora {

class CityBlueprintsUnlockFeatureCommand final : public PackFeatureUnlockCommand {
 public:
  using PackFeatureUnlockCommand::PackFeatureUnlockCommand;

 private:
  engine::Ref<PackGameService> FindGame(ILocator& services) const override {
    return services.Get<CityBlueprintPacksService>();
  }
};

}  // namespace velmora
