#include "debug/wins/WinsDemo.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/canvas/Button.h"
#include "engine/draw/MadeContent.h"
#include "engine/motion/Puppet.h"
#include "engine/object/Disposal.h"
#include "engine/scene/SceneManager.h"
#include "engine/sound/AudioOutput.h"
#include "engine/sound/Mixer.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"
#include "framework/settings/SettingsManager.h"
#include "HasContent.h"
#include "LogCapture.h"
#include "slots/presentation/highwin/SlotHighWinScreen.h"

namespace velmora {
namespace {

class WinsDemoTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
    engine::LoadPicturesAndFonts();
    engine::Scenes().Load("wins");
    engine::Frames().Run(0.1);
    m_Demo = engine::Scenes().FindComponent<WinsDemo>();
  }
  void TearDown() override {
    engine::Scenes().Close();
    engine::EndAllWaits();
    engine::FreeDestroyed();
    engine::Frames().Run(0.1);  // the mixer lets go of what played
  }
  bool IsCelebrating() const { return bool(m_Demo->GetOnStack<SlotHighWinScreen>()); }
  // Until the grids were read, which another thread does.
  engine::Task<> PlayFirst(WinMultiplier win) {
    const engine::Task<> play = m_Demo->Play(win);
    while (m_Demo->SpinNumber() == 0) engine::Frames().Run(0.01);
    return play;
  }

  const engine::AudioOutput m_Unheard{engine::Mixer::Main(), false};
  engine::Ref<WinsDemo> m_Demo;
};

TEST_F(WinsDemoTest, TheNextSpinEndsAWinAtAnyMoment) {
  engine::Task<> play = PlayFirst({400});
  for (double seconds = 0; seconds < 6; seconds += 0.17) {
    engine::Frames().Run(seconds);
    const engine::Task<> next = m_Demo->Play({400});
    engine::Frames().Run(0.02);
    EXPECT_TRUE(play.IsFinished()) << seconds;
    EXPECT_FALSE(next.IsFinished()) << seconds;
    play = next;
  }
}

TEST_F(WinsDemoTest, AllWinnersMayCheerWithEachLine) {
  for (const auto& profile : BaseSettingsManager::GetAll<SlotWinLinesProfilesSettings>()) {
    profile->WinLineAnimationType = WinLineAnimationType::Parallel;
  }
  Forget(PlayFirst({400}));
  for (int i = 0; i < 20; ++i) {
    engine::Frames().Run(0.2);
    for (auto* symbol : engine::Scenes().FindNode("Reels")->FindAllInChildren<engine::Puppet>()) {
      EXPECT_LE(symbol->Motions().size(), 2) << "it begins anew before it has ended";
    }
  }
}

// Before its celebration, while that comes and while it counts.
TEST_F(WinsDemoTest, AHighWinEndsWithItsSceneAtAnyMoment) {
  for (const double seconds : {1.5, 2.7, 5.0}) {
    SCOPED_TRACE(seconds);
    Forget(PlayFirst({3000}));
    engine::Frames().Run(seconds);
    engine::Scenes().Close();
    engine::Frames().Run(1.5);
    engine::Scenes().Load("wins");
    engine::Frames().Run(0.1);
    m_Demo = engine::Scenes().FindComponent<WinsDemo>();
  }
}

TEST_F(WinsDemoTest, OneTapBringsTheAmountOfAHighWin) {
  const engine::Task<> play = PlayFirst({3000});
  for (const double seconds : {0.05, 0.5, 2.0}) {
    SCOPED_TRACE(seconds);
    while (!IsCelebrating()) engine::Frames().Run(0.05);
    engine::Frames().Run(seconds);
    engine::Scenes().FindNode("TapArea")->Find<engine::Button>()->Click();
    engine::Frames().Run(0.7);
    const auto screen = m_Demo->GetOnStack<SlotHighWinScreen>();
    ASSERT_TRUE(screen);
    EXPECT_EQ(screen->GetNode().FindChild("Stage/Amount/Text")->Find<engine::Label>()->GetText(),
              m_Demo->GetSpin().Win().ToText());
    engine::Frames().Run(1.5);
    EXPECT_FALSE(IsCelebrating());
    Forget(m_Demo->Play({3000}));
  }
}

TEST_F(WinsDemoTest, AHighWinWithoutAScreenHoldsNobodyUp) {
  const LogCapture log;
  const auto highWins = m_Demo->Services().Get<SimpleSlotHighWinAnimationProvider>();
  const engine::Task<> play = highWins->GetHighWinScreenCommand(SlotWinType(9))->PlayAsync();
  engine::Frames().Run(1);
  EXPECT_TRUE(play.IsFinished() && !play.HasFailed());
  EXPECT_THAT(log.Lines(), testing::Contains(testing::HasSubstr("failed")));
}

}  // namespace
}  // namespace velmora
