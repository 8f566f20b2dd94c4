#include "framework/commands/CommandProcessor.h"

#include <gmock/gmock.h>

#include "framework/app/Context.h"
#include "LogCapture.h"

namespace velmora {
namespace {

using Calls = std::vector<std::string>;

class Flag final : public engine::Object, public ICondition {
 public:
  explicit Flag(bool value) : value(value) {}
  bool IsTrue() const override { return value; }
  bool value;
};

class ShowPopup final : public DisposableCommand, public IInitializeWithContext<IContext> {
 public:
  ShowPopup(Calls& calls, std::string name, int priority, std::vector<HashString> categories)
      : DisposableCommand(priority, std::move(categories)),
        m_Calls(calls),
        m_Name(std::move(name)) {}
  void Initialize(engine::Ref<IContext>) override { m_Calls.push_back("init " + m_Name); }
  void DeInitialize() override { m_Calls.push_back("deinit " + m_Name); }
  void DisposeWhen(std::shared_ptr<ICondition> condition) { m_DisposeCondition = condition; }
  using Command::Finish;

 private:
  void OnExecute() override {
    m_Calls.push_back(m_Name);
    if (m_Name == "broken") throw std::runtime_error("No such popup");
  }

  Calls& m_Calls;
  std::string m_Name;
};

class CommandProcessorTest : public testing::Test {
 protected:
  std::shared_ptr<ShowPopup> Add(std::string name, int priority,
                                 std::vector<HashString> categories) {
    auto command =
        engine::Make<ShowPopup>(m_Calls, std::move(name), priority, std::move(categories));
    m_Processor->RegisterCommand(command);
    return command;
  }
  Calls Take() { return std::exchange(m_Calls, {}); }

  Calls m_Calls;
  std::shared_ptr<CommandProcessor> m_Processor = engine::Make<CommandProcessor>();
};

TEST_F(CommandProcessorTest, RunsOneAtATimeByPriorityThenRegistration) {
  const auto low = Add("low", 1, {"Level"});
  const auto first = Add("first", 5, {"Level", "Win"});
  const auto second = Add("second", 5, {"Level"});
  first->AsRepeatable();
  m_Processor->Process("Level");
  m_Processor->Process("Win");  // queued once
  EXPECT_EQ(Take(), Calls({"first"}));
  first->Finish();
  first->Finish();
  EXPECT_EQ(Take(), Calls({"second"}));
  second->Finish();
  low->Finish();
  EXPECT_EQ(Take(), Calls({"low"}));
  EXPECT_FALSE(m_Processor->IsSomethingImportantRunning());

  m_Processor->Process("Level");
  EXPECT_EQ(Take(), Calls({"first"}));  // the others have had their turn
  EXPECT_EQ(m_Processor->GetAllCommands().size(), 1u);
  EXPECT_EQ(first->ToText(), "ShowPopup_P5_CLevel,Win_RTrue_BFalse");
}

TEST_F(CommandProcessorTest, AsksConditionsWhenQueuedAndWhenTheTurnComes) {
  auto flag = engine::Make<Flag>(true);
  const auto offer = Add("offer", 2, {"Shop"});
  const auto gift = Add("gift", 1, {"Shop"});
  gift->When(flag);
  m_Processor->Process("Shop");
  flag->value = false;
  offer->Finish();
  EXPECT_EQ(Take(), Calls({"offer"}));
  flag->value = true;
  m_Processor->Process("Shop");
  EXPECT_EQ(Take(), Calls({"gift"}));
}

TEST_F(CommandProcessorTest, ABlockingCommandDropsTheQueueBehindIt) {
  const auto level = Add("level", 2, {"Win"});
  level->AsBlocking();
  Add("rate us", 1, {"Win"})->AsNotImportant();
  m_Processor->Process("Win");
  EXPECT_TRUE(m_Processor->IsSomethingImportantRunning());
  level->Finish();
  EXPECT_EQ(Take(), Calls({"level"}));
  m_Processor->Process("Win");
  EXPECT_EQ(Take(), Calls({"rate us"}));
  EXPECT_FALSE(m_Processor->IsSomethingImportantRunning());
}

TEST_F(CommandProcessorTest, ALastingCommandIsNeverDropped) {
  const auto level = Add("level", 2, {"Win"});
  level->AsBlocking();
  Add("offer", 1, {"Win"});
  Add("sale", 1, {"Win"})->AsLasting();
  m_Processor->Process("Win");
  level->Finish();
  EXPECT_EQ(Take(), Calls({"level", "sale"}));
}

class BrokenCondition final : public engine::Object, public ICondition {
  bool IsTrue() const override { throw std::runtime_error("No such level"); }
};

TEST_F(CommandProcessorTest, ACommandThatFailsHidesNoOther) {
  Add("unsure", 3, {"Win"})->When(engine::Make<BrokenCondition>());
  Add("broken", 2, {"Win"});
  const auto level = Add("level", 1, {"Win"});
  const LogCapture log;
  m_Processor->Process("Win");
  EXPECT_EQ(Take(), Calls({"broken", "level"}));
  level->Finish();
  EXPECT_FALSE(m_Processor->IsSomethingImportantRunning());
  EXPECT_THAT(log.Lines(), testing::ElementsAre(testing::HasSubstr("No such level"),
                                                testing::HasSubstr("No such popup")));
}

TEST_F(CommandProcessorTest, GivesCommandsTheirContextAndTakesItBack) {
  auto context = engine::Make<AppContext>();
  m_Processor = engine::Make<CommandProcessor>(
      engine::Make<CommandInitializer>(ContextInitializers::For<AppContext>(context)));
  const auto popup = Add("popup", 1, {"Hub"});
  const auto tutorial = Add("tutorial", 1, {"Hub"});
  tutorial->DisposeWhen(engine::Make<Flag>(true));
  m_Processor->Process("Hub");
  popup->Finish();
  EXPECT_EQ(Take(),
            Calls({"init popup", "init tutorial", "deinit tutorial", "popup", "deinit popup"}));
  EXPECT_TRUE(m_Processor->GetAllCommands().empty());
}

}  // namespace
}  // namespace velmora
