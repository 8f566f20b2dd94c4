#include "engine/sound/SoundSource.h"

#include <algorithm>
#include <cmath>

#include "engine/log/Log.h"
#include "engine/scene/EventList.h"
#include "engine/sound/Voice.h"

namespace engine {

ENGINE_DESCRIBE(SoundSource) {
  fields.Add("Clip", m_Clip);
  fields.Add("Volume", m_Volume);
  fields.Add("Pitch", m_Pitch);
  fields.Add("Loop", m_Loop);
  fields.Add("Group", m_Group);
}

ENGINE_OPERATION(SoundSource, Play);
ENGINE_OPERATION(SoundSource, Stop);

SoundSource::SoundSource(Mixer& mixer) : m_Mixer(mixer), m_Output(&mixer.m_Root) {}

SoundSource::~SoundSource() { Stop(); }

void SoundSource::SetClip(std::shared_ptr<SoundClip> clip) {
  Stop();
  m_Clip = std::move(clip);
}

void SoundSource::SetVolume(float volume) {
  m_Volume = std::clamp(volume, 0.0f, 1.0f);
  ChangeVoice([this](Voice& voice) { voice.volume = m_Volume; });
}

void SoundSource::SetPitch(float pitch) {
  m_Pitch = std::max(pitch, 0.0f);
  ChangeVoice([this](Voice& voice) { voice.pitch = m_Pitch; });
}

void SoundSource::SetLooping(bool loop) {
  m_Loop = loop;
  ChangeVoice([this](Voice& voice) { voice.loop = m_Loop; });
}

void SoundSource::SetGroup(const std::string& name) {
  const SoundGroup* group = name.empty() ? &m_Mixer.m_Root : m_Mixer.FindGroup(name);
  if (!group) LogWarning("There is no sound group \"{}\"", name);
  m_Group = name;
  m_Output = group ? group : &m_Mixer.m_Root;
  ChangeVoice([this](Voice& voice) { voice.group = m_Output; });
}

void SoundSource::Play() { PlayAt(0); }

void SoundSource::PlayAt(double time) {
  const double position = std::exchange(m_NextPosition, 0);
  Stop();
  Start(std::llround(time * Mixer::kRate), position, false);
}

void SoundSource::Stop() {
  ChangeVoice([](Voice& voice) { voice.released = true; });
  m_Voice.reset();
  m_NextPosition = 0;
}

void SoundSource::Pause() {
  ChangeVoice([](Voice& voice) { voice.paused = true; });
}

void SoundSource::Resume() {
  ChangeVoice([](Voice& voice) { voice.paused = false; });
}

bool SoundSource::IsPlaying() const {
  if (!m_Voice) return false;
  std::lock_guard lock(m_Mixer.m_Mutex);
  return !m_Voice->ended && !m_Voice->paused;
}

double SoundSource::GetPosition() const {
  if (!m_Voice) return m_NextPosition;
  std::lock_guard lock(m_Mixer.m_Mutex);
  return m_Voice->ended ? m_NextPosition : m_Voice->position / m_Clip->Rate();
}

void SoundSource::SetPosition(double seconds) {
  bool living = false, paused = false;
  int64_t start = 0;
  ChangeVoice([&](Voice& voice) {
    living = !voice.ended;
    paused = voice.paused;
    start = voice.start;
    voice.released = true;
  });
  m_NextPosition = living ? 0 : std::max(seconds, 0.0);
  if (living) Start(start, std::max(seconds, 0.0), paused);
}

void SoundSource::Start(int64_t start, double position, bool paused) {
  if (!m_Clip) return;
  m_Voice = std::make_shared<Voice>();
  m_Voice->clip = m_Clip;
  m_Voice->group = m_Output;
  // Between two samples the whole clip would be interpolated.
  m_Voice->position = std::round(position * m_Clip->Rate());
  m_Voice->pitch = m_Pitch;
  m_Voice->volume = m_Volume;
  m_Voice->loop = m_Loop;
  m_Voice->paused = paused;
  m_Voice->start = start;
  m_Mixer.Add(m_Voice);
}

template <typename Change>
void SoundSource::ChangeVoice(Change change) {
  if (!m_Voice) return;
  std::lock_guard lock(m_Mixer.m_Mutex);
  change(*m_Voice);
}

}  // namespace engine
