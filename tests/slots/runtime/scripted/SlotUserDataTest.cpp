#include "slots/runtime/scripted/SlotUserData.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/data/Json.h"

namespace velmora {
namespace {

using enum SlotWinType;

class NoModules final : public IDataModuleProvider {
 public:
  DataModule* Find(const std::type_info&, std::string_view) override { return nullptr; }
};

TEST(SlotUserDataTest, CountsSpinsSinceEachWin) {
  auto data = engine::Make<SlotUserData>();
  // A profile from before most win types.
  engine::PopulateFromJson(
      *data, R"({"m_WinTypeSpinCounts":[{"WinType":2,"SpinCountSince":5}],"m_TotalSpinCount":9})",
      "SlotData");
  NoModules modules;
  data->Initialize(modules, nullptr);
  const auto since = [&](SlotWinType type) { return data->SpinCountSince(type); };

  data->RegisterSpin(NoWin, false);
  EXPECT_EQ(since(NoWin), 0);
  EXPECT_EQ(since(NormalWin), 1);
  EXPECT_EQ(since(BigWin), 6);
  data->RegisterSpin(BigWin, false);
  EXPECT_EQ(since(BigWin), 0);
  EXPECT_EQ(since(HugeWin), 2);
  EXPECT_EQ(data->SpinsSinceFeatureGame(), 2);
  data->RegisterSpin(NormalWin, true);
  EXPECT_EQ(data->SpinsSinceFeatureGame(), 0);
  EXPECT_EQ(data->TotalSpinCount(), 12);
  data->SlotExited();
  EXPECT_EQ(data->CurrentSlotSpinCount(), 0);
  EXPECT_EQ(data->SessionSpinCount(), 3);
  EXPECT_TRUE(data->IsDirty());
  EXPECT_THAT(engine::ToJson(*data), testing::Not(testing::HasSubstr("Session")));
}

}  // namespace
}  // namespace velmora
