#include "engine/data/AssetStore.h"
#include "engine/data/Files.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "slots/features/FeatureGameTest.h"
#include "TestFolder.h"

namespace velmora {
namespace {

using Reports = SlotChannelChannelId::Analytics;

// A slot that has the same kind of free spins twice.
class TwoFeatureGamesTest : public FeatureGameTest {
 protected:
  TwoFeatureGamesTest() : FeatureGameTest("GoldenOrchard") {
    const auto content = engine::GameFolder() / "content";
    for (const auto& each : std::filesystem::directory_iterator(content)) {
      if (each.path().filename() == "Settings") continue;
      std::filesystem::create_symlink(each.path(), m_Folder.Path() / each.path().filename());
    }
    const auto settings = m_Folder / "Settings";
    std::filesystem::copy(content / "Settings", settings, std::filesystem::copy_options::recursive);
    const auto modules = settings / "HubGames/GoldenOrchard/Modules";
    Change(modules / "FreeSpins.json", modules / "More.json", "Orchard-Ride---A",
           "Orchard-Ride-2-A");
    const auto list = settings / "HubGames/GoldenOrchard/Modules.json";
    Change(list, list, R"({"N": "FreeSpins"})", R"({"N": "FreeSpins"}, {"N": "More"})");
    engine::AssetStore::Main().SetFolder(m_Folder.Path());
  }
  ~TwoFeatureGamesTest() override {
    engine::AssetStore::Main().SetFolder(engine::GameFolder() / "content");
  }

 private:
  static void Change(const std::filesystem::path& from, const std::filesystem::path& to,
                     std::string_view old, std::string_view with) {
    std::string text = engine::ReadFile(from);
    text.replace(text.find(old), old.size(), with);
    engine::WriteFile(to, text);
  }

  TestFolder m_Folder;
};

TEST_F(TwoFeatureGamesTest, EachIsPlayedToItsEnd) {
  slot->presentation->makeAnimation = [](const char*) {
    return engine::Make<DelayAnimationCommand>(0.05);
  };
  const auto games = slot->services->GetAll<FeatureSlotModule>();
  ASSERT_EQ(games.size(), 2u);
  int begun = 0, ended = 0;
  engine::Connection reports[] = {
      Messages().Subscribe(Reports::ON_LEVEL_START, [&](const auto&) { ++begun; }),
      Messages().Subscribe(Reports::ON_LEVEL_END, [&](const auto&) { ++ended; })};
  for (const int next : {0, 1, 0, 1, 1}) {
    module = games[next];
    const std::int64_t due = BeginRide();
    EXPECT_FALSE(games[1 - next]->CanStartFeatureGame());
    EndRide();
    EXPECT_EQ(game->Coins(), due);
    EXPECT_TRUE(slot->presentation->exitBlockers.empty());
  }
  EXPECT_EQ(begun, 5);
  EXPECT_EQ(ended, 5);
  for (engine::Connection& report : reports) report.Disconnect();
}

}  // namespace
}  // namespace velmora
