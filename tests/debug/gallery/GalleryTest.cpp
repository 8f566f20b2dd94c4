#include "debug/gallery/Gallery.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "engine/canvas/Button.h"
#include "engine/canvas/PointerRouter.h"
#include "engine/draw/MadeContent.h"
#include "engine/object/Disposal.h"
#include "engine/scene/SceneManager.h"
#include "engine/sound/AudioOutput.h"
#include "engine/sound/Mixer.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"
#include "framework/tutorials/TutorialGraphicOverlay.h"
#include "HasContent.h"

namespace velmora {
namespace {

class GalleryTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
    engine::LoadPicturesAndFonts();
    Open();
  }
  void TearDown() override {
    engine::Scenes().Close();
    engine::EndAllWaits();
    engine::FreeDestroyed();
    engine::Frames().Run(0.1);  // the mixer lets go of what played
  }

  void Open() {
    engine::Scenes().Load("gallery");
    engine::Frames().Run(0.1);
    m_Gallery = engine::Scenes().FindComponent<Gallery>();
  }
  static void Click(const char* name) {
    engine::Scenes().FindNode(name)->Find<engine::Button>()->Click();
  }

  const engine::AudioOutput m_Unheard{engine::Mixer::Main(), false};
  engine::Ref<Gallery> m_Gallery;
};

// The templates that the game's own screens are built from; a fault in one of them is a warning.
TEST_F(GalleryTest, ShowsItsWidgetsAndPopups) {
  const auto tap = [](const char* name) {
    Click(name);
    engine::Frames().Run(3);
  };
  for (const char* popup : {"Message", "Question", "Slow"}) {
    SCOPED_TRACE(popup);
    tap(popup);
    EXPECT_NE(m_Gallery->GetTopOnStack(), m_Gallery->GetOnStack<GalleryScreen>());
    tap("Close");
    EXPECT_EQ(m_Gallery->GetTopOnStack(), m_Gallery->GetOnStack<GalleryScreen>());
  }
  for (const char* button : {"Gift", "Bell", "Star", "PlayParade", "PlayParade", "Lobby", "Feature",
                             "Back", "Offline", "Ok", "Ok", "Ok"}) {
    tap(button);
  }
}

// The overlay of the tour keeps all taps but those on its target.
TEST_F(GalleryTest, TourLetsItsTargetBeTapped) {
  const auto centerOf = [](const char* name) {
    const auto corners = engine::Scenes().FindNode(name)->GetWorldCorners();
    return Lerp(corners[0].XY(), corners[2].XY(), 0.5f);
  };
  const auto canBeTapped = [&](const char* name) {
    return engine::GamePointers().FindClickable(centerOf(name)) == engine::Scenes().FindNode(name);
  };
  const auto press = [](engine::Vec2 place) {
    for (const auto type :
         {engine::WindowEvent::Type::PointerDown, engine::WindowEvent::Type::PointerUp}) {
      engine::GameInput().Feed({.type = type, .position = place});
      engine::Frames().Run(0.1);
    }
  };
  Click("BeginTour");
  engine::Frames().Run(0.1);
  EXPECT_FALSE(canBeTapped("Slow"));
  press(centerOf("Next"));
  press(centerOf("Next"));
  EXPECT_TRUE(canBeTapped("Slow"));
  EXPECT_FALSE(canBeTapped("Message"));

  auto* const overlay = engine::Scenes().FindComponent<TutorialGraphicOverlay>();
  overlay->InvalidateLastClick();
  const engine::Task<bool> anyClick = overlay->WaitForAnyClick({});
  const engine::Task<> targetClick = overlay->WaitForTargetClick({});
  press(centerOf("Message"));
  EXPECT_TRUE(anyClick.IsFinished() && !anyClick.Result());
  EXPECT_FALSE(targetClick.IsFinished());
  press(centerOf("Slow"));
  EXPECT_TRUE(targetClick.IsFinished());
  engine::Frames().Run(3);
  EXPECT_TRUE(m_Gallery->GetOnStack<GalleryPopup>());
}

// Whatever moves, loads or sounds at that moment.
TEST_F(GalleryTest, LeavingItLeavesNothingBehind) {
  std::map<std::string, int> left;
  for (const double seconds : {0.0, 0.1, 0.4, 2.2}) {
    for (const char* button : {"Slow", "Message", "Gift", "Bell", "Star", "PlayParade", "Lobby"}) {
      Click(button);
    }
    engine::Frames().Run(seconds);
    m_Gallery->Close(GalleryPopup::ID);
    engine::Scenes().UnloadAll();
    // Sounds are decoded by other threads.
    do engine::Frames().Run(0.1);
    while (!engine::WaitingTasks().empty());
    engine::Frames().Run(0.1);
    if (seconds > 0) EXPECT_EQ(engine::LivingObjects(), left) << seconds;
    left = engine::LivingObjects();
    Open();
  }
}

}  // namespace
}  // namespace velmora
