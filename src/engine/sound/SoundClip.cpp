#include "engine/sound/SoundClip.h"

#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/data/Files.h"
#include "engine/log/Log.h"
#include "engine/task/Waits.h"

namespace engine {
namespace {

struct Decoded {
  Decoded() = default;
  Decoded(Decoded&&) = default;  // no copies: a song has megabytes, and the game would stutter

  std::vector<int16_t> samples;
  SF_INFO info = {};
  double tempo = 0;
  int key = 0;
  std::string error;
};

Decoded Decode(const std::string& name) {
  std::filesystem::path file = GameFolder() / "build/content" / (name + ".wav");
  if (!std::filesystem::exists(file)) file.replace_extension(".ogg");
  Decoded result;
  const std::unique_ptr<SNDFILE, decltype(&sf_close)> sound(
      sf_open(file.c_str(), SFM_READ, &result.info), &sf_close);
  if (!sound) {
    result.error = sf_strerror(nullptr);
    return result;
  }
  if (const char* comment = sf_get_string(sound.get(), SF_STR_COMMENT)) {
    std::sscanf(comment, "tempo %lf key %d", &result.tempo, &result.key);
  }
  const size_t count = size_t(result.info.frames) * result.info.channels;
  if ((result.info.format & SF_FORMAT_SUBMASK) == SF_FORMAT_PCM_16) {
    result.samples.resize(count);
    result.samples.resize(sf_read_short(sound.get(), result.samples.data(), count));
    return result;
  }
  // Read as float, since decoded peaks may pass the 16-bit range.
  result.samples.reserve(count);
  std::vector<float> block(size_t(4096) * result.info.channels);
  while (const sf_count_t read = sf_read_float(sound.get(), block.data(), block.size())) {
    for (sf_count_t i = 0; i < read; ++i) {
      result.samples.push_back(int16_t(std::lrint(std::clamp(block[i], -1.0f, 1.0f) * 32767)));
    }
  }
  return result;
}

using ClipPointer = std::shared_ptr<SoundClip>;

class Cache {
 public:
  // Nothing when the file has to be decoded first; a null clip when it is known to be missing.
  std::optional<ClipPointer> Find(const std::string& name) {
    const Entry& entry = m_Entries[name];
    ClipPointer clip = entry.clip.lock();
    if (!clip && !entry.isMissing) return std::nullopt;
    return clip;
  }

  ClipPointer Add(const std::string& name, Decoded decoded) {
    if (const auto known = Find(name)) return *known;  // somebody else was faster
    if (!decoded.error.empty()) {
      LogWarning("Sound {} can't be read: {}", name, decoded.error);
      m_Entries[name].isMissing = true;
      return nullptr;
    }
    auto clip = Make<SoundClip>(std::move(decoded.samples), decoded.info.channels,
                                decoded.info.samplerate, decoded.tempo, decoded.key);
    m_Entries[name].clip = clip;
    return clip;
  }

 private:
  struct Entry {
    std::weak_ptr<SoundClip> clip;
    bool isMissing = false;
  };
  std::map<std::string, Entry> m_Entries;
};

Cache g_Cache;

}  // namespace

ClipPointer SoundClip::FindByName(const std::string& name) {
  const auto known = g_Cache.Find(name);
  return known ? *known : g_Cache.Add(name, Decode(name));
}

Task<ClipPointer> SoundClip::LoadByName(std::string name) {
  if (const auto known = g_Cache.Find(name)) co_return *known;
  co_return g_Cache.Add(name, co_await RunOnPool([name] { return Decode(name); }));
}

SoundClip::SoundClip(std::vector<int16_t> samples, int channels, int rate, double tempo, int key)
    : m_Samples(std::move(samples)),
      m_Channels(channels),
      m_Rate(rate),
      m_Tempo(tempo),
      m_Key(key) {}

// Giving the megabytes of a song back to the system takes longer than a frame has.
SoundClip::~SoundClip() {
  constexpr size_t kSong = 1 << 20;
  if (m_Samples.size() > kSong) PostToPool([samples = std::move(m_Samples)] {});
}

}  // namespace engine
