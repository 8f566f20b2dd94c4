#pragma once

#include <algorithm>
#include <filesystem>
#include <string>
#include <vector>

namespace velmora {

// A piece of music, read from text. A file holds one or more:
//
//   [lobby] loop             a loop repeats without a seam; others ring out
//   tempo 104                quarters in a minute
//   key Eb                   a major one, for E minor G; C unless told. The game tunes sounds to it
//   beats 3                  in a bar, 4 unless told
//   swing 0.2                every second eighth comes later, by that part of an eighth
//   level -20                loudness in decibels: music -22, a click -22, the greatest win -12
//   chords Cmaj7 Am7 Dm7,G7  one for each bar, or several that share it
//   track marimba volume 90 pan -30 reverb 40 octave 5
//     1 3 5 . c5+e5 ~ * !1 | ...
//
// "[lobby-2] loop grows" takes over all of the piece before it, and adds tracks.
//
// The tokens of a bar share its time evenly: four are quarters, eight eighths. A track's bars
// repeat until the piece ends. `1` to `9` climb the bar's chord from its root, `0` and less go
// down; `*` is the whole chord, laid close to the track's octave. "+" joins notes, "." rests, "~"
// holds on, "!" in front is louder, "," softer. Tracks of drums name them: kick, snare, hat;
// those of brushes do too, and are played more softly.
//
// `solo` in place of `track` keeps an instrument apart, in a file of its own: lobby-solo. It is as
// long and as loud as in the whole piece, so that the game can let it join and leave while the rest
// plays.
struct Score {
  struct Track {
    int program = 0;
    bool drums = false;
    int volume = 90;
    int pan = 0;
    int reverb = 40;
    bool solo = false;
  };
  struct Note {
    int track = 0;
    int key = 0;
    int velocity = 0;
    double start = 0, length = 0;  // seconds
  };

  std::string name;
  bool loop = false;
  double level = -16;
  double tempo = 120;
  int key = 0;        // in semitones above C
  double length = 0;  // seconds
  std::vector<Track> tracks;
  std::vector<Note> notes;

  bool HasSolo() const { return std::ranges::any_of(tracks, &Track::solo); }
};

// Errors name the file and the line.
std::vector<Score> ReadScores(const std::filesystem::path& file);

}  // namespace velmora
