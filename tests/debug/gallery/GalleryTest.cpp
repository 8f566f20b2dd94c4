#include "debug/gallery/Gallery.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "engine/canvas/Button.h"
#include "engine/draw/MadeContent.h"
#include "engine/object/Disposal.h"
#include "engine/scene/SceneManager.h"
#include "engine/sound/AudioOutput.h"
#include "engine/sound/Mixer.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"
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
    EXPECT_TRUE(m_Gallery->GetOnStack<GalleryPopup>());
    tap("Close");
    EXPECT_FALSE(m_Gallery->GetOnStack<GalleryPopup>());
  }
  for (const char* button :
       {"Gift", "Bell", "Star", "PlayParade", "PlayParade", "Lobby", "Feature", "Back"}) {
    tap(button);
  }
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
