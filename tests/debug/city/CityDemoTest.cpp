#include "debug/city/CityDemo.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/draw/MadeContent.h"
#include "engine/object/Disposal.h"
#include "engine/scene/SceneManager.h"
#include "engine/sound/AudioOutput.h"
#include "engine/sound/Mixer.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"
#include "HasContent.h"
#include "LogCapture.h"
#include "slots/collecting/city/DuskarrowCityScreen.h"

namespace velmora {
namespace {

using engine::Frames;
using engine::Scenes;

// The first game wins the first two rows.
class CityDemoTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
    engine::LoadPicturesAndFonts();
    EnterCity();
  }
  void TearDown() override {
    LeaveCity();
    engine::EndAllWaits();
    engine::FreeDestroyed();
    Frames().Run(0.1);  // the mixer lets go of what played
  }
  void EnterCity() {
    Scenes().Load("city");
    Frames().Run(0.1);
    m_Demo = Scenes().FindComponent<CityDemo>();
    m_Demo->Play();
    Frames().Run(1.5);
    m_Demo->GetTopOnStack()->CloseScreen();  // its start screen
    do {
      Frames().Run(0.05);
      m_City = dynamic_cast<DuskarrowCityScreen*>(m_Demo->GetTopOnStack().Get());
    } while (!m_City);
  }
  void LeaveCity() { Scenes().Close(); }

  template <typename T>
  T* Find() const {
    return m_City->GetNode().template FindInChildren<T>();
  }
  MultiRiskCollectingGameContext& Game() const { return *m_Demo->GetGame(); }
  bool HasChoice() const { return m_City->GetNode().FindChild("All/Risk")->IsActiveInTree(); }
  bool RunToChoice() {
    for (double seconds = 0; seconds < 6 && !HasChoice(); seconds += 0.1) Frames().Run(0.1);
    return HasChoice();
  }

  const engine::AudioOutput m_Unheard{engine::Mixer::Main(), false};
  engine::Ref<CityDemo> m_Demo;
  engine::Ref<DuskarrowCityScreen> m_City;
};

TEST_F(CityDemoTest, TheBackKeyCollectsWhileThereIsTheChoice) {
  m_City->OnPhysicalBackButtonPressed();  // on the way in
  ASSERT_TRUE(RunToChoice());
  m_City->OnRiskButtonClicked();
  m_City->OnRiskButtonClicked();
  Frames().Run(1);
  m_City->OnPhysicalBackButtonPressed();
  ASSERT_TRUE(RunToChoice());
  EXPECT_EQ(Game().CurrentTierIndex(), 0);
  EXPECT_EQ(Game().TotalWinMultiplier(), WinMultiplier{200});
  m_City->OnPhysicalBackButtonPressed();
  Frames().Run(1);
  EXPECT_FALSE(m_Demo->GetOnStack<MultiRiskCollectingGameScreen>());
}

TEST_F(CityDemoTest, APickCountsAlsoIfItCantBeShown) {
  ASSERT_TRUE(RunToChoice());
  const LogCapture log;
  Find<DuskarrowCitySwarm>()->GetNode().Destroy();
  m_City->OnRiskButtonClicked();
  ASSERT_TRUE(RunToChoice());
  EXPECT_EQ(Game().TotalWinMultiplier(), WinMultiplier{200});
  EXPECT_EQ(Find<ParalaxZoomController>()->CurrentZ(), 1);
  EXPECT_THAT(log.Lines(), testing::Contains(testing::HasSubstr("without an animation")));
}

TEST_F(CityDemoTest, TheGameMayEndAtAnyMomentOfAPick) {
  for (double seconds = 0.1; seconds < 5; seconds += 0.7) {
    ASSERT_TRUE(RunToChoice());
    m_City->OnRiskButtonClicked();
    Frames().Run(seconds);
    LeaveCity();
    Frames().Run(0.5);
    EnterCity();
  }
}

TEST_F(CityDemoTest, TheSwarmStopsOverTheHouseThatWasDrawn) {
  ASSERT_TRUE(RunToChoice());
  auto* const swarm = Find<DuskarrowCitySwarm>();
  const auto houses =
      m_City->GetNode().FindChild("All/City/Row 1")->FindAllInChildren<DuskarrowBuildingWidget>();
  const DuskarrowBuildings row(houses.begin(), houses.end());
  const auto sweep = [&](const DuskarrowBuildings& over, int drawn) {
    const engine::Task<> flight = swarm->Sweep(over, drawn);
    while (!flight.IsFinished()) Frames().Run(0.1);
    const float place = over[drawn]->GetNode().GetWorldPosition().x;
    EXPECT_NEAR(swarm->GetNode().GetWorldPosition().x, place, 1) << drawn;
  };
  for (int i = 0; i < std::ssize(row); ++i) sweep(row, i);
  sweep({row[2]}, 0);
}

TEST_F(CityDemoTest, AHouseThatWasWonGrowsBeforeTheCameraLeavesIt) {
  ASSERT_TRUE(RunToChoice());
  const auto* const struck = m_City->GetNode().FindChild("All/City/Row 1/Houses/House 3");
  m_City->OnRiskButtonClicked();
  while (Find<ParalaxZoomController>()->CurrentZ() == 0) Frames().Run(0.05);
  EXPECT_FALSE(struck->Find<DuskarrowBuildingWidget>()->ShouldAnimChange(
      Game().GetCollectingItemLevel(0, 2)));
}

TEST_F(CityDemoTest, HousesThatOpenAreShownAndThenTheRowThatIsPlayed) {
  ASSERT_TRUE(RunToChoice());
  auto* const city = Find<DuskarrowCity>();
  const auto* const camera = Find<ParalaxZoomController>();
  const auto farthestOfChanges = [&] {
    const engine::Task<> changes = city->AnimAllHouseChanges({});
    float farthest = 0;
    while (!changes.IsFinished()) {
      Frames().Run(0.1);
      farthest = std::max(farthest, camera->CurrentZ());
    }
    return farthest;
  };
  Game().DebugUnlockHighestTiers();
  EXPECT_EQ(farthestOfChanges(), 2);
  EXPECT_EQ(camera->CurrentZ(), 0);
  const auto* const locked = m_City->GetNode().FindChild("All/City/Row 3/Houses/House 2");
  EXPECT_FALSE(locked->Find<DuskarrowBuildingWidget>()->ShouldAnimChange(
      Game().GetCollectingItemLevel(2, 1)));
  Game().Data->ClearAllCollectedItemCounts();
  EXPECT_EQ(farthestOfChanges(), 0) << "from there one sees the whole city";
}

}  // namespace
}  // namespace velmora
