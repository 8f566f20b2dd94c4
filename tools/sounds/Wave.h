#pragma once

#include <filesystem>
#include <vector>

namespace velmora {

constexpr int kRate = 44100;

// Samples between -1 and 1; those of several channels alternate.
struct Wave {
  int channels = 1;
  std::vector<float> samples;
  double tempo = 0;  // of music, whose first beat is its beginning: the game starts sounds on it
  int key = 0;       // of music, in semitones above C: the game tunes sounds to it

  size_t Length() const { return samples.size() / channels; }
};

// What to multiply the wave by so that its loudest fifth of a second has `level` decibels as the
// ear hears it, or less where a peak would clip: waves of one level sound equally loud. A silent
// wave is an error.
double FindGain(const Wave& wave, double level);
void Amplify(Wave& wave, double gain);

// What breaks off clicks: the last hundredth of a second runs out to silence.
void EndSoftly(Wave& wave);

// Where a loop is best cut: the wave is next to nothing there, at most a hundredth of a second on,
// so that nothing clicks when another piece follows. Throws if the end does not lead on to the
// start.
size_t FindCut(const Wave& loop);
// Lets the loop begin there.
void CutLoop(Wave& loop, size_t cut);

void WriteOgg(const Wave& wave, const std::filesystem::path& file);

}  // namespace velmora
