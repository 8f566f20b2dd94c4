#include "slots/reels/ReelsTest.h"

namespace velmora {
namespace {

// A slot that can't be shown is refused when it is opened, and somebody can read why.
TEST_F(ReelsTest, RefuseWhatTheyCannotShow) {
  auto& profile = Setting<SlotReelMovementProfileSettings>("Scrolling");
  const auto unchanged = profile.ConditionalSetups;
  struct Case {
    std::string symbols;
    std::function<void(SlotReelMovementConditionalSetup&)> change;
    const char* reason;
  };
  const auto none = [](auto&) {};
  const Case cases[] = {
      {R"(, "Symbols/Bell.SymbolWidget": null)", none, "Bell is no symbol of this slot"},
      {R"(, "Symbols/Bell.SymbolWidget.Picture": "")", none, "no picture for the symbol Bell"},
      {R"(, "Symbols/Bell.SymbolWidget.SymbolVariant": 1)", none, "no widget for the symbol Bell"},
      {"", [](auto& setup) { setup.SlotSpinTimeSetup.ReelsStopOrder.CustomOrder = true; },
       "must name each of them once"},
      {"",
       [](auto& setup) {
         setup.SlotSpinTimeSetup.ReelsStartOrder = {
             .CustomOrder = true, .ReelsOrderIndices = {{.OrderIndices = {0, 1, 2, 3, 3}}}};
       },
       "must name each of them once"},
      {"", [](auto& setup) { setup.Setup = {}; }, "no movement for a BasicReelSpinAnimator"},
      {"",
       [&](auto& setup) { setup.Setup = Setting<SlotReelSpeedProfileSettings>("DroppingNormal"); },
       "no movement for a BasicReelSpinAnimator"},
  };
  for (const auto& [symbols, change, reason] : cases) {
    profile.ConditionalSetups = unchanged;
    change(profile.ConditionalSetups[0]);
    EXPECT_THAT([&] { Orchard(symbols); },
                testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr(reason)));
    engine::FreeDestroyed();
  }
}

TEST_F(ReelsTest, StopAlthoughOneFails) {
  TestReels reels = Orchard();
  const auto grid = reels.Grid({});
  reels.Show(grid);
  reels.manager->ContextChanged.Connect([](const CylinderSlotAnimationContext& context) {
    if (context.spinPhase == SpinPhase::End) throw std::runtime_error("No such glow");
  });
  reels.widget->GetReels()[1]->PhaseChanged.Connect([](int, SpinPhase phase) {
    if (phase == SpinPhase::PrePrototypeSpin) throw std::runtime_error("No such reel");
  });
  LogCapture log;
  const auto spin = reels.Spin();
  engine::Frames().Run(3);
  EXPECT_EQ(spin->Status(), AnimationCommandStatus::Completed);
  for (const auto& reel : reels.widget->GetReels()) {
    EXPECT_EQ(reel->GetCells().GetPlacedSymbolWidgets().size(), 3);
  }
  EXPECT_THAT(log.Lines(),
              testing::Contains(testing::HasSubstr("Reel 1 could not spin: No such reel")));
  EXPECT_THAT(
      log.Lines(),
      testing::Contains(testing::HasSubstr("An animation of the reels failed: No such glow")));
}

}  // namespace
}  // namespace velmora
