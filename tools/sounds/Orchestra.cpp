/*
 * Renders a score to a stereo wave with FluidSynth. Play sets up one channel for each track, turns
 * the notes into a sorted list of on and off events, and renders the stretch before each event
 * before sending it. A loop is rendered three times and cut down to its middle round; anything
 * else gets four more seconds to ring out and is then trimmed. Times are rounded to the
 * synthesiser's steps first, so that every round falls on the same grid.
 */
#include "sounds/Orchestra.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include <fluidsynth.h>

#if __has_feature(address_sanitizer)
// The synthesiser's libraries keep what they set up once, and the leak check may not see it.
extern "C" const char* __lsan_default_suppressions() { return "leak:libglib"; }
#endif

namespace velmora {

namespace {

constexpr int kBlock = 64;  // the synthesiser starts notes only at these steps
constexpr int kDrumBank = 128;

// Points into the score's notes, so the score must outlive the events.
struct Event {
  size_t sample = 0;
  bool on = false;
  const Score::Note* note = nullptr;
};

// Rounds to the nearest whole step, counted in samples of one channel: one second is 44100 / 64 =
// 689.06 steps, so 689 * 64 = 44096 samples.
size_t Samples(double seconds) { return size_t(std::lround(seconds * kRate / kBlock)) * kBlock; }

std::vector<Event> Events(const Score& score, int rounds, bool solo) {
  std::vector<Event> events;
  for (int round = 0; round < rounds; ++round) {
    // The rounded length is multiplied, not the seconds, so each round starts exactly where
    // KeepSecondRound looks for it.
    const size_t from = round * Samples(score.length);
    for (const auto& note : score.notes) {
      // Only notes are left out. The length and the channels stay those of the whole piece, which
      // keeps the solo in step with the rest.
      if (score.tracks[note.track].solo != solo) continue;
      events.push_back({from + Samples(note.start), true, &note});
      events.push_back({from + Samples(note.start + note.length), false, &note});
    }
  }
  // A note that ends where the same one starts again must end first.
  std::sort(events.begin(), events.end(), [](const Event& a, const Event& b) {
    return a.sample != b.sample ? a.sample < b.sample : a.on < b.on;
  });
  return events;
}

// Keeps the second of three rounds, in which all that rings on from the end is heard at the start.
// What modulates freely differs a little between rounds: the third one's start leads over.
void KeepSecondRound(Wave& wave, size_t length) {
  // A fiftieth of a second, 882 samples for each channel. The piece must be at least that long, or
  // the third round is read past its end.
  const size_t fade = kRate / 50;
  for (size_t i = 0; i < fade; ++i) {
    const float part = float(i) / fade;
    for (int channel = 0; channel < 2; ++channel) {
      float& second = wave.samples[(length + i) * 2 + channel];
      const float third = wave.samples[(2 * length + i) * 2 + channel];
      // At the first sample this is the third round alone, which is what followed the end of the
      // second when it was played. So the finished loop runs from its end into its start without a
      // jump.
      second = second * part + third * (1 - part);
    }
  }
  wave.samples.erase(wave.samples.begin(), wave.samples.begin() + length * 2);
  wave.samples.resize(length * 2);
}

// Ends where the sound has died away.
void CutSilence(Wave& wave) {
  const float peak =
      std::abs(*std::max_element(wave.samples.begin(), wave.samples.end(),
                                 [](float a, float b) { return std::abs(a) < std::abs(b); }));
  // Goes back to the last sample that reaches a two-hundredth of the peak. In a silent wave
  // nothing is below that limit, so it keeps its length.
  size_t end = wave.samples.size();
  while (end > 2 && std::abs(wave.samples[end - 1]) < peak * 0.005f) --end;
  // Rounds down to whole pairs of left and right, or the channels would swap.
  end = end / 2 * 2;
  // Fades the last quarter of a second, or all of a shorter sound, counting from the end: the last
  // pair is multiplied by 0.
  const size_t fade = std::min<size_t>(end / 2, kRate / 4);
  for (size_t i = 0; i < fade; ++i) {
    wave.samples[end - 1 - 2 * i] *= float(i) / fade;
    wave.samples[end - 2 - 2 * i] *= float(i) / fade;
  }
  wave.samples.resize(end);
}

}  // namespace

// Owns the settings and the synthesiser made from them. The settings must be filled in before the
// synthesiser is created, and deleted after it.
struct Orchestra::Synth {
  fluid_settings_t* settings = new_fluid_settings();
  fluid_synth_t* synth = nullptr;
  int font = 0;

  explicit Synth(const std::filesystem::path& soundfont) {
    fluid_set_log_function(FLUID_WARN, nullptr, nullptr);
    fluid_settings_setnum(settings, "synth.sample-rate", kRate);
    fluid_settings_setnum(settings, "synth.gain", 0.4);
    fluid_settings_setint(settings, "synth.chorus.active", 0);
    fluid_settings_setnum(settings, "synth.reverb.room-size", 0.72);
    fluid_settings_setnum(settings, "synth.reverb.damp", 0.35);
    fluid_settings_setnum(settings, "synth.reverb.width", 0.8);
    fluid_settings_setnum(settings, "synth.reverb.level", 0.9);
    fluid_settings_setint(settings, "synth.dynamic-sample-loading", 1);
    // Tracks are used as channel numbers, so this is also the largest number of tracks in a score.
    fluid_settings_setint(settings, "synth.midi-channels", 32);
    synth = new_fluid_synth(settings);
    font = fluid_synth_sfload(synth, soundfont.c_str(), 0);
    if (font < 0) throw std::runtime_error("can't read the soundfont " + soundfont.string());
  }
  ~Synth() {
    delete_fluid_synth(synth);
    delete_fluid_settings(settings);
  }
};

Orchestra::Orchestra(const std::filesystem::path& soundfont)
    : m_Synth(std::make_unique<Synth>(soundfont)) {}

// Stands here because the pointer can delete a Synth only where that type is complete.
Orchestra::~Orchestra() = default;

Wave Orchestra::Play(const Score& score, bool solo) {
  fluid_synth_t* synth = m_Synth->synth;
  // Stops what still sounds from an earlier call and resets the controllers, so it has to come
  // before the channels are set up.
  fluid_synth_system_reset(synth);
  for (int channel = 0; channel < int(score.tracks.size()); ++channel) {
    const auto& track = score.tracks[channel];
    fluid_synth_set_channel_type(synth, channel,
                                 track.drums ? CHANNEL_TYPE_DRUM : CHANNEL_TYPE_MELODIC);
    fluid_synth_program_select(synth, channel, m_Synth->font, track.drums ? kDrumBank : 0,
                               track.program);
    fluid_synth_cc(synth, channel, 7, track.volume);
    // Maps -100 to 100 onto 1 to 127 with 64 in the middle: a pan of -30 gives 64 - 18 = 46.
    fluid_synth_cc(synth, channel, 10, std::clamp(64 + track.pan * 63 / 100, 0, 127));
    fluid_synth_cc(synth, channel, 91, track.reverb * 127 / 100);
  }

  const int rounds = score.loop ? 3 : 1;
  const size_t length = Samples(score.length);
  Wave wave;
  wave.channels = 2;
  if (score.loop) wave.tempo = score.tempo, wave.key = score.key;
  wave.samples.resize((length * rounds + (score.loop ? 0 : 4 * kRate)) * 2);
  size_t at = 0;
  // Renders from where the last call stopped up to `end`. Events at the same sample render nothing
  // between them. Both channels are written into one buffer, left at offset 0 and right at 1, two
  // apart.
  const auto playTo = [&](size_t end) {
    end = std::min(end, wave.Length());
    if (end <= at) return;
    float* out = wave.samples.data() + at * 2;
    fluid_synth_write_float(synth, int(end - at), out, 0, 2, out, 1, 2);
    at = end;
  };
  for (const Event& event : Events(score, rounds, solo)) {
    playTo(event.sample);
    const auto& note = *event.note;
    if (event.on)
      fluid_synth_noteon(synth, note.track, note.key, note.velocity);
    else
      fluid_synth_noteoff(synth, note.track, note.key);
  }
  playTo(wave.Length());
  if (score.loop)
    KeepSecondRound(wave, length);
  else
    CutSilence(wave);
  return wave;
}

}  // namespace velmora
