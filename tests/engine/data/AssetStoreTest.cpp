#include "engine/data/AssetStore.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/data/AssetReference.h"
#include "engine/data/Files.h"
#include "engine/time/FrameLoop.h"
#include "LogCapture.h"
#include "TestFolder.h"

namespace engine {
namespace {

using testing::ElementsAre;

class Dish : public Asset {
  ENGINE_TYPE(Dish)
 public:
  int price = 1;
  std::string taste = "none";
  std::shared_ptr<Dish> sideDish;
  AssetReference recipe;
  std::string calls;

 private:
  void OnRead() {
    calls += "read ";
    if (price < 0) throw std::runtime_error("a dish can't cost less than nothing");
  }
  void OnEnabled() override { calls += "enabled"; }
};
ENGINE_DESCRIBE(Dish) {
  fields.Add("Price", price);
  fields.Add("Taste", taste);
  fields.Add("SideDish", sideDish);
  fields.Add("Recipe", recipe);
}

class AssetStoreTest : public testing::Test {
 protected:
  AssetStoreTest() { store.SetFolder(m_Folder.Path()); }
  ~AssetStoreTest() override { store.SetFolder(GameFolder() / "content"); }

  void Write(const char* file, std::string_view text) { WriteFile(m_Folder / file, text); }
  template <typename T>
  std::vector<std::string> NamesBelow(const std::string& path) {
    std::vector<std::string> names;
    for (const auto& asset : store.LoadAll<T>(path)) names.push_back(asset->GetName());
    return names;
  }

  AssetStore& store = AssetStore::Main();

 private:
  TestFolder m_Folder;
};

TEST_F(AssetStoreTest, LoadsObjectsTextsAndSubAssetsByPath) {
  Write("Menu/Soup.json",
        R"({"$type": "Dish", "Price": 5, "Taste": "hot", "SideDish": "Menu/Bread"})");
  Write("Menu/Soup[Evening].json", R"({"Price": 9})");
  Write("Menu/Soup/Note.txt", "with a spoon");
  Write("Menu/Soup/Cold.json", R"({"$type": "Dish"})");
  Write("Menu/Bread.json", R"({"$type": "Dish", "SideDish": "Menu/Soup"})");

  const auto soup = store.Load<Dish>("Menu/Soup");
  ASSERT_TRUE(soup);
  EXPECT_EQ(soup->calls, "read enabled");
  EXPECT_EQ(soup->sideDish->sideDish, soup);
  EXPECT_EQ(store.Load<Asset>("Menu/Soup"), soup);
  EXPECT_EQ(store.Load<TextAsset>("Menu/Soup"), nullptr);
  EXPECT_EQ(store.Load<Dish>("Menu/Stew"), nullptr);
  EXPECT_EQ(store.Load<TextAsset>("Menu/Soup/Note")->text, "with a spoon");

  EXPECT_THAT(NamesBelow<Dish>("Menu/Soup"), ElementsAre("Soup", "Soup[Evening]", "Cold"));
  const auto evening = store.Load<Dish>("Menu/Soup[Evening]");
  EXPECT_EQ(evening->price, 9);
  EXPECT_EQ(evening->taste, "hot");  // not listed: as in the asset it belongs to

  const Ref<Dish> seen = soup;
  store.Unload(*soup);
  EXPECT_FALSE(seen);
  EXPECT_NE(store.Load<Dish>("Menu/Soup"), soup);
  soup->sideDish->sideDish.reset();
}

TEST_F(AssetStoreTest, BadFilesAreNamedAndTheRestGoesOn) {
  Write("Free.json", R"({"$type": "Dish", "Price": -1, "SideDish": "Nowhere"})");
  Write("Broken.json", "{\n\"Price\"");
  Write("Nameless.json", "{}");
  Write("Odd.json", R"({"$type": "AssetStore"})");
  const LogCapture log;
  const auto dish = store.Load<Dish>("Free");
  ASSERT_TRUE(dish);
  EXPECT_EQ(dish->calls, "read enabled");
  for (const char* path : {"Broken", "Nameless", "Odd"}) EXPECT_FALSE(store.Load<Asset>(path));
  EXPECT_THAT(log.Lines(), ElementsAre("Free: SideDish: there is no Dish \"Nowhere\"",
                                       "Free: a dish can't cost less than nothing",
                                       "Broken: line 2: incomplete JSON",
                                       "Nameless: \"$type\" must name a class",
                                       "Odd: there is no asset class AssetStore"));
}

TEST_F(AssetStoreTest, ReferencesShareALoadUntilAllReleaseIt) {
  Write("Soup.json", R"({"$type": "Dish", "Recipe": "Recipes/Soup"})");
  Write("Recipes/Soup.txt", "boil");
  const auto soup = store.Load<Dish>("Soup");
  AssetReference reference = soup->recipe;
  EXPECT_EQ(reference.Key(), "Recipes/Soup");
  EXPECT_FALSE(AssetReference().HasKey());

  const auto first = reference.Load<TextAsset>();
  const auto second = reference.Load<TextAsset>();
  EXPECT_EQ(reference.Status(), LoadStatus::Running);
  while (!first.IsFinished()) Frames().Step(0.01);
  EXPECT_EQ(first.Result()->text, "boil");
  EXPECT_EQ(reference.Status(), LoadStatus::Success);
  reference.Release();
  EXPECT_TRUE(reference.Loaded());
  reference.Release();
  EXPECT_EQ(reference.Status(), LoadStatus::None);
  EXPECT_FALSE(reference.Loaded());
}

TEST_F(AssetStoreTest, DeliveredBundlesAreReadWhereTheyLie) {
  Write("soups.bundle/Soup.json", R"({"$type": "Dish", "Price": 1})");
  Write("delivered/soups.bundle/Soup.json", R"({"$type": "Dish", "Price": 2})");
  store.SetFolder(store.Folder());
  EXPECT_EQ(store.Load<Dish>("Soup")->price, 1);
  store.SetLocator([this](const AssetLocation& location) {
    if (!location.isBundle) return location.id;
    return (store.Folder() / "delivered" / std::filesystem::path(location.id).filename()).string();
  });
  EXPECT_EQ(store.Load<Dish>("Soup")->price, 2);
  store.SetLocator(nullptr);
}

}  // namespace
}  // namespace engine
