#include <gtest/gtest.h>

#include "engine/canvas/AlphaGroup.h"
#include "engine/data/Files.h"
#include "engine/draw/SpriteStore.h"
#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "HasContent.h"
#include "slots/features/ladder/ProgressiveFreeSpinMultiplierFeatureGameModule.h"
#include "slots/features/ladder/WinMultiplierSequenceAnimationComponent.h"
#include "slots/runtime/HeadlessSlot.h"
#include "slots/runtime/states/IdleSlotState.h"

namespace velmora {
namespace {

// Rides of Dragon River without a screen, but with the ladder that its scene shows.
class LadderRideTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
    BrainService::Reset(1);
    game = std::make_unique<HeadlessGame>();
    slot = std::make_unique<HeadlessSlot>(*game, "DragonRiver");
    module = slot->services->Get<ProgressiveFreeSpinMultiplierFeatureGameModule>();
    ride = dynamic_cast<FreeSpinsFeatureGameContext*>(module->Context().get());
    ladder = slot->services->Get<WinMultiplierSequenceProvider>();
    slot->StepUntilIn<IdleSlotState>();
  }
  void TearDown() override {
    slot = nullptr;
    game = nullptr;
  }
  void BeginRide() {
    module->StartFeatureGame();
    slot->Send(SlotChannelChannelId::Input::SPIN);
    slot->StepUntil([this] { return ride->GameActive(); });
  }

  std::unique_ptr<HeadlessGame> game;
  std::unique_ptr<HeadlessSlot> slot;
  engine::Ref<ProgressiveFreeSpinMultiplierFeatureGameModule> module;
  engine::Ref<FreeSpinsFeatureGameContext> ride;
  engine::Ref<WinMultiplierSequenceProvider> ladder;
};

TEST_F(LadderRideTest, EachFreeSpinClimbsAStep) {
  std::set<int> lengths;
  for (int i = 0; i < 300 && !HasFailure(); ++i) {
    BeginRide();
    const std::int64_t before = game->Coins();
    const bool wasBoosted = game->IsBoosted();
    const IWinData& win = slot->context->Win();
    const std::int64_t drawn =
        (win.TotalWin() + win.UnprocessedWin() + win.ComingWin()).TotalValue().Value;
    int length = 0;
    slot->StepUntil([&] {
      if (!ride->GameActive()) return true;
      length = ride->FreeSpins()->TotalSpinCount();
      EXPECT_EQ(ladder->CurrentIndex(), ride->CurrentSpin() - 1);
      if (length > 0) EXPECT_EQ(ladder->UnlockedMultiplierItemsCount(), length);
      return false;
    });
    slot->StepUntilIn<IdleSlotState>();
    lengths.insert(length);
    // A coin booster's share is rounded spin by spin, also when it ends meanwhile.
    EXPECT_NEAR(game->Coins(), before + drawn, wasBoosted || game->IsBoosted() ? length : 0);
    EXPECT_EQ(ladder->CurrentIndex(), -1);
  }
  EXPECT_EQ(lengths, (std::set{12, 24, 36}));
}

// The row holds twelve multipliers. More free spins let it slide on, and the highlight stays
// inside.
TEST_F(LadderRideTest, TheRowShowsThePresentMultiplier) {
  engine::SpriteStore::Main().Load(engine::GameFolder() / "build/content/pictures.json");
  auto scene = engine::Make<engine::Scene>("Test");
  const auto original = engine::Template::FromJson(R"({
    "WinMultiplierSequenceAnimationComponent": {
      "FeatureWidgetController": {"FeatureWidget": "Ladder"}, "ItemsSlideEnabled": true
    },
    "Children": [{"Template": "features/river-ladder"}]})",
                                                   "ladder");
  engine::Node& root = engine::Instantiate(*original, scene->GetRoot());
  auto& animations = *root.Find<WinMultiplierSequenceAnimationComponent>();
  const auto finish = [](engine::Task<> task) {
    while (!task.IsFinished()) engine::Frames().Step(1.0 / 60);
    task.Result();
  };
  // What is highlighted, and the whole row.
  const auto shown = [&] {
    std::string now, row;
    for (const auto& item : root.FindChild("Ladder/Row")->GetChildren()) {
      if (!item->IsActive()) continue;
      const std::string text = item->FindChild("Base/Text")->Find<engine::Label>()->GetText();
      row += (row.empty() ? "" : " ") + text;
      if (item->FindChild("Now")->Find<engine::AlphaGroup>()->GetAlpha() > 0.9f) now += text;
    }
    return now + " of " + row;
  };
  SlotAnimationContext spin;
  spin.animationPhase = SlotAnimationPhase::Spin;
  const auto climbTo = [&](int index) {
    ladder->SetCurrentMultiplierIndex(index);
    finish(animations.GetAnimationTask(spin)->PlayAsync());
  };

  finish(animations.InitializeAsync(engine::Ref<ISlotContext>(slot->context)));
  ladder->SetCurrentMaximalIndex(0);
  ladder->SetCurrentMaximalIndex(12);
  finish(animations.GetActivationAnimation()->PlayAsync());
  climbTo(0);
  EXPECT_EQ(shown(), "×1 of ×1 ×2 ×3 ×4 ×5 ×6 ×7 ×8 ×9 ×10 ×12 ×15");
  for (int index = 1; index < 5; ++index) climbTo(index);
  EXPECT_EQ(shown(), "×5 of ×1 ×2 ×3 ×4 ×5 ×6 ×7 ×8 ×9 ×10 ×12 ×15");
  ladder->SetCurrentMaximalIndex(24);
  finish(animations.GetFreeSpinIncreaseAnimation()->PlayAsync());
  EXPECT_EQ(shown(), " of ×6 ×7 ×8 ×9 ×10 ×12 ×15 ×16 ×17 ×18 ×19 ×20");
  climbTo(5);
  climbTo(6);
  EXPECT_EQ(shown(), "×7 of ×7 ×8 ×9 ×10 ×12 ×15 ×16 ×17 ×18 ×19 ×20 ×21");
  for (int index = 7; index < 24; ++index) climbTo(index);
  EXPECT_EQ(shown(), "×30 of ×16 ×17 ×18 ×19 ×20 ×21 ×22 ×23 ×24 ×25 ×27 ×30");
  finish(animations.GetDeactivationAnimation()->PlayAsync());
  EXPECT_FALSE(root.FindChild("Ladder")->IsActive());
  animations.DeInitialize();
  scene = nullptr;
  engine::FreeDestroyed();
}

}  // namespace
}  // namespace velmora
