#include "engine/canvas/CanvasView.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include "Allocations.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Display.h"
#include "engine/canvas/Image.h"
#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

class CanvasViewTest : public testing::Test {
 protected:
  CanvasViewTest() { MainDisplay().SetSize({1920, 1080}); }
  ~CanvasViewTest() override {
    m_Scene.reset();
    FreeDestroyed();
  }
  Node& Show(const std::string& json) {
    return Instantiate(*Template::FromJson(json, "test"), m_Scene->GetRoot());
  }
  const DrawList& Draw() {
    m_List.Begin(MainDisplay().Size());
    Canvases().Draw(m_List);
    return m_List;
  }

  std::shared_ptr<Scene> m_Scene = Make<Scene>("Test");
  DrawList m_List;
};

TEST_F(CanvasViewTest, AFrameAtRestAllocatesNothing) {
  Show(R"({"Canvas": {}, "Children": [
    {"Size": [400, 300], "Image": {}, "RectMask": {}, "ScrollView": {}, "Children": [
      {"Size": [400, 900], "VerticalLayout": {"Spacing": 5, "ItemWidth": "Stretch"}, "Children": [
        {"Size": 50, "Image": {}, "Button": {}},
        {"Size": 50, "Image": {}, "AlphaGroup": {"Alpha": 0.5}},
        {"Size": 50, "Image": {}, "Canvas": {"HasOwnOrder": true, "Order": 2}}]}]}]})");
  for (int i = 0; i < 3; ++i) {
    Frames().Step(1.0 / 60);
    Draw();
  }
  const auto addNode = [this] { m_Scene->GetRoot().AddChild("One more").Destroy(); };
  ASSERT_GT(CountAllocations(addNode), 0);
  FreeDestroyed();
  EXPECT_EQ(CountAllocations([this] {
              Frames().Step(1.0 / 60);
              Draw();
            }),
            0);
}

TEST_F(CanvasViewTest, PartsOfAGroupAreDrawnInTurns) {
  // Each picture is as wide as the place that it has in the order.
  const std::string entry = R"({"Children": [
    {"Size": 30, "Image": {}, "Children": [{"DrawTurn": {"Turn": -1}, "Size": 20, "Image": {}}]},
    {"DrawTurn": {"Turn": 1}, "Size": 40, "Children": [{"Size": 40, "Image": {}}]}]})";
  Show(fmt::format(R"({{"Canvas": {{}}, "Children": [
    {{"Size": 10, "Image": {{}}}},
    {{"DrawGroup": {{}}, "Children": [{0}, {0}]}},
    {{"DrawTurn": {{"Turn": -1}}, "Size": 50, "Image": {{}}}}]}})",
                   entry));
  std::string widths;
  const std::span<const Vertex> corners = Draw().Vertices();
  for (size_t i = 0; i < corners.size(); i += 4) {
    widths += fmt::format("{} ", std::lround(corners[i + 2].position.x - corners[i].position.x));
  }
  EXPECT_EQ(widths, "10 20 20 30 30 40 40 50 ");
}

TEST_F(CanvasViewTest, OrdersLiftAndGroupsFade) {
  Node& canvas = Show(R"({"Canvas": {}, "Children": [
    {"Name": "A", "Size": 10, "Image": {"Color": "#FF0000"}, "Canvas": {"HasOwnOrder": true, "Order": 5}},
    {"Name": "B", "Size": 10, "Image": {"Color": "#00FF00"}, "AlphaGroup": {"Alpha": 0.5},
     "Children": [{"Size": 10, "Image": {"Color": "#0000FF80"}}]},
    {"Name": "C", "Size": 10, "Image": {"Color": "#FFFFFF"}, "Canvas": {"HasOwnOrder": true, "Order": 5}}]})");
  const auto colors = [this] {
    std::string texts;
    const auto& vertices = Draw().Vertices();
    for (size_t i = 0; i < vertices.size(); i += 4) {
      const Color32 color = vertices[i].color;
      texts += fmt::format("{:02X}{:02X}{:02X}{:02X} ", color.r, color.g, color.b, color.a);
    }
    return texts;
  };
  EXPECT_EQ(colors(), "00800080 00004040 FF0000FF FFFFFFFF ");
  canvas.FindChild("C")->SetFirst();
  canvas.FindChild("B")->SetActive(false);
  EXPECT_EQ(colors(), "FFFFFFFF FF0000FF ");

  // On a wider display the layout gets wider, not larger.
  MainDisplay().SetSize({1440, 540});
  EXPECT_EQ(canvas.GetSize(), Vec2(2880, 1080));
  EXPECT_EQ(canvas.GetWorldCorners()[2].XY(), Vec2(1440, 540));
}

}  // namespace
}  // namespace engine
