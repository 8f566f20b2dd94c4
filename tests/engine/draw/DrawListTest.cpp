#include "engine/draw/DrawList.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/draw/Texture.h"
#include "engine/object/Ref.h"

namespace engine {
namespace {

Mesh Square() {
  Mesh mesh;
  for (const Vec2 corner : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)}) {
    mesh.vertices.push_back({corner, corner, corner, Color32(200, 100, 50, 100)});
  }
  mesh.AddQuadIndices();
  return mesh;
}

TEST(DrawListTest, EqualStatesShareADrawCallUnlessSomethingLiesBetween) {
  const auto texture = Make<Texture>(4, 4);
  const auto material = Make<Material>();
  const DrawState plain = {.texture = texture.get()};
  DrawState clipped = plain, special = plain;
  clipped.clip.rect = {0, 0, 5, 5};
  special.material = material.get();

  DrawList list;
  list.Begin({100, 100});
  for (const DrawState& state : {plain, plain, clipped, clipped, special, plain}) {
    list.Add(Square(), state);
  }
  std::vector<uint32_t> sizes;
  for (const DrawList::Batch& batch : list.Batches()) sizes.push_back(batch.indexCount);
  EXPECT_THAT(sizes, testing::ElementsAre(12, 12, 6, 6));
  EXPECT_EQ(list.Indices().back(), 5 * 4 + 3);

  // A button with its text, and a second one beside it.
  const DrawState text = {.material = material.get()};
  const auto at = [](float x) { return Matrix4::FromParts({x, 0, 0}, {}, {1, 1, 1}); };
  list.Begin({100, 100});
  for (const float x : {10.0f, 20.0f}) {
    list.Add(Square(), plain, at(x));
    list.Add(Square(), text, at(x));
  }
  ASSERT_EQ(list.Batches().size(), 2u);
  EXPECT_THAT(list.Indices().subspan(0, 12),
              testing::ElementsAre(0, 1, 2, 0, 2, 3, 8, 9, 10, 8, 10, 11));
  list.Add(Square(), plain, at(20.5f));
  EXPECT_EQ(list.Batches().size(), 3u) << "over the second text";
}

TEST(DrawListTest, WhatNobodySeesIsLeftOut) {
  const auto batchesAfter = [](const DrawState& state, const Matrix4& place, Color tint = {}) {
    DrawList list;
    list.Begin({100, 100});
    list.Add(Square(), {.clip = {{0, 0, 50, 50}}});
    Mesh square = Square();
    for (Vertex& corner : square.vertices) corner.color = {};
    list.Add(square, state, place, tint);
    EXPECT_EQ(list.Vertices().size(), list.Indices().size() / 6 * 4);
    return list.Batches().size();
  };
  const auto at = [](float x, float size, float angle = 0) {
    return Matrix4::FromParts({x, 0, 0}, Quat::FromZ(angle), {size, size, 1});
  };
  const auto opaque = Make<Texture>(Bitmap{1, 1, {1, 2, 3, 255}});
  const auto translucent = Make<Texture>(Bitmap{1, 1, {1, 2, 3, 254}});
  const auto material = Make<Material>();
  EXPECT_EQ(batchesAfter({}, at(0, 99)), 2u);
  EXPECT_EQ(batchesAfter({}, at(100, 99)), 1u) << "outside";
  EXPECT_EQ(batchesAfter({.clip = {{0, 0, 50, 50}}}, at(60, 20)), 1u) << "outside of its list";
  EXPECT_EQ(batchesAfter({}, at(0, 100)), 1u) << "covers the picture";
  EXPECT_EQ(batchesAfter({.texture = opaque.get()}, at(0, 100)), 1u);
  EXPECT_EQ(batchesAfter({.texture = translucent.get()}, at(0, 100)), 2u);
  EXPECT_EQ(batchesAfter({.material = material.get()}, at(0, 100)), 2u);
  EXPECT_EQ(batchesAfter({.clip = {{0, 0, 99, 100}}}, at(0, 100)), 2u);
  EXPECT_EQ(batchesAfter({}, at(0, 100), {1, 1, 1, 0.9f}), 2u);
  EXPECT_EQ(batchesAfter({.texture = opaque.get()}, at(0, 99), {1, 1, 1, 0.001f}), 1u) << "faded";
  EXPECT_EQ(batchesAfter({}, at(70, 100, 45)), 2u) << "turned";
}

TEST(DrawListTest, MeshesAreMovedAndTinted) {
  DrawList list;
  list.Begin({100, 100});
  list.Add(Square(), {}, Matrix4::FromParts({10, 20, 0}, Quat::FromZ(90), {3, 2, 1}),
           Color{1, 0.5f, 1, 0.5f});
  const Vertex& corner = list.Vertices()[2];
  EXPECT_LT(Length(corner.position - Vec2(8, 23)), 0.001f);
  EXPECT_EQ(corner.color, Color32(100, 25, 25, 50));
}

TEST(DrawListTest, AddedLightSharesDrawCallsWithPictures) {
  const auto light = Make<Material>("sprite", Material::Blend::Additive);
  DrawList list;
  list.Begin({100, 100});
  for (const Material* material : {(const Material*)nullptr, (const Material*)light.get()}) {
    list.Add(Square(), {.material = material});
  }
  ASSERT_EQ(list.Batches().size(), 1u);
  EXPECT_EQ(list.Vertices()[3].color, Color32(200, 100, 50, 100));
  EXPECT_EQ(list.Vertices()[4].color, Color32(200, 100, 50, 0));
  light->SetKeyword("SHINY", true);
  list.Add(Square(), {.material = light.get()});
  EXPECT_EQ(list.Batches().size(), 2u) << "has a shader of its own";
}

TEST(DrawListTest, TexturesLiveAsLongAsTheList) {
  auto texture = Make<Texture>(4, 4);
  const Ref<Texture> seen = texture;
  DrawList list;
  list.Begin({100, 100});
  list.Add(Square(), {.texture = texture.get()});
  texture.reset();
  EXPECT_TRUE(seen);
  list.Begin({100, 100});
  EXPECT_FALSE(seen);
}

TEST(DrawListTest, MasksNestAndAreTakenAwayAgain) {
  DrawList list;
  list.Begin({100, 100});
  list.Add(Square(), {});
  list.BeginMask(Square(), {});
  list.Add(Square(), {});
  list.BeginMask(Square(), {});
  list.Add(Square(), {});
  list.EndMask();
  list.Add(Square(), {});
  list.EndMask();
  list.Add(Square(), {});
  std::vector<std::pair<int, int>> steps;  // depth and step
  for (const DrawList::Batch& batch : list.Batches()) {
    steps.emplace_back(batch.maskDepth, batch.maskStep);
  }
  using Step = std::pair<int, int>;
  EXPECT_THAT(steps,
              testing::ElementsAre(Step(0, 0), Step(0, 1), Step(1, 0), Step(1, 1), Step(2, 0),
                                   Step(2, -1), Step(1, 0), Step(1, -1), Step(0, 0)));
  EXPECT_THROW(list.EndMask(), std::logic_error);
}

}  // namespace
}  // namespace engine
