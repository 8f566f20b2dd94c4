#include "engine/sound/SoundSource.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <functional>
#include <numbers>

#include "engine/sound/AudioOutput.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

constexpr int kSecond = Mixer::kRate;  // in samples
constexpr int kRampSamples = kSecond / 200;

std::shared_ptr<SoundClip> Tone(int samples, int periods, double loudness = 0.5,
                                int rate = kSecond) {
  std::vector<int16_t> wave(samples);
  for (int i = 0; i < samples; ++i) {
    const double phase = 2 * std::numbers::pi * periods * i / samples;
    wave[i] = int16_t(std::lround(loudness * 32767 * std::sin(phase)));
  }
  return Make<SoundClip>(std::move(wave), 1, rate);
}

class SoundSourceTest : public testing::Test {
 protected:
  // The left channel of the next samples.
  std::vector<float> Listen(int frames) {
    std::vector<float> stereo(2 * frames), left(frames);
    m_Mixer.Render(stereo.data(), frames);
    for (int i = 0; i < frames; ++i) left[i] = stereo[2 * i];
    m_Heard.insert(m_Heard.end(), left.begin(), left.end());
    return left;
  }

  static float LargestStep(const std::vector<float>& wave) {
    float largest = 0;
    for (size_t i = 1; i < wave.size(); ++i) {
      largest = std::max(largest, std::abs(wave[i] - wave[i - 1]));
    }
    return largest;
  }

  Mixer m_Mixer;
  std::vector<float> m_Heard;  // all of it
};

TEST_F(SoundSourceTest, ScheduledClipsFollowEachOtherToTheSample) {
  const auto first = Tone(1000, 3), second = Tone(700, 5);
  SoundSource a(m_Mixer), b(m_Mixer);
  a.SetClip(first);
  b.SetClip(second);
  a.PlayAt(1234.0 / kSecond);
  b.PlayAt(1234.0 / kSecond + first->Length());
  EXPECT_TRUE(b.IsPlaying());

  while (m_Heard.size() < 3500) Listen(500);  // starts and ends fall inside of blocks
  std::vector<float> expected(3500, 0.0f);
  for (int i = 0; i < 1000; ++i) expected[1234 + i] = first->Samples()[i] / 32768.0f;
  for (int i = 0; i < 700; ++i) expected[2234 + i] = second->Samples()[i] / 32768.0f;
  EXPECT_EQ(m_Heard, expected);
  EXPECT_FALSE(a.IsPlaying());
  EXPECT_FALSE(b.IsPlaying());
}

TEST_F(SoundSourceTest, LoopsWithoutASeamAtAnyPitchAndRate) {
  SoundSource source(m_Mixer);
  source.SetClip(Tone(4800, 20, 0.5, 48000));
  source.SetLooping(true);
  source.SetPitch(1.5f);
  source.Play();
  const std::vector<float> heard = Listen(kSecond + 100);
  // 300 periods a second with an amplitude of a half.
  for (int i = 0; i < kSecond; ++i) {
    ASSERT_NEAR(heard[i], 0.5 * std::sin(2 * std::numbers::pi * 300 * i / kSecond), 0.001) << i;
  }
  EXPECT_NEAR(source.GetPosition(), 1.5 * 100 / kSecond, 1e-6);  // after fifteen times round
}

TEST_F(SoundSourceTest, NothingClicksAndEverythingIsDoneWithinFiveMilliseconds) {
  m_Mixer.AddGroup("Music", "MusicVolume");
  const auto other = Tone(kSecond, 90);
  struct Case {
    const char* name;
    std::function<void(SoundSource&)> change;
    bool silentAfter;
  };
  const Case cases[] = {
      {"stop", [](auto& source) { source.Stop(); }, true},
      {"pause", [](auto& source) { source.Pause(); }, true},
      {"resume", [&](auto& source) { source.Pause(), Listen(1000), source.Resume(); }, false},
      {"volume", [](auto& source) { source.SetVolume(0); }, true},
      {"seek", [](auto& source) { source.SetPosition(0.4321); }, false},
      {"next clip", [&](auto& source) { source.SetClip(other), source.Play(); }, false},
      {"group", [&](auto&) { m_Mixer.SetParameter("MusicVolume", -80); }, true},
      {"mute", [&](auto&) { m_Mixer.SetMuted(true); }, true},
  };
  for (const Case& test : cases) {
    SCOPED_TRACE(test.name);
    m_Mixer.SetParameter("MusicVolume", 0);
    m_Mixer.SetMuted(false);
    SoundSource source(m_Mixer);
    source.SetGroup("Music");
    source.SetClip(Tone(kSecond, 105));
    source.Play();
    m_Heard.clear();
    Listen(10605);  // ends at the top of the wave
    test.change(source);
    const std::vector<float> rest = Listen(kSecond / 4);
    EXPECT_LT(LargestStep(m_Heard), 0.015f);
    const std::vector<float> after(rest.begin() + kRampSamples, rest.end());
    EXPECT_EQ(LargestStep(after) == 0, test.silentAfter);
  }
}

TEST_F(SoundSourceTest, PausedAndStoppedSourcesKnowWhereTheyAre) {
  SoundSource source(m_Mixer);
  source.Play();  // without a clip: silence
  EXPECT_FALSE(source.IsPlaying());

  source.SetClip(Tone(kSecond, 105));
  source.SetPosition(0.5);
  source.Play();
  Listen(kSecond / 10);
  EXPECT_NEAR(source.GetPosition(), 0.6, 2e-5);
  source.Pause();
  Listen(kSecond / 10);
  EXPECT_FALSE(source.IsPlaying());
  EXPECT_NEAR(source.GetPosition(), 0.605, 2e-5);
  source.Resume();
  Listen(kSecond / 10);
  EXPECT_TRUE(source.IsPlaying());
  EXPECT_NEAR(source.GetPosition(), 0.705, 2e-5);
  source.Stop();
  EXPECT_EQ(source.GetPosition(), 0);
}

TEST_F(SoundSourceTest, ManyLoudSoundsStayInRangeAndOneIsLeftAsItIs) {
  std::vector<std::unique_ptr<SoundSource>> sources;
  const auto clip = Tone(4800, 21, 0.65);
  for (int i = 0; i < 12; ++i) {
    sources.push_back(std::make_unique<SoundSource>(m_Mixer));
    sources.back()->SetClip(clip);
  }
  sources[0]->Play();
  EXPECT_EQ(Listen(4800)[57], clip->Samples()[57] / 32768.0f);
  for (const auto& source : sources) source->Play();
  const std::vector<float> heard = Listen(4800);
  EXPECT_LE(*std::ranges::max_element(heard), 1);
  EXPECT_GT(*std::ranges::max_element(heard), 0.9f);
}

TEST_F(SoundSourceTest, GroupsObeyTheirParentsAndUnknownParametersAreRefused) {
  const SoundGroup& music = m_Mixer.AddGroup("Music", "MusicVolume");
  m_Mixer.AddGroup("Wins", "WinVolume", &music);
  EXPECT_TRUE(m_Mixer.SetParameter("MusicVolume", -20));
  EXPECT_TRUE(m_Mixer.SetParameter("WinVolume", 6.0206f));
  EXPECT_FALSE(m_Mixer.SetParameter("NoVolume", -20));
  EXPECT_EQ(m_Mixer.GetParameter("MusicVolume"), -20);
  EXPECT_EQ(m_Mixer.GetParameter("NoVolume"), 0);
  SoundSource source(m_Mixer);
  source.SetGroup("Wins");
  source.SetClip(Tone(4800, 12));
  source.Play();
  EXPECT_NEAR(Listen(4800)[100], 0.5 * 0.1 * 2, 0.0001);
}

TEST_F(SoundSourceTest, WithoutASoundCardTheAudioClockFollowsTheGame) {
  const AudioOutput output(m_Mixer, false);
  SoundSource source(m_Mixer);
  source.SetClip(Tone(kSecond / 10, 12));
  source.Play();
  for (int frame = 0; frame < 6; ++frame) Frames().Step(1 / 60.0);
  EXPECT_NEAR(m_Mixer.Time(), 0.1, 0.0001);
  Frames().Step(0.01);
  EXPECT_FALSE(source.IsPlaying());
  Frames().Step(8 * 3600);
  EXPECT_LT(m_Mixer.Time(), 2) << "makes up for no sound of a device that slept";
}

}  // namespace
}  // namespace engine
