#pragma once

#include <functional>
#include <random>
#include <vector>

#include "sounds/Wave.h"

namespace velmora {

// One tone that glides from one pitch to another and dies away.
struct Tone {
  double start = 0, length = 0.2;  // seconds
  double from = 440, to = 0;       // hertz; `to` 0 = stays
  double gain = 1;
  double attack = 0.003;
  enum class Colour { Pure, Warm, Bell, Wood } colour = Colour::Pure;
};

// Filtered noise: wind, shuffling, dust. It swells up to `peak` (a part of its length) and falls.
struct Noise {
  double start = 0, length = 0.3;
  double from = 1000, to = 0;  // the filter's middle in hertz
  double gain = 1;
  double peak = 0.1;
  double width = 1;  // in octaves, about
};

// Steps of a scale without dissonances: any of them sound well together.
double Pentatonic(double base, int step);

// Mixes tones and noise to one sound. In a loop, what rings beyond the end is heard at the start.
class Sound final {
 public:
  explicit Sound(double seconds, bool loop = false);

  Sound& Add(const Tone& tone);
  Sound& Add(const Noise& noise);
  // A small bright room around everything that was added so far.
  Sound& AddRoom(double amount);
  // From 0 to 1, the same in every build.
  double Random();

  Wave Finish() const { return m_Wave; }

 private:
  void Mix(double start, double length, const std::function<double(double time)>& sample);

  bool m_Loop;
  Wave m_Wave;
  std::minstd_rand m_Random;
};

}  // namespace velmora
