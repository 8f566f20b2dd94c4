#include "framework/audio/AudioManager.h"

#include <gtest/gtest.h>

#include "engine/data/AssetStore.h"
#include "engine/data/Files.h"
#include "engine/sound/Mixer.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"
#include "framework/audio/AudioSystemSettings.h"
#include "framework/settings/SettingsManager.h"
#include "LogCapture.h"
#include "TestFolder.h"

namespace velmora {
namespace {

// The game's own settings name only what exists.
TEST(AudioSettingsTest, EverySoundOfTheGameExists) {
  const std::filesystem::path made = engine::GameFolder() / "build/content";
  if (!std::filesystem::exists(made)) GTEST_SKIP() << "tools/content has not run";
  const auto settings = engine::AssetStore::Main().Load<AudioSystemSettings>("Settings/Music");
  ASSERT_TRUE(settings);
  for (const auto& action : settings->GetAllActions()) {
    EXPECT_FALSE(action->Clips.empty()) << action->ID;
    EXPECT_TRUE(engine::Mixer::Main().FindGroup(action->MixerGroup)) << action->MixerGroup;
    for (const AudioClipSettings& clip : action->Clips) {
      EXPECT_TRUE(std::filesystem::exists(made / (clip.AudioClipSource.Key() + ".wav")))
          << clip.AudioClipSource.Key();
    }
  }
}

}  // namespace
}  // namespace velmora
