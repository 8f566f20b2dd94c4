#pragma once

#include "hub/popups/PackFeatureUnlockCommand.h"
#include "meta/jigsaw/JigsawPuzzleService.h"

namespace velmora {

class JigsawPuzzleFeatureUnlockCommand final : public PackFeatureUnlockCommand {
 public:
  using PackFeatureUnlockCommand::PackFeatureUnlockCommand;

 private:
  engine::Ref<PackGameService> FindGame(ILocator& services) const override {
    return services.Get<JigsawPuzzleService>();
  }
};

}  // namespace velmora
