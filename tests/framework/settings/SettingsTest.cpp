#include <gmock/gmock.h>

#include <filesystem>

#include "engine/data/AssetStore.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "framework/core/SerializedCondition.h"
#include "framework/services/Locator.h"
#include "framework/settings/AddressableSettingsCollection.h"
#include "framework/settings/LoadSettingsJob.h"
#include "framework/settings/SettingOverrides.h"
#include "framework/settings/SettingsID.h"
#include "LogCapture.h"
#include "TestFolder.h"

namespace velmora {
namespace {

namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::HasSubstr;

class IPriced {
 public:
  virtual ~IPriced() = default;
  virtual int Price() const = 0;
};

struct TestReward {
  int coins = 0;
  int stars = 0;
  void DescribeTo(engine::Fields& fields) {
    fields.Add("Coins", coins);
    fields.Add("Stars", stars);
  }
};

class TestOffer final : public SettingObject, public IPriced {
  ENGINE_TYPE(TestOffer)
 public:
  void OnLoaded() override { checkedLines = lines; }
  int Price() const override { return price; }
  int price = 1;
  std::map<std::string, TestReward> rewards;
  std::vector<std::string> lines, checkedLines;
  SettingsID<TestOffer> next;
  std::vector<std::shared_ptr<SerializedCondition>> conditions;
};
ENGINE_DESCRIBE(TestOffer) {
  SettingObject::DescribeTo(fields);
  fields.Add("Price", price);
  fields.Add("Rewards", rewards);
  fields.Add("Lines", lines);
  fields.Add("Next", next);
  fields.Add("Conditions", conditions);
}

class TestOffers final : public SettingsCollectionOf<TestOffer> {
  ENGINE_TYPE(TestOffers)
};
ENGINE_DESCRIBE(TestOffers) { BaseSettingsCollection::DescribeTo(fields); }

class TestLazyOffers final : public SettingsCollectionOf<TestOffer>, public ILazyLoadedSetting {
  ENGINE_TYPE(TestLazyOffers)
 public:
  bool Load() override { return BaseSettingsCollection::Load(); }
};
ENGINE_DESCRIBE(TestLazyOffers) { BaseSettingsCollection::DescribeTo(fields); }

class TestFarOffers final : public AddressableSettingsCollection<TestOffer, std::string> {
  ENGINE_TYPE(TestFarOffers)
  std::optional<std::string> TryGetPayload(const std::string& reference) const override {
    return reference;
  }
};
ENGINE_DESCRIBE(TestFarOffers) { AddressableSettingsCollection::DescribeTo(fields); }

class TestShelves final : public SettingsCollectionOf<TestOffers> {
  ENGINE_TYPE(TestShelves)
};
ENGINE_DESCRIBE(TestShelves) { BaseSettingsCollection::DescribeTo(fields); }

enum class OfferKind { Coins, Stars };
class TestOffersByKind final : public EnumSettingsCollection<OfferKind, TestOffer> {
  ENGINE_TYPE(TestOffersByKind)
};
ENGINE_DESCRIBE(TestOffersByKind) { BaseSettingsCollection::DescribeTo(fields); }

class TestSettingsManager final : public BaseSettingsManager {
  ENGINE_TYPE(TestSettingsManager)
 private:
  void OnInitialize() override { ConstructSettings<BaseSettingsCollection>("Offers"); }
};
ENGINE_DESCRIBE(TestSettingsManager) { BaseSettingsManager::DescribeTo(fields); }

class SettingsTest : public testing::Test {
 protected:
  void SetUp() override {
    Write("SettingsManager", R"({"$type": "TestSettingsManager", "ID": "TestManager----------A",
        "SettingsGroupVariants": {"m_SettingGroups": ["A", "B"], "m_ActiveGroup": "A"}})");
    Write("Settings/Offers", R"({"$type": "TestOffers", "ID": "TestOffers-----------A",
        "K": [{"N": "Coins"}, {"N": "Stars"}]})");
    Write("Settings/Offers/Coins", R"({"$type": "TestOffer", "ID": "TestOfferCoins-------A",
        "Price": 5, "Rewards": {"Daily": {"Coins": 5, "Stars": 2}}, "Lines": ["a", "b"],
        "Next": "TestOfferStars-------A"})");
    Write("Settings/Offers/Coins[B]", R"({"Price": 9, "Rewards": {"Daily": {"Coins": 9}}})");
    Write("Settings/Offers/Stars",
          R"({"$type": "TestOffer", "ID": "TestOfferStars-------A", "Price": 7})");
    engine::AssetStore::Main().SetFolder(m_Folder.Path());
  }
  void TearDown() override {
    BaseSettingsManager::Unload();
    engine::AssetStore::Main().SetFolder(engine::GameFolder() / "content");
  }
  void Write(const std::string& asset, std::string_view json) {
    engine::WriteFile(m_Folder / (asset + ".json").c_str(), json);
  }

  TestFolder m_Folder;
};

TEST_F(SettingsTest, LoadsWhatIsRarelyNeededWhenItIsAskedFor) {
  Write("Settings/Offers", R"({"$type": "TestLazyOffers", "ID": "TestOffers-----------A",
      "K": [{"N": "Coins"}, {"N": "Stars"}]})");
  BaseSettingsManager::LoadSetting();
  EXPECT_FALSE(BaseSettingsManager::Get<TestOffer>());
  EXPECT_EQ(BaseSettingsManager::GetAll<TestLazyOffers>().front()->Count(), 2u);
  EXPECT_EQ(BaseSettingsManager::Get<TestOffer>()->Price(), 5);

  Write("Far", R"({"$type": "TestFarOffers", "ID": "TestFar--------------A", "Entries": [
      {"Guid": "TestOfferStars-------A", "Reference": "Settings/Offers/Stars"}]})");
  const auto far = engine::AssetStore::Main().Load<TestFarOffers>("Far");
  SettingContext context(std::nullopt);
  far->Initialize("Far", context);
  const auto stars = engine::Guid::ParseShort("TestOfferStars-------A").value();
  EXPECT_EQ(far->GetPayload(stars), "Settings/Offers/Stars");
  EXPECT_EQ(far->GetSetting(stars)->Price(), 7);
  EXPECT_EQ(far->GetSetting(0), far->GetSetting(stars));
  EXPECT_FALSE(far->GetSetting(engine::Guid::Random()));
}

TEST_F(SettingsTest, FindsSettingsByTypeInterfaceAndId) {
  BaseSettingsManager::LoadSetting();
  EXPECT_EQ(BaseSettingsManager::Get<IPriced>()->Price(), 5);
  EXPECT_EQ(BaseSettingsManager::GetAll<TestOffer>().size(), 2u);
  const auto coins = BaseSettingsManager::Get<TestOffer>();
  EXPECT_EQ(coins->next->price, 7);
  EXPECT_FALSE(coins->next->next.IsValid());
  EXPECT_THROW(BaseSettingsManager::Get<TestOffer>(engine::Guid()), InvalidSettingIdException);

  const SettingsID<TestOffer> id = *coins;
  BaseSettingsManager::Unload();
  EXPECT_FALSE(coins);
  {
    const LogCapture log;
    EXPECT_FALSE(id.IsValid());
    EXPECT_EQ(log.Lines().size(), 1u);
  }
  BaseSettingsManager::LoadSetting();
  EXPECT_EQ(id->price, 5);
}

TEST_F(SettingsTest, VariantsReplaceTheirSetting) {
  const LogCapture log;
  for (const auto& [group, price] : std::initializer_list<std::pair<const char*, int>>{
           {"", 5}, {"B", 9}, {"unknown", 5}, {"[Base]", 5}}) {
    BaseSettingsManager::LoadSetting(group);
    EXPECT_EQ(BaseSettingsManager::Get<TestOffer>()->price, price) << group;
    EXPECT_EQ(BaseSettingsManager::Get<TestOffer>()->rewards["Daily"].stars, 2) << group;
    EXPECT_EQ(BaseSettingsManager::Get<TestOffer>()->GetName(), "Coins") << group;
    BaseSettingsManager::Unload();
  }
  EXPECT_THAT(log.Lines(), ElementsAre(HasSubstr("no variant group unknown")));
}

TEST_F(SettingsTest, CollectionsCanFollowAnEnum) {
  Write("Settings/Offers", R"({"$type": "TestOffersByKind", "ID": "TestOffers-----------A",
      "K": [{"N": "Coins"}, {"N": "Stars"}]})");
  BaseSettingsManager::LoadSetting("B");
  const auto offers = BaseSettingsManager::Get<TestOffersByKind>();
  EXPECT_EQ(offers->GetChild(OfferKind::Coins)->price, 9);
  EXPECT_EQ(offers->GetEnum(*offers->GetChild(OfferKind::Stars)), OfferKind::Stars);

  const ComplexSettingId<TestOffer> id(*offers->GetChild(OfferKind::Stars));
  const std::string json = engine::ToJson(id);
  EXPECT_EQ(json, R"({"m_Id":{"I":"TestOfferStars-------A"}})");
  EXPECT_EQ(engine::FromJson<ComplexSettingId<TestOffer>>(json, "test")->price, 7);
}

TEST_F(SettingsTest, MissingFilesAreNamed) {
  fs::remove(m_Folder / "Settings/Offers/Stars.json");
  {
    const LogCapture log;
    BaseSettingsManager::LoadSetting();
    EXPECT_THAT(log.Lines(), ElementsAre("Settings file Stars Type TestOffer is missing in "
                                         "collection Settings/Offers !"));
    EXPECT_EQ(BaseSettingsManager::GetAll<TestOffer>().size(), 1u);
  }
  BaseSettingsManager::Unload();
  fs::remove(m_Folder / "Settings/Offers.json");
  EXPECT_THROW(BaseSettingsManager::LoadSetting(), std::invalid_argument);
  EXPECT_FALSE(BaseSettingsManager::IsLoaded());
}

TEST_F(SettingsTest, BrokenIdsAreNamedWithTheirFiles) {
  constexpr const char* kForm = "is no id: one has 22 characters, the last one an A";
  const struct {
    const char* members;
    std::string message;
  } slips[] = {
      {R"("ID": "Coins")",
       "Setting Object `Settings/Offers/Coins` has broken Guid!!! \"Coins\" " + std::string(kForm)},
      {R"("ID": "TestOfferCoins-------A", "Next": "Stars")",
       "Settings/Offers/Coins: Next: \"Stars\" " + std::string(kForm)},
      {R"("ID": "TestOfferStars-------A")",
       "Settings/Offers/Coins and Settings/Offers/Stars have the same id: only the second counts"},
      {R"("ID": "TestOffers-----------A")",
       "Settings/Offers/Coins and Settings/Offers have the same id: only the second counts"},
  };
  for (const auto& [members, message] : slips) {
    Write("Settings/Offers/Coins", fmt::format(R"({{"$type": "TestOffer", {}}})", members));
    const LogCapture log;
    BaseSettingsManager::LoadSetting();
    EXPECT_THAT(log.Lines(), ElementsAre(message));
    BaseSettingsManager::Unload();
  }
}

TEST_F(SettingsTest, ACopyWithTheSameIdTakesTheWholePlaceOfTheOriginal) {
  Write("Settings/Offers", R"({"$type": "TestShelves", "ID": "TestShelves----------A",
      "K": [{"N": "Old"}, {"N": "New"}]})");
  for (const std::string shelf : {"Old", "New"}) {
    Write("Settings/Offers/" + shelf, R"({"$type": "TestOffers", "ID": "TestOffers-----------A",
        "K": [{"N": "Coins"}]})");
    Write("Settings/Offers/" + shelf + "/Coins",
          fmt::format(R"({{"$type": "TestOffer", "ID": "TestOffer-{}--------A"}})", shelf));
  }
  const LogCapture log;
  BaseSettingsManager::LoadSetting();
  EXPECT_THAT(log.Lines(), ElementsAre(HasSubstr("Settings/Offers/Old and Settings/Offers/New")));
  ASSERT_EQ(BaseSettingsManager::GetAll<TestOffer>().size(), 1u);
  EXPECT_EQ(BaseSettingsManager::Get<TestOffer>()->Path(), "Settings/Offers/New/Coins");
}

TEST_F(SettingsTest, RemotePatchesChangeWhatTheyName) {
  const std::string coins = engine::Guid::ParseShort("TestOfferCoins-------A")->ToText();
  const auto entry = [](std::string_view type, std::string_view guid, std::string_view json) {
    return fmt::format(R"({{"ReadableName": "{}", "SettingsType": "{}", "SettingGuid": "{}",
                            "OverrideJSON": "{}"}})",
                       json[0] == '{' ? type : json, type, guid, json);
  };
  // Without its condition the offer would be open to everybody.
  constexpr const char* kNoSuchCondition =
      R"({\"Price\": 3, \"Conditions\": [{\"$type\": \"LevleCondition\"}]})";
  const std::string json =
      "[" +
      entry("IPriced", coins,
            R"({\"Lines\": [\"c\"], \"ID\": \"x\", \"Rewards\": {\"Daily\": {\"Coins\": 6}}})") +
      "," + entry("NoSuchClass", coins, "{}") + "," + entry("TestOffers", coins, "{}") + "," +
      entry("TestOffer", coins, R"({\"Lines\": [], \"Price\": \"much\"})") + "," +
      entry("TestOffer", coins, kNoSuchCondition) + "," +
      entry("TestOffer", coins, R"({\"Price\": 3, \"Conditions\": [null]})") + "," +
      entry("TestOffer", coins, R"({\"Prize\": 3})") + "," + entry("TestOffer", "abc", "{}") + "]";

  auto context = engine::Make<AppContext>();
  auto channel = engine::Make<RuntimeDataChannel>();
  const LogCapture log;
  channel->Write(SettingOverrides::Parse(json));
  channel->Write(engine::Make<SettingsGroupData>("[Base]", "test"));
  context->SetServiceLocator(engine::Make<DependencyLocator>(nullptr));
  engine::Make<LoadSettingsJob>(engine::Ref(*context), engine::Ref(*channel), 1)
      ->Execute()
      .Result();

  const auto offer = context->Settings().Get<TestOffer>();
  EXPECT_EQ(context->Services().Get<SettingsGroupData>()->settingsGroup, "[Base]");
  EXPECT_EQ(offer->price, 5);
  EXPECT_EQ(offer->lines, std::vector<std::string>({"c"}));
  EXPECT_EQ(offer->rewards["Daily"].coins, 6);
  EXPECT_EQ(offer->rewards["Daily"].stars, 2) << "only what the patch names";
  EXPECT_EQ(offer->checkedLines, offer->lines) << "what came from afar is checked, too";
  EXPECT_EQ(offer->next->price, 7);
  EXPECT_EQ(offer->GetGuid().ToText(), coins);
  EXPECT_THAT(log.Lines(), ElementsAre(HasSubstr("NoSuchClass"), HasSubstr("abc"),
                                       HasSubstr("TestOffers"), HasSubstr("whole number"),
                                       HasSubstr("Settings/Offers/Coins: Conditions[0 "
                                                 "LevleCondition]: there is no class"),
                                       HasSubstr("Conditions[0]: expected an object"),
                                       HasSubstr("there is no field Prize")));
}

}  // namespace
}  // namespace velmora
