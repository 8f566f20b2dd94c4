#include "engine/draw/Sprite.h"

#include <gtest/gtest.h>

#include "engine/draw/MeshSize.h"

namespace engine {
namespace {

// 100 x 50 pixels, of which the texture holds the middle: its upper left quarter.
std::shared_ptr<Sprite> MakeSprite() {
  auto sprite = Make<Sprite>();
  sprite->size = {100, 50};
  sprite->visible = {10, 10, 80, 30};
  sprite->uv = {0, 0.5f, 0.5f, -0.5f};
  return sprite;
}

void ExpectNear(const Rect& a, const Rect& b) {
  EXPECT_LT(Length(a.Min() - b.Min()) + Length(a.Max() - b.Max()), 0.01f)
      << a.x << ", " << a.y << ", " << a.width << ", " << a.height;
}

TEST(SpriteTest, TrimmedPicturesKeepTheirPlaceInTheWhole) {
  Mesh mesh;
  AddSprite(mesh, *MakeSprite(), {1000, 0, 200, 100});
  ExpectNear(Bounds(mesh), {1020, 20, 160, 60});
  EXPECT_EQ(mesh.vertices[0].uv, Vec2(0, 0.5f));  // lower left
  EXPECT_EQ(mesh.vertices[2].uv, Vec2(0.5f, 0));
}

TEST(SpriteTest, FillingShowsThatShareFromTheRightSide) {
  using Method = SpriteFill::Method;
  auto sprite = MakeSprite();
  sprite->visible = {0, 0, 100, 50};
  const struct {
    SpriteFill fill;
    Rect bounds;
  } cases[] = {
      {{Method::Horizontal, 0.25f}, {0, 0, 25, 50}},
      {{Method::Horizontal, 0.25f, true}, {75, 0, 25, 50}},
      {{Method::Vertical, 0.5f}, {0, 0, 100, 25}},
      {{Method::Vertical, 0.5f, true}, {0, 25, 100, 25}},
      {{Method::Radial, 0.25f}, {50, 25, 50, 25}},
      {{Method::Radial, 0.25f, true}, {0, 25, 50, 25}},
      {{Method::Radial, 0.5f, false, 0}, {0, 0, 100, 25}},
      {{Method::Radial, 0.75f}, {0, 0, 100, 50}},
      {{Method::Radial, 1}, {0, 0, 100, 50}},
  };
  for (const auto& [fill, bounds] : cases) {
    Mesh mesh;
    AddFilledSprite(mesh, *sprite, {0, 0, 100, 50}, fill);
    ExpectNear(Bounds(mesh), bounds);
    EXPECT_NEAR(Area(mesh), fill.amount * 5000, 1);
    for (const Vertex& vertex : mesh.vertices) {
      EXPECT_NEAR(vertex.uv.x, vertex.position.x / 200, 0.001f);
      EXPECT_NEAR(vertex.uv.y, 0.5f - vertex.position.y / 100, 0.001f);
    }
  }
  Mesh empty;
  AddFilledSprite(empty, *sprite, {0, 0, 100, 50}, {.amount = 0});
  EXPECT_TRUE(empty.indices.empty());
}

TEST(SpriteTest, SlicedBordersKeepTheirSizeAndShrinkWhenTheyMust) {
  auto sprite = MakeSprite();
  sprite->visible = {-10, 0, 120, 50};  // with a shadow that sticks out
  sprite->border = {20, 25, 30, 25};
  Mesh mesh;
  AddSlicedSprite(mesh, *sprite, {0, 0, 300, 200});
  ExpectNear(Bounds(mesh), {-10, 0, 320, 200});
  const float expected[] = {-10, 20, 270, 310};
  for (int i = 0; i < 4; ++i) EXPECT_NEAR(mesh.vertices[size_t(i)].position.x, expected[i], 0.01f);
  EXPECT_NEAR(mesh.vertices[4].position.y, 25, 0.01f);
  EXPECT_NEAR(mesh.vertices[8].position.y, 175, 0.01f);

  Mesh frame;
  AddSlicedSprite(frame, *sprite, {0, 0, 300, 200}, 1, false);
  EXPECT_NEAR(Area(mesh) - Area(frame), 250 * 150, 1);

  Mesh small;
  AddSlicedSprite(small, *sprite, {0, 0, 25, 200});
  EXPECT_NEAR(small.vertices[1].position.x, 10, 0.01f);
  EXPECT_NEAR(small.vertices[2].position.x, 10, 0.01f);
  EXPECT_NEAR(small.vertices[4].position.y, 12.5f, 0.01f);

  // All of it shrinks before its middle is squeezed.
  sprite->border = {20, 15, 30, 15};
  Mesh lower;
  AddSlicedSprite(lower, *sprite, {0, 0, 300, 45});
  EXPECT_NEAR(lower.vertices[1].position.x, 18, 0.01f);
  EXPECT_NEAR(lower.vertices[4].position.y, 13.5f, 0.01f);
}

TEST(SpriteTest, TilesAreCutAtTheEdge) {
  auto sprite = MakeSprite();
  sprite->visible = {0, 0, 100, 50};
  Mesh mesh;
  AddTiledSprite(mesh, *sprite, {0, 0, 250, 75});
  EXPECT_EQ(mesh.vertices.size(), 6 * 4);
  EXPECT_NEAR(Area(mesh), 250 * 75, 1);
  EXPECT_NEAR(mesh.vertices.back().uv.x, 0.25f, 0.001f);

  Mesh tiny;
  AddTiledSprite(tiny, *sprite, {0, 0, 250, 75}, 0);
  EXPECT_EQ(tiny.vertices.size(), 4);
}

}  // namespace
}  // namespace engine
