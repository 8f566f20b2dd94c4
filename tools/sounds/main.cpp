// Makes the game's sounds: velmora_sounds SOUNDFONT CONTENT_DIR OUT_DIR
//
// CONTENT_DIR/music and CONTENT_DIR/sounds hold scores (see Score.h), CONTENT_DIR/texts/en what the
// guide says; music goes to OUT_DIR/music, all else to OUT_DIR/sounds.
#include <algorithm>
#include <cstdio>
#include <exception>
#include <filesystem>
#include <stdexcept>
#include <string>

#include "sounds/Effects.h"
#include "sounds/Orchestra.h"
#include "sounds/Score.h"
#include "sounds/Voice.h"

namespace fs = std::filesystem;
using namespace velmora;

namespace {

// Works on its own copy of the wave. The gain is measured on the whole wave, before the cut or the
// fade changes it. Errors from these steps gain the sound's name, as a bare message would not tell
// which of many sounds failed.
void Save(Wave wave, double level, bool loop, const fs::path& file) {
  try {
    Amplify(wave, FindGain(wave, level));
    loop ? CutLoop(wave, FindCut(wave)) : EndSoftly(wave);
  } catch (const std::exception& error) {
    throw std::runtime_error(file.stem().string() + ": " + error.what());
  }
  WriteOgg(wave, file);
}

// Both are changed as the whole that they make together.
void SaveLoopWithSolo(Wave rest, Wave solo, double level, const fs::path& folder,
                      const std::string& name) {
  // The sum runs over the samples of rest, so solo needs at least as many, with the same channels.
  Wave whole = rest;
  for (size_t i = 0; i < whole.samples.size(); ++i) whole.samples[i] += solo.samples[i];
  // One gain and one cut serve both parts: measured apart, their balance would shift and their
  // loops could begin at different places.
  const double gain = FindGain(whole, level);
  const size_t cut = FindCut(whole);
  for (Wave* part : {&rest, &solo}) {
    Amplify(*part, gain);
    CutLoop(*part, cut);
  }
  WriteOgg(rest, folder / (name + ".ogg"));
  WriteOgg(solo, folder / (name + "-solo.ogg"));
}

// Returns the number of scores, not of files: a loop with a solo counts once but writes two.
// Subfolders are not searched.
int PlayScores(Orchestra& orchestra, const fs::path& from, const fs::path& to) {
  int count = 0;
  for (const auto& entry : fs::directory_iterator(from)) {
    if (entry.path().extension() != ".txt") continue;
    for (const Score& score : ReadScores(entry.path())) {
      if (score.loop && score.HasSolo()) {
        SaveLoopWithSolo(orchestra.Play(score), orchestra.Play(score, true), score.level, to,
                         score.name);
      } else {
        Save(orchestra.Play(score), score.level, score.loop, to / (score.name + ".ogg"));
      }
      ++count;
    }
  }
  return count;
}

}  // namespace

int main(int count, char** arguments) {
  try {
    // The program's own name counts too, so three arguments make 4.
    if (count != 4) throw std::runtime_error("arguments: SOUNDFONT CONTENT_DIR OUT_DIR");
    const fs::path content = arguments[2], out = arguments[3];
    fs::create_directories(out / "music");
    fs::create_directories(out / "sounds");
    size_t effects = 0;
    // All three lists are made before the first sound is saved, so an exception in MakeVoice
    // leaves no effect written.
    for (const auto& some : {MakeEffects(), MakeMetaEffects(), MakeVoice(content / "texts/en")}) {
      for (const auto& [name, level, loop, wave] : some) {
        Save(wave, level, loop, out / "sounds" / (name + ".ogg"));
      }
      effects += some.size();
    }
    Orchestra orchestra(arguments[1]);
    // Jingles land in the same folder as the effects, so their names must differ.
    const int jingles = PlayScores(orchestra, content / "sounds", out / "sounds");
    const int songs = PlayScores(orchestra, content / "music", out / "music");
    std::printf("%zu effects, %d jingles, %d songs\n", effects, jingles, songs);
    return 0;
  } catch (const std::exception& error) {
    // The first error ends the run, but files already written stay.
    std::fprintf(stderr, "sounds: %s\n", error.what());
    return 1;
  }
}
