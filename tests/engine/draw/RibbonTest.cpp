#include "engine/draw/Ribbon.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

// The ends keep their size, and what lies between repeats as often as it fits best.
TEST(RibbonTest, RunsAlongItsWay) {
  Sprite sprite;
  sprite.size = {64, 32};
  sprite.visible = {0, 0, 64, 32};
  sprite.uv = {0, 1, 1, -1};
  sprite.border = {.left = 8, .right = 8};
  const auto columns = [&](std::vector<Vec2> points) {
    Mesh mesh;
    AddRibbon(mesh, points, sprite, 20);
    std::string text;
    for (size_t i = 0; i < mesh.vertices.size(); i += 2) {
      const Vertex &right = mesh.vertices[i], &left = mesh.vertices[i + 1];
      EXPECT_NEAR(Length(left.position - right.position), 20, 0.01);
      text += fmt::format("{:.0f}:{:.0f} ", Lerp(left.position, right.position, 0.5f).x,
                          left.uv.x * 64);
    }
    return text;
  };
  EXPECT_EQ(columns({{0, 0}, {100, 0}}), "0:0 5:8 5:8 35:56 35:8 65:56 65:8 95:56 95:56 100:64 ");
  EXPECT_EQ(columns({{0, 0}, {20, 0}, {40, 0}}), "0:0 5:8 5:8 20:32 35:56 35:56 40:64 ");
  EXPECT_EQ(columns({{0, 0}, {5, 0}}), "0:0 2:8 2:56 5:64 ");
  EXPECT_EQ(columns({{3, 4}, {3, 4}}), "");
}

}  // namespace
}  // namespace engine
