#include "framework/random/WeightedSelectorSettings.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/data/Json.h"
#include "framework/random/SelectionConditions.h"
#include "framework/random/SimpleRandomSelectorSetup.h"

namespace velmora {
namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

// Can say "nothing", as an id of a setting does.
struct Plant {
  int Id = 0;
  bool IsValid() const { return Id != 0; }
  void DescribeTo(engine::Fields& fields) { fields.Add("Id", Id); }
  friend bool operator==(Plant, Plant) = default;
};

struct Weather {
  bool rains = false;
};

class RainCondition final : public SimpleCondition<Weather> {
  ENGINE_TYPE(RainCondition)
 public:
  bool IsTrue(const Weather& weather, const ISelectorState&, int) const override {
    return weather.rains;
  }
};
ENGINE_DESCRIBE(RainCondition) {}

class AddCondition final : public engine::Object, public ISelectorCondition<Weather> {
 public:
  explicit AddCondition(float added) : m_Added(added) {}
  float GetWeight(const Weather&, const ISelectorState&, int, float weight) const override {
    return weight + m_Added;
  }

 private:
  float m_Added;
};

const SelectorItemClasses<Plant, Weather> g_Items;
using Choices = WeightedSelectorSetup<Plant, Weather>;

class Notes final : public ILogger {
 public:
  void Log(const std::string& log, LogType type) override {
    lines.push_back(log);
    if (type == LogType::Error) errors.push_back(log);
  }
  std::vector<std::string> lines, errors;
};

std::shared_ptr<WeightedSelectorItem<Plant, Weather>> Entry(int item, float weight) {
  auto entry = engine::Make<WeightedSelectorItem<Plant, Weather>>();
  entry->Item.Id = item;
  entry->m_Weight = weight;
  return entry;
}

template <typename Selector>
std::vector<int> Draw(Selector& selector, int count, Weather weather = {}) {
  std::vector<int> items;
  for (int i = 0; i < count; ++i) items.push_back(selector.SelectRandomItem(weather).Id);
  return items;
}

// Items 1, 2 when it rains, and a group of 3 and 4.
Choices Garden() {
  return engine::FromJson<Choices>(R"({"Items":[
      {"$type":"WeightedSelectorItem<Plant, Weather>","Item":{"Id":1}},
      {"$type":"ConditionalWeightedSelectorItem<Plant, Weather>","Item":{"Id":2},"m_Weight":50,
       "m_Condition":{"$type":"CompositeSelectionCondition<Weather>",
        "Conditions":[{"$type":"RainCondition"}]}},
      {"$type":"WeightedSelectorGroupItem<Plant, Weather>","m_Weight":2,"Setup":{"Items":[
       {"$type":"WeightedSelectorItem<Plant, Weather>","Item":{"Id":3}},
       {"$type":"WeightedSelectorItem<Plant, Weather>","Item":{"Id":4}}]}}]})",
                                   "garden");
}

TEST(WeightedSelectorSetupTest, PicksDependOnTheContextAndReplayFromTheSeed) {
  const Choices setup = Garden();
  EXPECT_THAT(setup.GetItems(), ElementsAre(Plant{1}, Plant{2}, Plant{3}, Plant{4}));
  const auto a = setup.GetSelector(5), b = setup.GetSelector(5);
  const std::vector<int> dry = Draw(*a, 50);
  EXPECT_EQ(dry, Draw(*b, 50));
  EXPECT_THAT(dry, testing::Not(testing::Contains(2)));
  EXPECT_THAT(dry, testing::IsSupersetOf({1, 3, 4}));
  EXPECT_THAT(Draw(*a, 50, {true}), testing::Contains(2).Times(testing::Gt(35)));
}

TEST(WeightedSelectorSetupTest, ABatchHoldsEveryItemOnce) {
  const auto selector = Garden().GetSelector(1);
  {
    const auto batch = selector->RequestUniqueSelectionBatch();
    EXPECT_EQ(selector->RequestUniqueSelectionBatch(), batch);
    EXPECT_THAT(Draw(*selector, 4, {true}), UnorderedElementsAre(1, 2, 3, 4));
    EXPECT_FALSE(selector->SelectRandomItem({true}).IsValid()) << "nothing is left";
  }
  EXPECT_TRUE(selector->SelectRandomItem({true}).IsValid());
}

TEST(WeightedSelectorSetupTest, AGroupWithoutItsSettingCantBeBuilt) {
  const auto group = engine::Make<WeightedSelectorSettingsItem<Plant, Weather>>();
  EXPECT_THROW((Choices{false, {group}}.GetSelector(1)), std::runtime_error);
}

TEST(WeightedSelectorSetupTest, WithoutReplacementEachWeightIsUsedUpFirst) {
  const auto selector = Choices{true, {Entry(1, 2), Entry(2, 1)}}.GetSelector(9);
  for (int round = 0; round < 3; ++round) {
    EXPECT_THAT(Draw(*selector, 3), UnorderedElementsAre(1, 1, 2));
  }
}

TEST(WeightedSelectorSetupTest, AnEmptySetupGivesUpAndSaysSo) {
  const auto notes = std::make_shared<Notes>();
  EXPECT_FALSE(Choices().GetSelector(1, notes)->SelectRandomItem({}).IsValid());
  EXPECT_EQ(notes->lines.size(), 16u + 5u + 1u);
  EXPECT_THAT(notes->errors,
              ElementsAre("SELECTOR ERROR ():Not able to select item after 15 retires"));
}

TEST(WeightedSelectorSetupTest, ConditionsCombine) {
  SelectorState state(1, 40, nullptr);
  CompositeSelectionCondition<Weather> both;
  EXPECT_EQ(both.GetWeight({}, state, 1, 3), 3);
  both.Conditions = {std::make_shared<AddCondition>(2.0f), std::make_shared<AddCondition>(5.0f)};
  EXPECT_EQ(both.GetWeight({}, state, 1, 1), 8);
  both.Type = ConditionType::Or;
  EXPECT_EQ(both.GetWeight({}, state, 1, 1), 6);
}

TEST(SelectorHistoryTest, RemembersTheNewestPicksWithTheirGroups) {
  SelectorHistory history(2);
  for (const int id : {1, 2}) history.LogItemSelection(id, false);
  history.LogItemSelection(7, true);
  history.LogItemSelection(3, false);
  const auto newest = history.GetSelectionHistory(5);
  ASSERT_EQ(newest.size(), 2u);
  EXPECT_TRUE(newest[0].IsKey(7) && newest[0].IsKey(3) && newest[1].IsKey(2));
  EXPECT_TRUE(history.GetSelectionHistory(-1)[0].IsKey(2));
  EXPECT_THROW(history.GetSelectionHistory(-2), std::invalid_argument);
}

TEST(SimpleRandomSelectorSetupTest, WeighsAndDraws) {
  const auto setup = engine::FromJson<SimpleRandomSelectorSetup<int>>(
      R"({"Items":[{"Item":5},{"Item":10,"m_Weight":3},{"Item":99,"m_Weight":0}]})", "setup");
  EXPECT_EQ(setup.GetWeightSum(), 4);
  EXPECT_EQ(setup.GetWeightAverage([](int item) { return static_cast<float>(item); }), 8.75f);
  const auto a = setup.GetSelector(3), b = setup.GetSelector(3);
  for (int i = 0; i < 50; ++i) {
    const int item = a->SelectRandomItem();
    EXPECT_TRUE(item == b->SelectRandomItem() && item != 99);
  }
}

}  // namespace
}  // namespace velmora
