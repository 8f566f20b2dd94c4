/*
 * Builds short sounds from sines and filtered noise, without samples. Each Add describes its sound
 * as a function of time, and Mix calls that once for each sample and adds the result to the wave,
 * so sounds may overlap freely. AddRoom then works on the whole wave, and what is added later
 * stays dry. Noise draws from the same random numbers as Random, so changing the order of calls
 * changes the sound.
 */
#include "sounds/Synthesis.h"

#include <cmath>
#include <numbers>

namespace velmora {

namespace {

constexpr double kTurn = 2 * std::numbers::pi;

// One sine within a tone: its pitch as a multiple of the tone's, its strength, and how fast it
// fades compared with the lowest.
struct Partial {
  double ratio, gain, fading;  // higher ones fade sooner
};

const std::vector<Partial>& Partials(Tone::Colour colour) {
  static const std::vector<Partial> kPure = {{1, 1, 1}};
  static const std::vector<Partial> kWarm = {{1, 0.8, 1}, {2, 0.25, 1.6}, {3, 0.1, 2.4}};
  static const std::vector<Partial> kBell = {
      {1, 0.6, 1}, {2.002, 0.22, 1.5}, {2.76, 0.2, 2.2}, {5.4, 0.1, 4}};
  static const std::vector<Partial> kWood = {{1, 0.9, 1}, {3.9, 0.25, 3}, {9.2, 0.08, 6}};
  switch (colour) {
    case Tone::Colour::Pure:
      return kPure;
    case Tone::Colour::Warm:
      return kWarm;
    case Tone::Colour::Bell:
      return kBell;
    case Tone::Colour::Wood:
      return kWood;
  }
  return kPure;
}

// A ring of samples. Next gives the oldest by reference; the caller reads it and stores a new one
// in its place, which returns after as many calls as the ring is long.
class Delay {
 public:
  explicit Delay(double seconds) : m_Samples(size_t(seconds * kRate)) {}
  float& Next() {
    m_At = (m_At + 1) % m_Samples.size();
    return m_Samples[m_At];
  }

 private:
  std::vector<float> m_Samples;
  size_t m_At = 0;
};

}  // namespace

double Pentatonic(double base, int step) {
  static const int kSteps[] = {0, 2, 4, 7, 9};
  // Five steps make an octave: step 7 is 4 + 12 = 16 semitones above the base. Steps must not be
  // negative, or the index would be too.
  return base * std::pow(2, (kSteps[step % 5] + 12 * (step / 5)) / 12.0);
}

Sound::Sound(double seconds, bool loop) : m_Loop(loop) {
  m_Wave.samples.resize(size_t(seconds * kRate));
}

double Sound::Random() {
  return double(m_Random() - m_Random.min()) / (m_Random.max() - m_Random.min());
}

// Calls `sample` in order of time, without gaps, which the tones' phases and the noise's filters
// rely on. What passes the end wraps round in a loop and is dropped otherwise.
void Sound::Mix(double start, double length, const std::function<double(double)>& sample) {
  const size_t first = size_t(start * kRate), count = size_t(length * kRate);
  for (size_t i = 0; i < count; ++i) {
    size_t at = first + i;
    if (m_Loop)
      at %= m_Wave.samples.size();
    else if (at >= m_Wave.samples.size())
      break;
    m_Wave.samples[at] += float(sample(double(i) / kRate));
  }
}

Sound& Sound::Add(const Tone& tone) {
  const double to = tone.to ? tone.to : tone.from;
  for (const Partial& partial : Partials(tone.colour)) {
    double phase = 0;
    Mix(tone.start, tone.length, [&, phase](double time) mutable {
      const double place = time / tone.length;
      // Adds up the phase step by step, because the pitch changes on the way; computing it from
      // the time alone would bend the glide. The pitch moves by equal ratios: halfway from 440 to
      // 880 it is 622 hertz.
      phase += kTurn * partial.ratio * tone.from * std::pow(to / tone.from, place) / kRate;
      const double attack = std::min(1.0, time / tone.attack);
      // The last twentieth also falls in a straight line to nothing, so that a tone ends without a
      // click.
      const double fade = std::exp(-5 * place * partial.fading) * std::min(1.0, 20 * (1 - place));
      return std::sin(phase) * tone.gain * partial.gain * attack * fade;
    });
  }
  return *this;
}

Sound& Sound::Add(const Noise& noise) {
  const double to = noise.to ? noise.to : noise.from;
  double low = 0, band = 0, soft = 0, softer = 0;
  Mix(noise.start, noise.length, [&](double time) {
    const double place = time / noise.length;
    const double middle = noise.from * std::pow(to / noise.from, place);
    // A state-variable filter, run twice a sample to stay stable at high pitches.
    const double f = 2 * std::sin(kTurn * middle / kRate / 4);
    const double white = Random() * 2 - 1;
    for (int i = 0; i < 2; ++i) {
      low += f * band;
      band += f * (white - low - noise.width * band);
    }
    // Takes off the hiss that the filter leaves above its middle.
    const double dull = std::min(1.0, kTurn * middle * 1.6 / kRate);
    soft += dull * (band - soft);
    softer += dull * (soft - softer);
    // Rises to 1 at the peak and falls to 0 at the end. A peak of 0 starts at full strength,
    // without a division by zero.
    const double swell = place < noise.peak ? place / noise.peak : (1 - place) / (1 - noise.peak);
    // A narrow filter rings louder at its middle, by one over the width; multiplying by the width
    // evens that out. The last factors round the swell's corners.
    return softer * noise.gain * noise.width * swell * swell * (3 - 2 * swell);
  });
  return *this;
}

Sound& Sound::AddRoom(double amount) {
  std::vector<Delay> echoes = {Delay(0.0297), Delay(0.0371), Delay(0.0411), Delay(0.0437)};
  std::vector<Delay> diffusers = {Delay(0.005), Delay(0.0017)};
  // The echoes need the sound as it was, while the wave is overwritten sample by sample.
  const std::vector<float> dry = m_Wave.samples;
  float damped = 0;
  // In a loop the second round already hears the end of the first.
  for (int round = m_Loop ? 0 : 1; round < 2; ++round) {
    for (size_t i = 0; i < dry.size(); ++i) {
      float wet = 0;
      for (Delay& echo : echoes) {
        float& stored = echo.Next();
        wet += stored;
        // Four echoes of different lengths feed back on themselves. The factor must stay below 1,
        // or they would never die away.
        stored = dry[i] + stored * 0.74f;
      }
      for (Delay& diffuser : diffusers) {
        float& stored = diffuser.Next();
        // Blurs the echoes in time while letting all pitches through equally strongly.
        const float out = stored - 0.6f * wet;
        stored = wet + 0.6f * out;
        wet = out;
      }
      damped += 0.45f * (wet - damped);
      m_Wave.samples[i] = dry[i] + float(amount) * damped * 0.3f;
    }
  }
  return *this;
}

}  // namespace velmora
