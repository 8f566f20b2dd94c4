#include <gtest/gtest.h>

#include <limits>

#include "engine/data/Json.h"
#include "framework/core/CompositeCondition.h"
#include "framework/core/ConditionCompare.h"
#include "framework/core/SerializedCondition.h"
#include "LogCapture.h"

namespace velmora {
namespace {

TEST(ConditionTest, ComparesTheMeasuredNumberWithTheWantedOne) {
  using enum ConditionCompare;
  // What each comparison says of 3 against 4, 4 and 5.
  const std::tuple<ConditionCompare, bool, bool, bool> cases[] = {
      {GREAT, false, false, true},
      {LESS, true, false, false},
      {EQUALS, false, true, false},
      {GREAT_EQUALS, false, true, true},
      {LESS_EQUALS, true, true, false},
      {NOT_EQUALS, true, false, true},
      {ConditionCompare(6), false, false, false}};
  for (const auto& [compare, below, same, above] : cases) {
    SCOPED_TRACE(static_cast<int>(compare));
    EXPECT_EQ(Compare(compare, 3, 4), below);
    EXPECT_EQ(Compare(compare, 4, 4), same);
    EXPECT_EQ(Compare(compare, 5.0f, 4.0f), above);
    EXPECT_FALSE(Compare(compare, std::numeric_limits<double>::quiet_NaN(), 4.0));
  }
  EXPECT_TRUE(Compare(EQUALS, 1.0f, 1.000005f));
  EXPECT_TRUE(Compare(NOT_EQUALS, 1.0, 1.00002));
}

TEST(ConditionTest, CompositesAskUpToTheDecidingOne) {
  std::string asked;
  const auto answer = [&asked](char name, bool value) {
    return engine::Make<DelegateCondition>([&asked, name, value] {
      asked += name;
      return value;
    });
  };
  EXPECT_FALSE(AndCondition({answer('a', true), answer('b', false), answer('c', true)}).IsTrue());
  EXPECT_TRUE(
      OrCondition({answer('d', false), nullptr, answer('e', true), answer('f', true)}).IsTrue());
  EXPECT_EQ(asked, "abde");
  EXPECT_TRUE(OrCondition({nullptr}).IsTrue());
}

TEST(ConditionTest, WhatCantBeReadNeverHolds) {
  const LogCapture log;
  for (const char* unreadable : {R"({"$type":"Nothing"})", "{}", "5"}) {
    const auto conditions = engine::FromJson<std::vector<std::shared_ptr<SerializedCondition>>>(
        fmt::format(R"([{}, null, {{"$type":"SerializedCompositeCondition"}}])", unreadable), "s",
        engine::JsonUse::Content);
    ASSERT_EQ(conditions.size(), 2u);
    EXPECT_FALSE(conditions[0]->CreateInstance()->IsTrue());
    EXPECT_TRUE(conditions[1]->CreateInstance()->IsTrue());
  }
  EXPECT_EQ(log.Lines().size(), 6u);
}

class Door final : public engine::Object,
                   public ICondition,
                   public IPrepearable,
                   public IInitialize,
                   public IInitializeWithContext<IContext> {
 public:
  bool IsTrue() const override { return !calls.empty(); }
  void Prepare() override { calls += "prepare "; }
  void Initialize() override { calls += "initialize "; }
  void Initialize(engine::Ref<IContext>) override { calls += "context "; }
  void DeInitialize() override { calls += "end"; }
  static inline std::string calls;
};

class SerializedDoor final : public SerializedCondition {
  ENGINE_TYPE(SerializedDoor)
 public:
  std::shared_ptr<ICondition> CreateInstance() const override { return engine::Make<Door>(); }
};
ENGINE_DESCRIBE(SerializedDoor) {}

TEST(ConditionTest, StoredConditionsAreLedAsOne) {
  const auto stored = engine::FromJson<std::shared_ptr<SerializedCondition>>(
      R"({"$type":"SerializedCompositeCondition","ConditionType":1,"Conditions":[
          {"$type":"SerializedCompositeCondition","Conditions":[{"$type":"SerializedDoor"}]}]})",
      "door");
  const auto condition = stored->CreateInstance();
  EXPECT_FALSE(condition->IsTrue());
  auto& composite = dynamic_cast<CompositeCondition&>(*condition);
  composite.Initialize(engine::Make<AppContext>());
  composite.Prepare();
  composite.DeInitialize();
  EXPECT_EQ(Door::calls, "initialize context prepare end");
  EXPECT_TRUE(condition->IsTrue());
}

}  // namespace
}  // namespace velmora
