#include "framework/audio/AudioActionSettings.h"

#include "engine/data/Fields.h"
#include "engine/log/Log.h"
#include "engine/math/EffectRandom.h"
#include "engine/math/Math.h"

namespace velmora {
namespace {

int DrawBelow(int count) {
  return std::uniform_int_distribution(0, count - 1)(engine::EffectRandom());
}

}  // namespace

std::optional<AudioClipSettings> AudioClipSettings::Parse(std::string_view clip) {
  return AudioClipSettings{engine::AssetReference(std::string(clip))};
}

engine::Task<std::shared_ptr<engine::SoundClip>> AudioClipSettings::LoadSolo() {
  if (!Solo.HasKey()) co_return nullptr;
  co_return co_await Solo.Load<engine::SoundClip>();
}

void AudioClipSettings::Release() {
  AudioClipSource.Release();
  if (Solo.HasKey()) Solo.Release();
}

void AudioClipSettings::DescribeTo(engine::Fields& fields) {
  fields.Add("AudioClipSource", AudioClipSource);
  fields.Add("Solo", Solo);
  fields.Add("Volume", Volume);
  fields.Add("StartPos", StartPos);
  fields.Add("EndPos", EndPos);
}

void AudioActionSettings::DescribeTo(engine::Fields& fields) {
  fields.Add("ID", ID);
  fields.Add("Enabled", Enabled);
  fields.Add("IsPlaylist", IsPlaylist);
  fields.Add("PauseOnly", PauseOnly);
  fields.Add("MasterVolume", MasterVolume);
  fields.Add("Loop", Loop);
  fields.Add("OnBeat", OnBeat);
  fields.Add("InKey", InKey);
  fields.Add("LowersMusic", LowersMusic);
  fields.Add("MixerGroup", MixerGroup);
  fields.Add("PlayProbability", PlayProbability);
  fields.Add("TimeSafeZoneSeconds", TimeSafeZoneSeconds);
  fields.Add("RandomMode", RandomMode);
  fields.Add("Clips", Clips);
}

bool AudioActionSettings::CanBePlayed() const {
  return Enabled && (PlayProbability >= 1 || engine::EffectFraction() < PlayProbability);
}

AudioClipSettings* AudioActionSettings::GetAudioClip() {
  const int count = int(Clips.size());
  if (count == 0) {
    engine::LogError("AudioAction doesn't have any clips! ({})", ID);
    return nullptr;
  }
  if (count == 1) return &Clips[0];
  int& last = m_LastClipPlayedIndex;
  if (RandomMode == AudioClipSelectionMode::Sequential) {
    last = (last + 1) % count;
  } else if (RandomMode == AudioClipSelectionMode::PureRandom || last < 0) {
    last = DrawBelow(count);
  } else {
    const int other = DrawBelow(count - 1);
    last = other >= last ? other + 1 : other;
  }
  return &Clips[last];
}

float AudioActionSettings::VolumeOf(const AudioClipSettings& clip) const {
  return engine::Clamp01(clip.Volume) * engine::Clamp01(MasterVolume);
}

}  // namespace velmora
