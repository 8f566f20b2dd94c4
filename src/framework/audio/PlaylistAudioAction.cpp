#include "framework/audio/PlaylistAudioAction.h"

#include <algorithm>
#include <cmath>

#include "engine/task/Waits.h"
#include "engine/time/Clock.h"
#include "framework/audio/AudioController.h"

namespace velmora {
namespace {

using engine::Mixer;
using engine::Task;

constexpr double kLoadAhead = 10;
// The mixer works in blocks: what is to start to the sample must be told some blocks before.
constexpr double kStartAhead = 0.1;
// A paused song: longer than the music of a big win takes.
constexpr double kSecondsKept = 30;
// An instrument joins or leaves.
constexpr float kSoloFadeSeconds = 0.4f;

}  // namespace

Task<> PlaylistAudioAction::Play(engine::Ref<AudioController> controller, float) {
  m_Controller = std::move(controller);
  return PrepareNextSong();
}

void PlaylistAudioAction::LetSoloPlay(bool plays) {
  m_PlaysSolo = plays;
  if (m_CurrentClipEndTime == 0) m_SoloVolume = plays ? 1 : 0;  // nothing is heard yet
}

void PlaylistAudioAction::SetSoloVolume(Song& song) {
  if (song.solo.GetClip()) song.solo.SetVolume(song.source.GetVolume() * m_SoloVolume);
}

void PlaylistAudioAction::Update() {
  if (const float wanted = m_PlaysSolo ? 1 : 0; m_SoloVolume != wanted) {
    const float step = engine::GameClock().RealDeltaTime() / kSoloFadeSeconds;
    m_SoloVolume = std::clamp(wanted, m_SoloVolume - step, m_SoloVolume + step);
    for (Song& song : m_Songs) SetSoloVolume(song);
  }
  if (m_PreparingNewSong) return;
  const double now = Mixer::Main().Time();
  if (m_Paused) {
    if (now > m_PausedAt + kSecondsKept) ReleaseAll();
    return;
  }
  // Before the last one has begun, the other source is still needed for the song before it.
  if (now < m_Songs[m_LastSong].start) return;
  Release(m_Songs[1 - m_LastSong]);
  if (now > m_CurrentClipEndTime - kLoadAhead) Forget(PrepareNextSong());
}

Task<> PlaylistAudioAction::PrepareNextSong() {
  AudioClipSettings* const clip = m_Settings->GetAudioClip();
  if (clip) return Prepare(clip, clip->StartPos);
  Stop();
  return {};
}

// `from` is a fraction of the clip.
Task<> PlaylistAudioAction::Prepare(AudioClipSettings* clip, double from) {
  m_PreparingNewSong = true;
  const int next = 1 - m_LastSong;
  Song& song = m_Songs[next];
  song.settings = clip;
  const auto loadingSolo = clip->LoadSolo();
  const auto sound = co_await clip->AudioClipSource.Load<engine::SoundClip>();
  const auto solo = co_await loadingSolo;
  if (m_Stop) co_return;
  if (!sound) co_return Stop();

  song.source.SetClip(sound);
  song.source.SetGroup(m_Settings->MixerGroup);
  song.source.SetVolume(m_Settings->VolumeOf(*clip));
  song.solo.SetClip(solo);
  song.solo.SetGroup(m_Settings->MixerGroup);
  SetSoloVolume(song);
  const double now = m_Paused ? m_PausedAt : Mixer::Main().Time();
  song.start = std::max(m_CurrentClipEndTime, now + kStartAhead);
  song.position = from * sound->Length();
  m_CurrentClipEndTime = song.start + (clip->EndPos - from) * sound->Length();
  m_LastSong = next;
  m_PreparingNewSong = false;
  if (!m_Paused) Schedule(song, song.start);
}

void PlaylistAudioAction::Schedule(Song& song, double earliest) {
  if (!song.source.GetClip()) return;
  const double start = std::max(song.start, earliest);
  const double position = song.position + start - song.start;
  if (position >= song.source.GetClip()->Length()) return;
  for (engine::SoundSource* source : {&song.source, &song.solo}) {
    if (!source->GetClip()) continue;
    source->SetPosition(position);
    source->PlayAt(start);
  }
}

void PlaylistAudioAction::Pause(bool pause) {
  if (pause == m_Paused || m_Stop) return;
  m_Paused = pause;
  if (pause) {
    m_PausedAt = std::max(Mixer::Main().Time(), m_GoesOnAt);
    for (Song& song : m_Songs) {
      song.source.Stop();
      song.solo.Stop();
    }
    return;
  }
  // The audio clock ran on: everything comes later by the length of the pause.
  m_GoesOnAt = Mixer::Main().Time() + kStartAhead;
  if (AudioClipSettings* const clip = std::exchange(m_GoesOnWith, nullptr)) {
    m_CurrentClipEndTime = 0;
    return Forget(Prepare(clip, m_GoesOnFrom));
  }
  const double delay = m_GoesOnAt - m_PausedAt;
  m_CurrentClipEndTime += delay;
  for (Song& song : m_Songs) {
    song.start += delay;
    Schedule(song, m_GoesOnAt);
  }
}

void PlaylistAudioAction::Stop() {
  m_Stop = true;
  for (Song& song : m_Songs) Release(song);
}

void PlaylistAudioAction::Release(Song& song) {
  if (!song.settings) return;
  song.source.SetClip(nullptr);
  song.solo.SetClip(nullptr);
  std::exchange(song.settings, nullptr)->Release();
}

// The pause may last for ever, as that of a slot's music. Remembers only the place, in the next
// song if that was loaded already.
void PlaylistAudioAction::ReleaseAll() {
  const Song& last = m_Songs[m_LastSong];
  if (!last.settings) return;
  const double played = std::max(0.0, m_PausedAt - last.start);
  m_GoesOnWith = last.settings;
  m_GoesOnFrom = (last.position + played) / last.source.GetClip()->Length();
  for (Song& song : m_Songs) Release(song);
}

Task<> PlaylistAudioAction::WaitForFinish() {
  co_await engine::Until([this] { return !IsPlaying(); });
}

// The one scheduled last may not have begun.
const PlaylistAudioAction::Song& PlaylistAudioAction::CurrentSong() const {
  // Sums of times fall short by a rounding error.
  const bool hasBegun = Mixer::Main().Time() >= m_Songs[m_LastSong].start - 1e-6;
  return m_Songs[hasBegun ? m_LastSong : 1 - m_LastSong];
}

int PlaylistAudioAction::Key() const {
  const auto& clip = CurrentSong().source.GetClip();
  return clip ? clip->Key() : 0;
}

double PlaylistAudioAction::SecondsToBeat() const {
  const Song& song = CurrentSong();
  const auto& clip = song.source.GetClip();
  if (m_Paused || !clip || clip->Tempo() <= 0) return IAudioAction::SecondsToBeat();
  const double beat = 60 / clip->Tempo();
  const double position = song.position + Mixer::Main().Time() - song.start;
  return std::ceil(position / beat - 1e-6) * beat - position;
}

}  // namespace velmora
