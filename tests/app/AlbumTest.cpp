#include <gmock/gmock.h>

#include "app/RunningGame.h"
#include "engine/canvas/Button.h"
#include "HasContent.h"
#include "LogCapture.h"
#include "meta/jigsaw/JigsawPuzzleService.h"
#include "meta/jigsaw/menu/JigsawPuzzleMenuScreen.h"

namespace velmora {
namespace {

// The puzzle album, as a player meets it in the lobby.
class AlbumTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
    game.emplace();
    puzzles = game->Get<JigsawPuzzleService>();
    puzzles->GiveFirstPack();
    for (const Pack& pack : puzzles->Inventory().GetNonEmptyPacks()) {
      puzzles->OpenPacks({pack.SettingsId});
    }
    game->Do("until Album\ntap Album\nuntil BTN_JigsawPuzzle\nwait 1");
  }

  Screen* Top() const {
    return engine::Scenes().FindComponent<MainScreenHolder>()->GetTopOnStack().Get();
  }
  // Presses on until the album shows again; the screens that came up on the way.
  std::vector<std::string> OpenAllPacks() {
    game->Do("tap BTN_JigsawPuzzle\nuntil OpenAll\nwait 1\ntap OpenAll\nwait 1");
    std::vector<std::string> seen;
    for (int i = 0; i < 60 && !dynamic_cast<JigsawPuzzleMenuScreen*>(Top()); ++i) {
      const std::string name = Top()->GetNode().GetName();
      if (seen.empty() || seen.back() != name) seen.push_back(name);
      for (auto* button :
           Top()->GetNode().FindAllInChildren<engine::Button>(engine::Search::ActiveOnly)) {
        const std::string& label = button->GetNode().GetName();
        if (label == "Claim" || label == "Collect") button->Click();
      }
      game->Do("wait 0.5");
    }
    return seen;
  }

  std::optional<RunningGame> game;
  engine::Ref<JigsawPuzzleService> puzzles;
};

TEST_F(AlbumTest, TheLastPieceLeadsThroughBothPrizesBackToTheAlbum) {
  const auto images = BaseSettingsManager::Get<JigsawPuzzleImageSettingsCollection>();
  std::vector<JigsawPuzzlePiece> pieces = images->GetAllPieces();
  pieces.pop_back();
  const auto placed = game->Get<JigsawPuzzlePieceInventoryService>();
  for (const JigsawPuzzlePiece& piece : pieces) placed->MarkPieceAsPlaced(piece);
  puzzles->Inventory().AddPack(
      {BaseSettingsManager::Get<JigsawPuzzlePackSettingsCollection>()->UniquePiecePack, 1});

  EXPECT_THAT(OpenAllPacks(),
              testing::ElementsAre("JigsawPuzzlePackOpenScreen", "JigsawPuzzleCompletedImageScreen",
                                   "RewardClaimScreen", "JigsawPuzzleCompletedAlbumScreen",
                                   "RewardClaimScreen"));
  game->Do("wait 1\ntap BTN_JigsawPuzzle\nuntil Common\ntap Common\nwait 1");
  EXPECT_EQ(Top()->GetNode().GetName(), "JigsawPuzzlePackInventoryScreen") << "none are sold";
  game->Do("key Escape\nwait 1\nkey Escape\nwait 1");
  EXPECT_TRUE(dynamic_cast<HubMenuScreen*>(Top())) << "the back key works again";
}

TEST_F(AlbumTest, NobodyIsLockedInWhenPiecesCantShow) {
  puzzles->Inventory().AddPack({puzzles->Inventory().GetAllPacks()[0].SettingsId, 2});
  BaseSettingsManager::Get<JigsawPuzzleImageSettingsCollection>()->PieceFrameSprites.clear();
  const LogCapture log;
  EXPECT_THAT(OpenAllPacks(), testing::Contains("JigsawPuzzlePackOpenScreen"));
  EXPECT_FALSE(log.Lines().empty());
  game->Do("wait 1\nkey Escape\nwait 1");
  EXPECT_TRUE(dynamic_cast<HubMenuScreen*>(Top()));
}

}  // namespace
}  // namespace velmora
