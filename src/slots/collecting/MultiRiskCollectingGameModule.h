#pragma once

#include "slots/collecting/MultiRiskCollectingGameContext.h"
#include "slots/collecting/ScreenCollectingGameModule.h"

namespace velmora {

// The meter whose coins are risked in the city.
class MultiRiskCollectingGameModule final : public ScreenCollectingGameModule {
 public:
  MultiRiskCollectingGameModule(const MultiRiskCollectingGameSettings& settings,
                                std::optional<std::int32_t> seed)
      : MultiRiskCollectingGameModule(engine::Make<MultiRiskCollectingGameContext>(settings, seed),
                                      seed) {}

  void RegisterDependencies(IDependencyManager& manager) override;
  MultiRiskCollectingGameContext& Game() const { return *m_Game; }

 private:
  MultiRiskCollectingGameModule(std::shared_ptr<MultiRiskCollectingGameContext> game,
                                std::optional<std::int32_t> seed)
      : ScreenCollectingGameModule(game->Settings, game, seed), m_Game(std::move(game)) {}

  void PrepareCollectingGame() override { m_Game->PrepareGameDataAndRide(); }

  std::shared_ptr<MultiRiskCollectingGameContext> m_Game;
};

}  // namespace velmora
