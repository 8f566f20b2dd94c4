#include "framework/audio/AudioManager.h"

#include <gmock/gmock.h>
#include <sndfile.h>

#include <cmath>

#include "engine/canvas/Button.h"
#include "engine/data/AssetStore.h"
#include "engine/data/Files.h"
#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/sound/Mixer.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"
#include "framework/animation/PlayAudioActionAnimationCommand.h"
#include "framework/audio/AudioSystemSettings.h"
#include "framework/audio/SoundPlayer.h"
#include "framework/settings/SettingsManager.h"
#include "LogCapture.h"
#include "TestFolder.h"

namespace velmora {
namespace {

using engine::Mixer;
using engine::Ref;

constexpr int kFrame = Mixer::kRate / 100;

class AudioTestSettings final : public BaseSettingsManager {
  ENGINE_TYPE(AudioTestSettings)
  void OnInitialize() override { ConstructSettings<AudioSystemSettings>("Music"); }
};
ENGINE_DESCRIBE(AudioTestSettings) { BaseSettingsManager::DescribeTo(fields); }

// Each clip is one long value, so that what is heard names the clip: "a" is 1000, "b" 2000 ...
constexpr const char* kSounds = R"({
  "$type": "AudioSystemSettings", "ID": "Music----------------A",
  "MusicVolumes": ["MusicVolume"], "SFXVolumes": ["EffectsVolume"],
  "m_Actions": [
    {"ID": "songs", "IsPlaylist": true, "MixerGroup": "Music", "RandomMode": "Sequential", "Clips": ["a", "b", "c"]},
    {"ID": "resuming", "IsPlaylist": true, "PauseOnly": true, "RandomMode": "Sequential", "Clips": ["a", "b", "c"]},
    {"ID": "long", "IsPlaylist": true, "PauseOnly": true, "RandomMode": "Sequential", "Clips": ["d", "a"]},
    {"ID": "game", "IsPlaylist": true, "Clips": ["a"]},
    {"ID": "feature", "IsPlaylist": true, "Clips": ["b"]},
    {"ID": "win", "IsPlaylist": true, "Clips": ["c"]},
    {"ID": "broken", "IsPlaylist": true, "RandomMode": "Sequential", "Clips": ["a", "missing"]},
    {"ID": "part", "Clips": [{"AudioClipSource": "a", "StartPos": 0.25, "EndPos": 0.75}]},
    {"ID": "loop", "Loop": true, "MasterVolume": 0.5, "Clips": [{"AudioClipSource": "b", "Volume": 1.5}]},
    {"ID": "spaced", "TimeSafeZoneSeconds": 0.1, "Clips": ["a"]},
    {"ID": "on-beat", "OnBeat": true, "Clips": ["b"]},
    {"ID": "in-key", "InKey": true, "Clips": ["b"]},
    {"ID": "phrase", "LowersMusic": 6.0206, "Clips": ["b"]},
    {"ID": "drum", "Clips": ["e"]},
    {"ID": "never", "PlayProbability": 0, "Clips": ["a"]},
    {"ID": "disabled", "Enabled": false, "Clips": ["a"]},
    {"ID": "empty", "Clips": []},
    {"ID": "sequence", "RandomMode": "Sequential", "Clips": ["a", "b", "c"]},
    {"ID": "mixed", "Clips": ["a", "b", "c"]}
  ]})";

class AudioManagerTest : public testing::Test {
 protected:
  void SetUp() override {
    std::string sounds = kSounds;
    const std::pair<const char*, int> clips[] = {
        {"a", 44100}, {"b", 30000}, {"c", 22051}, {"d", 12 * 44100}, {"e", 20000}};
    int16_t value = 0;
    for (const auto& [name, length] : clips) {
      SF_INFO info = {0, Mixer::kRate, 1, SF_FORMAT_WAV | SF_FORMAT_PCM_16, 0, 0};
      const std::vector<int16_t> samples(length, value += 1000);
      SNDFILE* file = sf_open((m_Folder / name).concat(".wav").c_str(), SFM_WRITE, &info);
      sf_set_string(file, SF_STR_COMMENT, "tempo 120 key 7");
      sf_write_short(file, samples.data(), length);
      sf_close(file);
      const std::string quoted = fmt::format("\"{}\"", name);
      for (size_t at = 0; (at = sounds.find(quoted, at)) != std::string::npos; at += 2) {
        sounds.replace(at, 3, fmt::format("\"{}\"", (m_Folder / name).string()));
      }
    }
    engine::WriteFile(m_Folder / "Settings/Music.json", sounds);
    engine::WriteFile(m_Folder / "SettingsManager.json",
                      R"({"$type": "AudioTestSettings", "ID": "Audio----------------A"})");
    engine::AssetStore::Main().SetFolder(m_Folder.Path());
    BaseSettingsManager::LoadSetting();
    Load("sequence");
  }
  void TearDown() override {
    m_Manager->DeInitialize();
    Listen(0.1);
    BaseSettingsManager::Unload();
    engine::AssetStore::Main().SetFolder(engine::GameFolder() / "content");
  }

  // From then on its clips are there at once.
  void Load(const char* id) {
    m_Manager->PreLoadAudio({AudioActionSettingsId(id)});
    for (AudioClipSettings& clip : AudioActionSettingsId(id).GetSettings()->Clips) {
      while (clip.AudioClipSource.Status() == engine::LoadStatus::Running) engine::Frames().Step(0);
    }
  }

  // What is heard as values with their lengths in samples; "~" is where one glides into the next.
  std::string Listen(double seconds) {
    std::vector<std::pair<int, int>> runs;
    for (int frame = 0; frame < std::lround(seconds * 100); ++frame) {
      engine::Frames().Step(0.01);
      m_Manager->OnUpdate();
      float stereo[2 * kFrame];
      Mixer::Main().Render(stereo, kFrame);
      for (int i = 0; i < kFrame; ++i) {
        const int value = int(std::lround(stereo[2 * i] * 32768));
        if (runs.empty() || runs.back().first != value) runs.emplace_back(value, 0);
        ++runs.back().second;
      }
    }
    Mixer::Main().Clean();
    std::string heard;
    for (const auto& [value, length] : runs) {
      if (length > 50) {
        heard += fmt::format("{}*{} ", value, length);
      } else if (!heard.ends_with("~ ")) {
        heard += "~ ";
      }
    }
    return heard;
  }
  Ref<IAudioAction> Play(const char* id, float pitch = 1) {
    return m_Manager->PlayAction(AudioActionSettingsId(id), pitch);
  }

  const TestFolder m_Folder;
  std::shared_ptr<AudioManager> m_Manager = engine::Make<AudioManager>();
};

TEST_F(AudioManagerTest, SongsFollowEachOtherToTheSample) {
  const auto songs = m_Manager->GetMainController().PlayPlaylist(AudioActionSettingsId("songs"));
  EXPECT_EQ(Listen(3), "0*4410 1000*44100 2000*30000 3000*22051 1000*31739 ");
  songs->Stop();
  EXPECT_EQ(Listen(0.1), "~ 0*4191 ");
  EXPECT_FALSE(songs);
}

TEST_F(AudioManagerTest, ASoundStaysLoadedUntilItIsLetGo) {
  Play("on-beat");
  Listen(1);
  const size_t before = m_Manager->CountKept();
  Load("drum");
  for (int i = 0; i < 2; ++i) {
    Play("drum");
    Listen(0.3);
  }
  m_Manager->UnloadAudio({AudioActionSettingsId("drum")});
  EXPECT_EQ(m_Manager->CountKept(), before + 1);
  const Ref<engine::SoundClip> drum = engine::SoundClip::FindByName((m_Folder / "e").string());
  m_Manager->LetGoOfKept(before);
  EXPECT_EQ(Listen(0.05), "5000*2205 ") << "it goes on to its end";
  EXPECT_TRUE(drum);
  Listen(1);
  EXPECT_FALSE(drum);
  EXPECT_EQ(m_Manager->CountKept(), before);
}

TEST_F(AudioManagerTest, APausedPlaylistGoesOnWhereItWas) {
  AudioController& controller = m_Manager->GetMainController();
  const auto songs = controller.PlayPlaylist(AudioActionSettingsId("resuming"));
  EXPECT_EQ(Listen(0.6), "0*4410 1000*22050 ");
  // Music of a feature comes between; the second song was scheduled already.
  controller.PlayPlaylist(AudioActionSettingsId("songs"));
  EXPECT_TRUE(songs->Paused());
  EXPECT_EQ(Listen(0.3), "~ 0*4191 1000*8820 ");
  controller.PlayPreviousPlaylist();
  EXPECT_FALSE(songs->Paused());
  EXPECT_EQ(Listen(1), "~ 0*4191 ~ 1000*21831 2000*17640 ");
  songs->Pause(true);
  Listen(5);
  for (int i = 0; i <= 20; ++i) songs->Pause(i % 2);
  EXPECT_EQ(Listen(1), "0*4410 ~ 2000*12141 3000*22051 1000*5279 ");
  // The other one was stopped: it begins anew, with the next song that it had not begun to load.
  controller.PlayPreviousPlaylist();
  EXPECT_EQ(Listen(0.2), "~ 0*4191 3000*4410 ");
}

TEST_F(AudioManagerTest, MusicLeavesNoSongsInMemory) {
  Load("long");
  const auto songs = Play("long");
  EXPECT_EQ(Listen(1.1), "0*4410 4000*44100 ");
  m_Manager->UnloadAudio({AudioActionSettingsId("long"), AudioActionSettingsId("sequence")});
  songs->Pause(true);
  Listen(1);
  EXPECT_EQ(engine::LivingObjects()["SoundClip"], 1);
  Listen(30);
  EXPECT_EQ(engine::LivingObjects()["SoundClip"], 0);
  songs->Pause(false);
  Load("long");
  EXPECT_THAT(Listen(13), testing::HasSubstr("~ 4000*484881 1000*"));
  Load("sequence");
}

TEST_F(AudioManagerTest, MusicWithinMusicHandsBackStepByStep) {
  AudioController& controller = m_Manager->GetMainController();
  const auto heard = [this] {
    Listen(0.15);
    return Listen(0.01);
  };
  for (const char* id : {"game", "feature", "win"}) {
    controller.PlayPlaylist(AudioActionSettingsId(id));
    Listen(0.1);
  }
  EXPECT_EQ(heard(), "3000*441 ");
  controller.PlayPreviousPlaylist();
  EXPECT_EQ(heard(), "2000*441 ");
  controller.PlayPreviousPlaylist();
  EXPECT_EQ(heard(), "1000*441 ");

  // Music that was replaced has nothing to hand back. It ends also if it has come back since.
  const auto scene = engine::Make<engine::Scene>("Test");
  engine::Node& feature = Instantiate(
      *engine::Template::FromJson(
          R"({"PlaylistPlayer": {"m_Action": "feature", "m_ResumePreviousOnStop": true}})", "test"),
      scene->GetRoot());
  EXPECT_EQ(heard(), "2000*441 ");
  controller.PlayPlaylist(AudioActionSettingsId("win"));
  feature.SetActive(false);
  EXPECT_EQ(heard(), "3000*441 ");
  controller.EndPlaylist(AudioActionSettingsId("win"));
  EXPECT_EQ(heard(), "1000*441 ");
  feature.SetActive(true);
  controller.PlayPlaylist(AudioActionSettingsId("win"));
  controller.EndPlaylist(AudioActionSettingsId("win"));
  EXPECT_EQ(heard(), "2000*441 ");
  feature.SetActive(false);
  EXPECT_EQ(heard(), "1000*441 ");
  scene->Destroy();
  engine::FreeDestroyed();
}

TEST_F(AudioManagerTest, APlaylistEndsWhenASongIsMissing) {
  const auto songs = Play("broken");
  const LogCapture log;
  const engine::Task<> end = songs->WaitForFinish();
  // Another thread looks for the file, in its own time.
  const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(20);
  while (!end.IsFinished() && std::chrono::steady_clock::now() < limit) Listen(0.01);
  EXPECT_TRUE(end.IsFinished());
  EXPECT_THAT(log.Lines(), testing::ElementsAre(testing::HasSubstr("missing can't be read")));
}

TEST_F(AudioManagerTest, SoundsObeyTheirSettings) {
  Play("part");
  // Its end is looked for once a frame.
  EXPECT_EQ(Listen(0.7), "~ 1000*22272 ~ 0*8160 ");
  const auto fast = Play("part", 2);
  EXPECT_EQ(Listen(0.3), "~ 1000*11247 ~ 0*1545 ");
  EXPECT_FALSE(fast);

  const auto loop = Play("loop");  // each volume counts as 1 at most
  EXPECT_EQ(Listen(2), "1000*88200 ");
  loop->Pause(true);
  EXPECT_EQ(Listen(1), "~ 0*43881 ");
  loop->Pause(false);
  EXPECT_EQ(Listen(0.1), "~ 1000*4191 ");
  loop->FadeOut(0.2f);
  Listen(0.1);
  EXPECT_THAT(Listen(0.01), testing::MatchesRegex("~ (4[0-9][0-9])[*].*"));
  Listen(0.1);
  EXPECT_EQ(Listen(0.1), "0*4410 ");
  EXPECT_FALSE(loop);
}

TEST_F(AudioManagerTest, SettingsMayKeepASoundFromPlaying) {
  EXPECT_TRUE(Play("spaced"));
  Listen(0.05);
  EXPECT_FALSE(Play("spaced"));
  Listen(0.06);
  EXPECT_TRUE(Play("spaced"));
  EXPECT_FALSE(Play("never"));
  EXPECT_FALSE(Play("disabled"));
  EXPECT_FALSE(Play(""));
  const LogCapture log;
  EXPECT_FALSE(Play("unknown"));
  Play("empty");
  EXPECT_THAT(log.Lines(), testing::ElementsAre("Missing AudioActionSettings ID: unknown",
                                                "AudioAction doesn't have any clips! (empty)"));
}

TEST_F(AudioManagerTest, ClipsAreChosenInTurnOrNeverTwiceInARow) {
  const auto sequence = AudioActionSettingsId("sequence").GetSettings();
  const auto next = [&] { return int(sequence->GetAudioClip() - sequence->Clips.data()); };
  EXPECT_EQ((std::vector{next(), next(), next(), next()}), (std::vector{0, 1, 2, 0}));
  sequence->ResetState();
  EXPECT_EQ(next(), 0);

  const auto mixed = AudioActionSettingsId("mixed").GetSettings();
  std::map<const AudioClipSettings*, int> counts;
  const AudioClipSettings* last = nullptr;
  for (int i = 0; i < 3000; ++i) {
    const AudioClipSettings* const clip = mixed->GetAudioClip();
    ASSERT_NE(clip, last);
    ++counts[last = clip];
  }
  for (const auto& [clip, count] : counts) EXPECT_NEAR(count, 1000, 150);
}

TEST_F(AudioManagerTest, MusicEndsWithItsController) {
  const auto controller = engine::Make<AudioController>();
  controller->PlayPlaylist(AudioActionSettingsId("songs"));
  Listen(0.2);
  controller->Destroy();
  EXPECT_EQ(Listen(0.1), "~ 0*4191 ");
}

TEST_F(AudioManagerTest, MusicAndSoundsFollowTheirNodes) {
  const auto scene = engine::Make<engine::Scene>("Test");
  const auto add = [&](const char* json) -> engine::Node& {
    return Instantiate(*engine::Template::FromJson(json, "test"), scene->GetRoot());
  };
  engine::Node& lobby = add(R"({"PlaylistPlayer": {"m_Action": "resuming"}})");
  EXPECT_EQ(Listen(0.3), "0*4410 1000*8820 ");
  // The slot's music begins before the lobby is switched off, and ends after it is back.
  engine::Node& slot = add(R"({"PlaylistPlayer": {"m_Action": "songs"}})");
  EXPECT_EQ(Listen(0.2), "~ 0*4191 1000*4410 ");
  lobby.SetActive(false);
  EXPECT_EQ(Listen(0.1), "1000*4410 ");
  lobby.SetActive(true);
  slot.SetActive(false);
  EXPECT_EQ(Listen(1), "~ 0*4191 ~ 1000*35061 2000*4410 ");
  lobby.SetActive(false);
  EXPECT_EQ(Listen(0.1), "~ 0*4191 ");

  engine::Node& button = add(R"({"Button": {}, "SoundPlayer": {
      "m_Action": "loop", "m_PlayOnEvent": "ClickUp", "m_StopOnDisable": true}})");
  auto& player = *button.Find<SoundPlayer>();
  button.Find<engine::Button>()->SetInteractable(false);
  player.OnPointerClick({});
  EXPECT_EQ(Listen(0.1), "0*4410 ");
  button.Find<engine::Button>()->SetInteractable(true);
  player.OnPointerDown({});
  EXPECT_EQ(Listen(0.1), "0*4410 ");
  player.OnPointerClick({});
  EXPECT_EQ(Listen(0.1), "1000*4410 ");
  button.SetActive(false);
  EXPECT_EQ(Listen(0.1), "~ 0*4191 ");

  // Of several parts of a screen only one may be there.
  engine::Node& part = add(R"({"Active": false, "SoundPlayer": {"m_Action": "loop"}})");
  part.Find<SoundPlayer>()->OnShow(true);
  EXPECT_EQ(Listen(0.1), "0*4410 ");
  part.SetActive(true);
  part.Find<SoundPlayer>()->OnShow(true);
  EXPECT_EQ(Listen(0.1), "1000*4410 ");
  scene->Destroy();
  engine::FreeDestroyed();
}

TEST_F(AudioManagerTest, ASoundWaitsForTheBeatOnlyWhenThatComesAtOnce) {
  Load("on-beat");
  AudioController& controller = m_Manager->GetMainController();
  EXPECT_EQ(controller.SecondsToBeat(), std::numeric_limits<double>::infinity());
  Play("on-beat");
  EXPECT_EQ(Listen(0.7), "2000*30000 0*870 ");

  controller.PlayPlaylist(AudioActionSettingsId("songs"));
  EXPECT_EQ(Listen(0.5), "0*4410 1000*17640 ");
  EXPECT_NEAR(controller.SecondsToBeat(), 0.1, 1e-4);
  Play("on-beat");
  EXPECT_EQ(Listen(0.2), "1000*4410 3000*4410 ");
  Listen(0.6);
  EXPECT_NEAR(controller.SecondsToBeat(), 0.3, 1e-4);
  Play("on-beat");
  EXPECT_EQ(Listen(0.1), "4000*4410 ");
}

TEST_F(AudioManagerTest, ASoundIsTunedToTheMusic) {
  Load("in-key");
  Play("in-key");
  EXPECT_EQ(Listen(0.7), "2000*30000 0*870 ");
  m_Manager->GetMainController().PlayPlaylist(AudioActionSettingsId("songs"));
  Listen(0.1);
  Play("in-key");
  // Five semitones down to G are less than seven up.
  EXPECT_THAT(Listen(0.95), testing::MatchesRegex("(~ )?3000[*]400[0-9][0-9] ~ 1000[*].*"));
}

TEST_F(AudioManagerTest, MusicStepsBackAsFarAsTheDeepestWishSays) {
  m_Manager->GetMainController().PlayPlaylist(AudioActionSettingsId("songs"));
  Listen(0.2);
  auto win = AudioManager::LowerMusic(6.0206f);
  Listen(0.15);
  EXPECT_EQ(Listen(0.02), "500*882 ");
  auto bigWin = AudioManager::LowerMusic(20);
  Listen(0.15);
  win.reset();
  EXPECT_EQ(Listen(0.02), "100*882 ");
  bigWin.reset();
  Listen(0.4);
  EXPECT_THAT(Listen(0.01), testing::HasSubstr("3"));
  Listen(0.4);
  EXPECT_EQ(Listen(0.02), "2000*882 ");
}

TEST_F(AudioManagerTest, MusicStepsBackUntilAPhraseRingsOut) {
  Load("phrase");
  m_Manager->GetMainController().PlayPlaylist(AudioActionSettingsId("songs"));
  Listen(0.2);
  Play("phrase");
  Listen(0.2);
  EXPECT_EQ(Listen(0.1), "2500*4410 ");
  Listen(0.9);
  EXPECT_EQ(Listen(0.1), "2000*4410 ") << "the next song alone, as loud as it is";
}

TEST_F(AudioManagerTest, AnimationCommandsPlaySounds) {
  using Command = PlayAudioActionAnimationCommand;
  const auto play = [](const char* id, Command::Options options) {
    return engine::Make<Command>(AudioActionSettingsId(id), options);
  };
  EXPECT_TRUE(play("spaced", {})->PlayAsync().IsFinished());  // and sounds on
  EXPECT_EQ(Listen(1.1), "1000*44100 0*4410 ");

  const auto fading = play("spaced", {});
  EXPECT_TRUE(fading->PlayAsync().IsFinished());
  EXPECT_EQ(Listen(0.1), "1000*4410 ");
  fading->ForceComplete();
  Listen(0.05);
  EXPECT_THAT(Listen(0.01), testing::MatchesRegex("~ [4-7][0-9][0-9][*].*"));
  Listen(0.1);
  EXPECT_EQ(Listen(0.1), "0*4410 ");

  const auto skippable = play("spaced", {.waitForFinish = true});
  const engine::Task<> first = skippable->PlayAsync();
  EXPECT_EQ(Listen(0.2), "1000*8820 ");
  EXPECT_FALSE(first.IsFinished());
  skippable->ForceComplete();
  EXPECT_EQ(Listen(0.2), "~ 0*8601 ");
  EXPECT_TRUE(first.IsFinished());
  EXPECT_TRUE(skippable->PlayAsync().IsFinished());
  EXPECT_EQ(Listen(0.1), "0*4410 ");

  const auto heard = play("spaced", {.waitForFinish = true, .skippable = false});
  const engine::Task<> second = heard->PlayAsync();
  heard->ForceComplete();
  EXPECT_EQ(Listen(0.9), "1000*39690 ");
  EXPECT_FALSE(second.IsFinished());
  Listen(0.2);
  EXPECT_TRUE(second.IsFinished());

  Mixer::Main().SetMuted(true);
  EXPECT_TRUE(play("loop", {.waitForFinish = true})->PlayAsync().IsFinished());
  Mixer::Main().SetMuted(false);
}

TEST_F(AudioManagerTest, IsMutedBySettingsOrDevice) {
  const MixerGroupParametersList effects =
      BaseSettingsManager::Get<AudioSystemSettings>()->SFXVolumes;
  EXPECT_FALSE(m_Manager->IsMuted());
  effects.SetValues(-80);
  EXPECT_TRUE(m_Manager->IsMuted());
  effects.SetValues(0);
  Mixer::Main().SetMuted(true);
  EXPECT_TRUE(m_Manager->IsMuted());
  Mixer::Main().SetMuted(false);
}

// The game's own settings name only what exists.
TEST(AudioSettingsTest, EverySoundOfTheGameExists) {
  const std::filesystem::path made = engine::GameFolder() / "build/content";
  if (!std::filesystem::exists(made)) GTEST_SKIP() << "tools/content has not run";
  const auto settings = engine::AssetStore::Main().Load<AudioSystemSettings>("Settings/Music");
  ASSERT_TRUE(settings);
  for (const auto& action : settings->GetAllActions()) {
    EXPECT_FALSE(action->Clips.empty()) << action->ID;
    EXPECT_TRUE(Mixer::Main().FindGroup(action->MixerGroup)) << action->MixerGroup;
    for (const AudioClipSettings& clip : action->Clips) {
      EXPECT_TRUE(std::filesystem::exists(made / (clip.AudioClipSource.Key() + ".ogg")))
          << clip.AudioClipSource.Key();
    }
  }
}

}  // namespace
}  // namespace velmora
