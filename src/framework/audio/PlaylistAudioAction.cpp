#include "framework/audio/PlaylistAudioAction.h"

#include <algorithm>
#include <cmath>

#include "engine/task/Waits.h"
#include "framework/audio/AudioController.h"

namespace velmora {
namespace {

using engine::Mixer;
using engine::Task;

constexpr double kLoadAhead = 10;
// The mixer works in blocks: what is to start to the sample must be told some blocks before.
constexpr double kStartAhead = 0.1;

}  // namespace

Task<> PlaylistAudioAction::Play(engine::Ref<AudioController> controller, float) {
  m_Controller = std::move(controller);
  return PrepareNextSong();
}

void PlaylistAudioAction::Update() {
  if (m_Paused || m_PreparingNewSong) return;
  const double now = Mixer::Main().Time();
  // Before the last one has begun, the other source is still needed for the song before it.
  if (now > m_CurrentClipEndTime - kLoadAhead && now >= m_Songs[m_LastSong].start) {
    Forget(PrepareNextSong());
  }
}

Task<> PlaylistAudioAction::PrepareNextSong() {
  m_PreparingNewSong = true;
  const int next = 1 - m_LastSong;
  Song& song = m_Songs[next];
  Release(song);
  AudioClipSettings* const clip = m_Settings->GetAudioClip();
  if (!clip) co_return Stop();
  song.settings = clip;
  const auto sound = co_await clip->AudioClipSource.Load<engine::SoundClip>();
  if (m_Stop) co_return;
  if (!sound) co_return Stop();

  song.source.SetClip(sound);
  song.source.SetGroup(m_Settings->MixerGroup);
  song.source.SetVolume(m_Settings->VolumeOf(*clip));
  const double now = m_Paused ? m_PausedAt : Mixer::Main().Time();
  song.start = std::max(m_CurrentClipEndTime, now + kStartAhead);
  song.position = clip->StartPos * sound->Length();
  m_CurrentClipEndTime = song.start + double(clip->EndPos - clip->StartPos) * sound->Length();
  m_LastSong = next;
  m_PreparingNewSong = false;
  if (!m_Paused) Schedule(song, song.start);
}

void PlaylistAudioAction::Schedule(Song& song, double earliest) {
  if (!song.source.GetClip()) return;
  const double start = std::max(song.start, earliest);
  const double position = song.position + start - song.start;
  if (position >= song.source.GetClip()->Length()) return;
  song.source.SetPosition(position);
  song.source.PlayAt(start);
}

void PlaylistAudioAction::Pause(bool pause) {
  if (pause == m_Paused || m_Stop) return;
  m_Paused = pause;
  if (pause) {
    m_PausedAt = std::max(Mixer::Main().Time(), m_GoesOnAt);
    for (Song& song : m_Songs) song.source.Stop();
    return;
  }
  // The audio clock ran on: everything comes later by the length of the pause.
  m_GoesOnAt = Mixer::Main().Time() + kStartAhead;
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
  song.source.SetClip(nullptr);
  if (song.settings) song.settings->AudioClipSource.Release();
  song.settings = nullptr;
}

Task<> PlaylistAudioAction::WaitForFinish() {
  co_await engine::Until([this] { return !IsPlaying(); });
}

double PlaylistAudioAction::SecondsToBeat() const {
  const double now = Mixer::Main().Time();
  // The one scheduled last may not have begun.
  const Song& song = m_Songs[now >= m_Songs[m_LastSong].start ? m_LastSong : 1 - m_LastSong];
  const auto& clip = song.source.GetClip();
  if (m_Paused || !clip || clip->Tempo() <= 0) return IAudioAction::SecondsToBeat();
  const double beat = 60 / clip->Tempo();
  const double position = song.position + now - song.start;
  return std::ceil(position / beat - 1e-6) * beat - position;
}

}  // namespace velmora
