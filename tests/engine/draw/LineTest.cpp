#include "engine/draw/Line.h"

#include <gtest/gtest.h>

#include "engine/draw/MeshSize.h"

namespace engine {
namespace {

// If a part were covered twice, the triangles would be larger than the shape.
TEST(LineTest, CoversItsShapeOnce) {
  const LineStyle style = {.width = 10};
  const float ends = 2 * 5 * 10, disk = kPi * 25;
  const std::tuple<const char*, std::vector<Vec2>, float> lines[] = {
      {"straight", {{0, 0}, {200, 0}}, 2000 + ends},
      {"bent", {{0, 0}, {0, 0}, {100, 0}, {100, 50}}, 1500 - 25 + disk / 4 + ends},
      {"square", {{0, 0}, {100, 0}, {100, 100}, {0, 100}, {0, 0}}, 4000 - 4 * 25 + disk},
      {"round", RoundedOutline({0, 0, 100, 60}, 20), 10 * (2 * 60 + 2 * 20 + 40 * kPi)},
  };
  for (const auto& [name, points, area] : lines) {
    Mesh mesh;
    AddLine(mesh, points, style);
    EXPECT_NEAR(Area(mesh), area, 0.004f * area) << name;
  }
  Mesh none;
  AddLine(none, std::vector<Vec2>{{3, 4}, {3, 4}}, style);
  EXPECT_TRUE(none.indices.empty());
  Mesh back;
  AddLine(back, std::vector<Vec2>{{0, 0}, {100, 0}, {0, 0}}, style);
  for (const Vertex& vertex : back.vertices) ASSERT_LT(Length(vertex.position), 110);
}

TEST(LineTest, ItsColoursFollowItsLength) {
  Mesh mesh;
  const std::vector<Vec2> points = {{0, 0}, {100, 0}};
  AddLine(mesh, points,
          {.width = 4, .colors = Gradient({{0, Color::Hex(0)}, {0.5f, {}}, {1, Color::Hex(0)}})});
  for (const Vertex& vertex : mesh.vertices) {
    if (vertex.position.x < 0 || vertex.position.x > 100) continue;
    EXPECT_NEAR(vertex.color.r, 255 - std::abs(vertex.position.x - 50) / 50 * 255, 8);
  }
}

}  // namespace
}  // namespace engine
