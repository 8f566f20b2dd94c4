#include "engine/canvas/Label.h"
#include "slots/reels/ReelsTest.h"

namespace velmora {
namespace {

// How high the widgets of a reel stand, in cells above its foot.
std::vector<float> HeightsOf(const ReelSpinAnimator& reel) {
  const engine::Rect lowest = reel.GetCells().GetWorldRect(0, 1);
  std::vector<float> heights;
  for (const auto& widget : reel.GetCells().GetPlacedSymbolWidgets()) {
    heights.push_back((widget->GetNode().GetWorldPosition().y - lowest.y) / lowest.height);
  }
  std::ranges::sort(heights);
  return heights;
}

// They leave no hole, no rest beyond the reel, and come back to the pool.
TEST_F(ReelsTest, MoveSymbolsThatAreNeverPictures) {
  const auto check = [](TestReels& reels, bool scrolls) {
    SCOPED_TRACE(scrolls ? "scrolling" : "dropping");
    const SlotSettings& slot = reels.context->GetSlotSettings();
    std::vector<SlotSymbolSettingId> symbols;
    for (int i = 0; i < int(slot.Symbols->Count()); ++i) symbols.push_back(slot.GetSymbolId(i));
    reels.widget->SetWidgetOnlySymbols(symbols);
    const int widgets = engine::LivingObjects()["SymbolWidget"];
    for (int i = 0; i < 3; ++i) {
      reels.Show(reels.Grid({}));
      const auto spin = reels.Spin();
      while (spin->Status() == AnimationCommandStatus::Playing) {
        Frame();
        for (const auto& reel : reels.widget->GetReels()) {
          const std::vector<float> heights = HeightsOf(*reel);
          ASSERT_GE(heights.size(), 3);
          for (size_t at = 1; scrolls && at < heights.size(); ++at) {
            ASSERT_NEAR(heights[at] - heights[at - 1], 1, 0.01);
          }
        }
      }
      for (const auto& reel : reels.widget->GetReels()) {
        EXPECT_THAT(HeightsOf(*reel),
                    testing::Pointwise(testing::FloatNear(0.01), {0.5, 1.5, 2.5}));
      }
    }
    // The pool may grow a little; some that are lost with each cell would be hundreds.
    EXPECT_LT(engine::LivingObjects()["SymbolWidget"], widgets + 100);
  };
  TestReels orchard = Orchard();
  check(orchard, true);
  TestReels jewels = Jewels();
  check(jewels, false);
  engine::Frames().Run(1);
}

TEST_F(ReelsTest, KeepWhatDoesNotScroll) {
  TestReels reels = Orchard(R"(, "Reel.Children": [
      {"Name": "Still", "Anchor": "fill", "CylinderCellsController": {}}],
      "Reel.BasicReelSpinAnimator.PersistentCells": "Still")");
  const ReelSpinAnimator& reel = *reels.widget->GetReels()[0];
  const auto symbol = reel.GetPersistentCells()->ReplaceSymbolWidget(1, 4);
  const engine::Vec3 place = symbol->GetNode().GetWorldPosition();
  EXPECT_NEAR(place.y, reels.widget->GetWorldRect({0, 1}).Center().y, 0.1);
  reels.Show(reels.Grid({}));
  reels.Spin();
  engine::Frames().Run(4);
  EXPECT_EQ(reel.GetPersistentCells()->GetSymbolWidget(1), symbol);
  EXPECT_EQ(symbol->GetNode().GetWorldPosition().y, place.y);
  EXPECT_EQ(reel.GetCells().GetPlacedSymbolWidgets().size(), 3);
  reel.GetPersistentCells()->Clear(1);
  EXPECT_FALSE(symbol->GetNode().IsActiveInTree());
}

// What the results say of cells, as the texts on a reel's symbols tell it.
std::vector<std::string> NumbersOn(const CylinderCellsController& cells) {
  std::vector<std::string> numbers;
  for (int row = 0; row < cells.GetInnerCellCount(); ++row) {
    const auto widget = cells.GetSymbolWidget(row);
    numbers.push_back(widget ? widget->GetNode().FindInChildren<engine::Label>()->GetText() : "-");
  }
  return numbers;
}

TEST_F(ReelsTest, KeepTheNumbersOfTheirSymbols) {
  TestReels reels = Orchard(R"(, "Symbols/Clover.Children": [{"Name": "Number", "Label": "old",
      "SymbolWinMultiplierDataTextSetter": {"Multiplier": "."}}])");
  const auto& clover = Setting<SlotSymbolSettings>("Clover");
  reels.widget->SetWidgetOnlySymbols({SlotSymbolSettingId(clover.GetGuid())});
  const auto clovers = [&](int first) {
    auto grid = std::make_shared<SymbolGrid>(5, 3, true);
    for (const SymbolCoordinates cell : grid->GetAllSymbolCoordinates()) {
      grid->SetSymbol(cell, clover.SymbolIndex);
      if (first > 0) grid->SetSymbolData(cell, WinMultiplier{100 * (first + cell.Y)});
    }
    return grid;
  };
  CylinderCellsController& cells = reels.widget->GetReels()[0]->GetCells();
  using Numbers = std::vector<std::string>;
  reels.Show(clovers(1));
  reels.widget->ApplyWidgetsToInnerCells();

  reels.Show(clovers(5));
  const auto spin = reels.Spin();
  Frame();
  EXPECT_EQ(NumbersOn(cells), (Numbers{"1", "2", "3"}));
  bool cameWithNumbers = false;
  while (spin->Status() == AnimationCommandStatus::Playing) {
    Frame();
    const bool isMoving = cells.GetOffset() != 0;
    if (isMoving && NumbersOn(cells) == Numbers{"5", "6", "7"}) cameWithNumbers = true;
  }
  EXPECT_TRUE(cameWithNumbers);
  EXPECT_EQ(NumbersOn(cells), (Numbers{"5", "6", "7"}));

  cells.MoveSymbolWidget(0, 2);
  EXPECT_EQ(NumbersOn(cells), (Numbers{"-", "6", "5"}));
  reels.Show(clovers(0));
  reels.widget->ApplyWidgetsToInnerCells();
  EXPECT_EQ(NumbersOn(cells), (Numbers{"", "", ""}));
}

}  // namespace
}  // namespace velmora
