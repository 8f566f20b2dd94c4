#include "framework/screens/ProgressBarWidget.h"

#include <gtest/gtest.h>

#include "engine/scene/Template.h"

namespace velmora {
namespace {

// As each way to draw it shows a bar: with steps, a value goes to the nearest, from the middle to
// the even one.
TEST(ProgressBarWidgetTest, ShowsItsValue) {
  const auto original = engine::Template::FromJson(R"({"Size": [400, 50], "Children": [
      {"Name": "Wide", "Anchor": "fill",
       "ProgressBarWidget": {"m_TargetTransform": "Fill", "m_MinWidth": 30},
       "Children": [{"Name": "Fill", "Anchor": "fill-left"}]},
      {"Name": "Cut", "Image": {"Type": "Filled"},
       "ProgressBarWidget": {"m_Type": "Filled", "m_TargetImage": "."}},
      {"Name": "Row", "ProgressBarWidget": {"m_Type": "SpritesInRow", "m_ImagesInRow": ["A", "B", "C", "D"]},
       "Children": [{"Name": "A", "Image": {}}, {"Name": "B", "Image": {}}, {"Name": "C", "Image": {}}, {"Name": "D", "Image": {}}]}
  ]})",
                                                   "bars");
  const engine::Node& root = original->GetOriginal();
  const auto& fill = *root.FindChild("Wide/Fill");
  const auto& image = *root.FindChild("Cut")->Find<engine::Image>();

  const struct {
    int steps;
    float value;
    float shown;
    float width;
    int lit;
    int step;
  } kCases[] = {
      {0, 0, 0, 30, 1, 0},          {0, 0.05f, 0.05f, 30, 1, 0}, {0, 0.5f, 0.5f, 200, 3, 0},
      {0, 1.7f, 1, 400, 4, 0},      {5, 0.3f, 0.25f, 100, 2, 1}, {5, 0.375f, 0.5f, 200, 3, 2},
      {5, 0.625f, 0.5f, 200, 3, 2}, {3, 0.5f, 0.5f, 200, 3, 1},
  };
  for (const auto& each : kCases) {
    SCOPED_TRACE(each.value);
    for (ProgressBarWidget* bar : root.FindAllInChildren<ProgressBarWidget>()) {
      bar->SetSteps(each.steps);
      bar->SetFillAmount(0.01f);
      bar->SetFillAmount(each.value);
      EXPECT_EQ(bar->GetCurrentStep(), each.step);
    }
    EXPECT_FLOAT_EQ(image.GetFill().amount, each.shown);
    EXPECT_FLOAT_EQ(fill.GetSize().x, each.width);
    int lit = 0;
    for (const auto& star : root.FindChild("Row")->GetChildren()) {
      lit += star->Find<engine::Image>()->IsEnabled();
    }
    EXPECT_EQ(lit, each.lit);
  }

  ProgressBarWidget& bar = *root.FindChild("Cut")->Find<ProgressBarWidget>();
  bar.SetCurrentStep(7);
  EXPECT_EQ(bar.GetFillAmount(), 1);
  bar.RemoveFill();
  EXPECT_EQ(bar.GetFillAmount(), 0.5f);
}

}  // namespace
}  // namespace velmora
