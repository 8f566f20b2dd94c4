#include "engine/draw/SpriteStore.h"

#include <gtest/gtest.h>

#include "engine/data/Files.h"
#include "engine/draw/Texture.h"
#include "TestFolder.h"

namespace engine {
namespace {

TEST(SpriteStoreTest, OnlyAtlasesThatNobodyShowsAreReleased) {
  const TestFolder folder;
  const auto index = folder.Path() / "pictures.json";
  WriteFile(index, R"({
      "Atlases": [{"File": "0", "Width": 4, "Height": 4}, {"File": "1", "Width": 4, "Height": 4}],
      "Sprites": {"a": {"Atlas": 0, "FullWidth": 4, "FullHeight": 4},
                  "b": {"Atlas": 0, "FullWidth": 4, "FullHeight": 4},
                  "c": {"Atlas": 1, "FullWidth": 4, "FullHeight": 4}}})");
  SpriteStore store;
  store.Load(index);
  auto shown = store.Find("a");
  const std::weak_ptr<Texture> first = shown->texture, second = store.Find("c")->texture;

  store.ReleaseUnused();
  EXPECT_EQ(store.Find("b")->texture, first.lock());
  EXPECT_TRUE(second.expired());
  EXPECT_EQ(store.Find("c")->texture->Width(), 4);

  shown.reset();
  store.ReleaseUnused();
  EXPECT_TRUE(first.expired());
  EXPECT_EQ(store.Find("a")->texture, store.Find("b")->texture);
}

}  // namespace
}  // namespace engine
