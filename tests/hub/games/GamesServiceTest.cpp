#include "hub/games/GamesService.h"

#include <gmock/gmock.h>

#include "LogCapture.h"

namespace velmora {
namespace {

using engine::Make;
using engine::Ref;
using engine::Task;

class Game final : public engine::Object, public IGame {
 public:
  Task<GameResult> Play() override { return m_End.GetTask(); }
  void Leave() { m_End.SetResult(GameResult()); }
  void Fail() { m_End.SetError(std::make_exception_ptr(std::runtime_error("crashed"))); }

 private:
  engine::TaskSource<GameResult> m_End;
};

class GameSetting final : public GameModuleSetting {
  std::shared_ptr<IGameHandle> ConstructGameHandle(
      std::shared_ptr<IGameBundleAssetProvider>) override {
    return nullptr;
  }
  void OnInitialize() override {}
};

class Handle final : public engine::Object, public IGameHandle {
 public:
  void Initialize(Ref<IContext>) override {}
  void DeInitialize() override {}
  bool IsReadyToLoad() const override { return isReady; }
  GameModuleSetting& Settings() const override { return *m_Settings; }
  IGameBundleAssetProvider& AssetProvider() const override { return *m_Provider; }
  Task<bool> PrepareGameForLoad() override { co_return true; }
  Task<Ref<IGame>> LoadGame() override {
    ++loads;
    if (canLoad) co_return Ref<IGame>(*(game = Make<Game>()));
    throw std::runtime_error("no scene");
  }
  Task<> UnloadGame() override {
    ++unloads;
    co_return;
  }

  bool isReady = true;
  bool canLoad = true;
  int loads = 0;
  int unloads = 0;
  std::shared_ptr<Game> game;

 private:
  std::shared_ptr<GameModuleSetting> m_Settings = Make<GameSetting>();
  std::shared_ptr<IGameBundleAssetProvider> m_Provider = Make<BuiltInAssetProvider>();
};

class Games final : public GamesService {
  void Initialize(Ref<IContext>) override {}
};

TEST(GamesServiceTest, PlaysOneGameAtATimeAndAnyAfterAFailure) {
  LogCapture log;
  const auto games = Make<Games>();
  const auto first = Make<Handle>(), second = Make<Handle>();

  first->canLoad = false;
  EXPECT_EQ(games->RunGame(first).Result(), "no scene");
  first->canLoad = true;

  auto broken = games->GameStarting.Connect([] { throw std::runtime_error("no music"); });
  EXPECT_EQ(games->RunGame(first).Result(), "no music");
  EXPECT_EQ(first->unloads, 1);
  broken.Disconnect();

  auto play = games->RunGame(first);
  EXPECT_EQ(games->RunGame(second).Result(), std::nullopt);
  EXPECT_EQ(second->loads, 0);
  first->game->Fail();
  EXPECT_EQ(play.Result(), "crashed");
  EXPECT_EQ(first->unloads, 2);

  second->isReady = false;
  EXPECT_EQ(games->RunGame(second).Result(), std::nullopt);
  EXPECT_EQ(second->loads, 0);
  second->isReady = true;
  play = games->RunGame(second);
  second->game->Leave();
  EXPECT_EQ(play.Result(), std::nullopt);
  EXPECT_EQ(second->unloads, 1);
}

}  // namespace
}  // namespace velmora
