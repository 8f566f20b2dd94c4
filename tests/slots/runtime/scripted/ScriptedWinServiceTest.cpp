#include "slots/runtime/scripted/ScriptedWinService.h"

#include "engine/data/Json.h"
#include "slots/outcome/GameSettingsTest.h"
#include "slots/runtime/scripted/SlotUserData.h"
#include "slots/runtime/TestRunningSlot.h"

namespace velmora {
namespace {

using testing::ElementsAre;

class TestClock final : public engine::Object, public ITimeService {
 public:
  engine::DateTime Now() const override { return now; }
  engine::DateTime UtcNow() const override { return now; }
  float Time() const override { return 0; }
  engine::DateTime now{2026, 1, 1};
};

class UserData final : public engine::Object, public IDataModuleProvider {
 public:
  DataModule* Find(const std::type_info&, std::string_view) override { return slots.get(); }
  std::shared_ptr<SlotUserData> slots = engine::Make<SlotUserData>();
};

// Delivers one kind of outcome and remembers what it was asked for.
class Deliverer final : public engine::Object, public ISpinResultProvider {
 public:
  explicit Deliverer(SlotWinKind kind) : m_Kind(kind) {}
  std::shared_ptr<SpinResult> GetSpinResult() override { return nullptr; }
  bool CanActivate(const WinTypeBase& winType) const override { return winType.Kind() == m_Kind; }
  void Activate(const WinTypeBase& winType) override {
    const auto* win = dynamic_cast<const WinTypeMultiplier*>(&winType);
    delivered.push_back(win ? static_cast<int>(win->multiplier.Percent) : -1);
  }
  std::vector<int> delivered;

 private:
  SlotWinKind m_Kind;
};

class WinList final : public engine::Object, public ISlotWinListProvider {
 public:
  const std::vector<WinMultiplier>& GetWinList() const override { return wins; }
  std::vector<WinMultiplier> wins = {{0}, {1500}, {2500}, {4000}};
};

class ScriptedWinServiceTest : public GameSettingsTest {
 protected:
  void Start(const char* scriptedWins) {
    engine::PopulateFromJson(*BaseSettingsManager::Get<ScriptedWinSettings>(), scriptedWins,
                             "wins");
    data->slots->Initialize(*data, nullptr);
    context->SetDataModules(data);
    for (const std::shared_ptr<engine::Object>& each :
         std::initializer_list<std::shared_ptr<engine::Object>>{clock, slot, wins, features,
                                                                winList}) {
      context->Services().Register(each);
    }
    service->Initialize(context);
    service->EnterSlot(context->Services());
  }
  void Spin(int winPercent = 0) {
    for (const auto& each : slot->preProcessors) each->PreProcessSpin();
    slot->result = std::make_shared<SpinResult>();
    slot->result->winMultiplier = {winPercent};
    for (const auto& each : slot->listeners) each->OnSpin(slot->Data(), 0);
  }

  std::shared_ptr<TestClock> clock = engine::Make<TestClock>();
  std::shared_ptr<UserData> data = engine::Make<UserData>();
  std::shared_ptr<TestRunningSlot> slot = engine::Make<TestRunningSlot>();
  std::shared_ptr<Deliverer> wins = engine::Make<Deliverer>(SlotWinKind::WinMultiplier);
  std::shared_ptr<Deliverer> features = engine::Make<Deliverer>(SlotWinKind::FeatureGame);
  std::shared_ptr<WinList> winList = engine::Make<WinList>();
  std::shared_ptr<ScriptedWinService> service = engine::Make<ScriptedWinService>();
};

TEST_F(ScriptedWinServiceTest, TheFirstRuleThatHoldsFires) {
  Start(R"({"ScriptedWins":[
    {"Enabled":false,"WinTypes":[{"$type":"WinTypeFeatureGame"}]},
    {"Condition":{"$type":"SerializedCompositeCondition","Conditions":[
       {"$type":"SpinCountSerializedCondition","m_Compare":"EQUALS","m_SpinCount":{"m_Value":2}},
       {"$type":"ScriptedWinCountSerializedCondition","m_Compare":"LESS","m_Count":5}]},
     "WinTypes":[{"$type":"WinTypeMultiplier","m_MultiplierFrom":{"Percent":2200},"m_MultiplierTo":{"Percent":3000}}]},
    {"Condition":{"$type":"SpinsSinceWinTypeSerializedCondition","m_WinType":"BigWin","m_SpinCountSince":{"m_Value":2}},
     "WinTypes":[{"$type":"WinTypeFeatureGame"}]}]})");
  Spin();
  Spin();
  EXPECT_THAT(wins->delivered, ElementsAre());
  Spin(2500);  // both hold: the first fires
  EXPECT_THAT(wins->delivered, ElementsAre(2500));
  EXPECT_THAT(features->delivered, ElementsAre());
  for (int i = 0; i < 3; ++i) Spin();
  EXPECT_THAT(features->delivered, ElementsAre(-1));
  EXPECT_EQ(data->slots->ScriptedWinCount(), 2);
  EXPECT_EQ(data->slots->TotalSpinCount(), 6);

  service->LeaveSlot();
  EXPECT_TRUE(slot->preProcessors.empty() && slot->listeners.empty());
  EXPECT_EQ(data->slots->CurrentSlotSpinCount(), 0);
}

TEST_F(ScriptedWinServiceTest, TimeAndRandomThresholdsHoldBack) {
  Start(R"({"ScriptedWins":[
    {"Condition":{"$type":"SerializedCompositeCondition","Conditions":[
       {"$type":"LastScriptedWinTimeSerializedCondition","m_TimeFromLastWin":"01:00:00"},
       {"$type":"SpinCountSerializedCondition","m_SpinCountType":"CurrentSlot",
        "m_SpinCount":{"m_Randomized":true,"m_From":3,"m_To":5}}]},
     "WinTypes":[{"$type":"WinTypeFeatureGame"}]}]})");
  const auto spinsUntilWin = [this] {
    const std::size_t before = features->delivered.size();
    int spins = 0;
    while (features->delivered.size() == before && spins < 20) {
      Spin();
      ++spins;
    }
    return spins;
  };
  const int first = spinsUntilWin();
  EXPECT_TRUE(first >= 4 && first <= 6) << first;
  EXPECT_EQ(spinsUntilWin(), 20) << "within the hour";
  clock->now += engine::TimeSpan::FromHours(1);
  EXPECT_EQ(spinsUntilWin(), 1);
}

}  // namespace
}  // namespace velmora
