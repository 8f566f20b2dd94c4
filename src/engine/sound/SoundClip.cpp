#include "engine/sound/SoundClip.h"

#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/log/Log.h"

namespace engine {
namespace {

struct CachedClip {
  std::weak_ptr<const SoundClip> clip;
  bool missing = false;
};

std::shared_ptr<const SoundClip> Read(const std::filesystem::path& file) {
  SF_INFO info = {};
  const std::unique_ptr<SNDFILE, decltype(&sf_close)> sound(sf_open(file.c_str(), SFM_READ, &info),
                                                            &sf_close);
  if (!sound) {
    LogWarning("Sound {} can't be read: {}", file.string(), sf_strerror(nullptr));
    return nullptr;
  }
  // Read as float, since decoded peaks may pass the 16-bit range.
  std::vector<int16_t> samples;
  std::vector<float> block(size_t(4096) * info.channels);
  while (const sf_count_t count = sf_read_float(sound.get(), block.data(), block.size())) {
    for (sf_count_t i = 0; i < count; ++i) {
      samples.push_back(int16_t(std::lrint(std::clamp(block[i], -1.0f, 1.0f) * 32767)));
    }
  }
  return Make<SoundClip>(std::move(samples), info.channels, info.samplerate);
}

}  // namespace

std::shared_ptr<const SoundClip> SoundClip::Load(const std::filesystem::path& file) {
  static std::map<std::filesystem::path, CachedClip> cache;
  CachedClip& cached = cache[file];
  if (cached.missing) return nullptr;
  auto clip = cached.clip.lock();
  if (!clip) {
    clip = Read(file);
    cached = {clip, !clip};
  }
  return clip;
}

SoundClip::SoundClip(std::vector<int16_t> samples, int channels, int rate)
    : m_Samples(std::move(samples)), m_Channels(channels), m_Rate(rate) {}

}  // namespace engine
