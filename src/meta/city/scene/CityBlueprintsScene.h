#pragma once

#include "framework/games/GameHandle.h"
#include "framework/scenes/BaseScene.h"
#include "meta/city/scene/CityBlueprintsScreenHolder.h"

namespace velmora {

// The city to build.
class CityBlueprintsScene final : public BaseScene, public IGame {
  ENGINE_TYPE(CityBlueprintsScene)
 public:
  // Ends when the player leaves the city.
  engine::Task<GameResult> Play() override;

 private:
  void RegisterDependencies(IDependencyManager& manager) override;
  engine::Task<> OnActivate(engine::Ref<ITypeLocator> dataDelivery) override;
  engine::Task<> OnDeActivate() override;
  void OnPause(bool isPaused) override;

  engine::Ref<CityBlueprintsScreenHolder> m_ScreenHolder;
};

}  // namespace velmora
