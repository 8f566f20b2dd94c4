#include "debug/gallery/Gallery.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "engine/canvas/Button.h"
#include "engine/data/Files.h"
#include "engine/draw/Font.h"
#include "engine/draw/SpriteStore.h"
#include "engine/object/Disposal.h"
#include "engine/scene/SceneManager.h"
#include "engine/sound/AudioOutput.h"
#include "engine/sound/Mixer.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"

namespace velmora {
namespace {

void Tap(const char* name) {
  engine::Scenes().FindNode(name)->Find<engine::Button>()->Click();
  engine::Frames().Run(3);
}

// The templates that the game's own screens are built from; a fault in one of them is a warning.
TEST(GalleryTest, ShowsItsWidgetsAndPopups) {
  const std::filesystem::path content = engine::GameFolder() / "build/content";
  if (!exists(content)) GTEST_SKIP() << "tools/content has made no pictures yet";
  engine::SpriteStore::Main().Load(content / "pictures.json");
  engine::FontStore::Main().Load(content / "fonts/fonts.json");
  const engine::AudioOutput unheard(engine::Mixer::Main(), false);
  engine::Scenes().Load("gallery");
  engine::Frames().Run(0.1);
  Gallery& gallery = *engine::Scenes().FindComponent<Gallery>();
  for (const char* popup : {"Message", "Question", "Slow"}) {
    SCOPED_TRACE(popup);
    Tap(popup);
    EXPECT_TRUE(gallery.GetOnStack<GalleryPopup>());
    Tap("Close");
    EXPECT_FALSE(gallery.GetOnStack<GalleryPopup>());
  }
  for (const char* button :
       {"Gift", "Bell", "Star", "PlayParade", "PlayParade", "Lobby", "Feature", "Back"}) {
    Tap(button);
  }
  engine::Scenes().Close();
  engine::EndAllWaits();
  engine::FreeDestroyed();
  engine::Frames().Run(0.1);  // the mixer lets go of what played
}

}  // namespace
}  // namespace velmora
