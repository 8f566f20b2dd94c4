#include "engine/sound/SoundClip.h"

#include <gtest/gtest.h>
#include <sndfile.h>

#include "engine/time/FrameLoop.h"
#include "LogCapture.h"
#include "TestFolder.h"

namespace engine {
namespace {

TEST(SoundClipTest, AFileIsDecodedOnceAndAMissingOneIsReportedOnce) {
  const TestFolder folder;
  const std::string name = folder / "loud";  // a whole path stands for itself
  SF_INFO info = {0, 22050, 2, SF_FORMAT_WAV | SF_FORMAT_FLOAT, 0, 0};
  SNDFILE* file = sf_open((name + ".wav").c_str(), SFM_WRITE, &info);
  const float samples[] = {0, 0.5f, 1.5f, -1.5f};  // too loud: must not wrap around
  sf_write_float(file, samples, 4);
  sf_close(file);

  auto clip = SoundClip::FindByName(name);
  ASSERT_TRUE(clip);
  EXPECT_EQ(SoundClip::FindByName(name), clip);
  EXPECT_EQ(clip->SampleCount(), 2);
  EXPECT_EQ(clip->Rate(), 22050);
  EXPECT_EQ(std::vector<int16_t>(clip->Samples(), clip->Samples() + 4),
            (std::vector<int16_t>{0, 16384, 32767, -32767}));
  clip.reset();
  {
    const auto loading = SoundClip::LoadByName(name);
    while (!loading.IsFinished()) Frames().Step(0);
    EXPECT_EQ(loading.Result()->SampleCount(), 2);
  }
  EXPECT_EQ(LivingObjects().count("SoundClip"), 0u);

  const LogCapture log;
  EXPECT_FALSE(SoundClip::FindByName("no/such"));
  EXPECT_FALSE(SoundClip::FindByName("no/such"));
  EXPECT_EQ(log.Lines().size(), 1u);
}

}  // namespace
}  // namespace engine
