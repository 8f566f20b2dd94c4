/*
 * Looks up the words that scores use for sounds in two fixed tables. FindInstrument gives the
 * program to select on a melodic channel, FindDrum the key to strike on a drum channel. The two
 * kinds of number mean different things, so each has its own table and both share one search.
 */
#include "sounds/Instruments.h"

#include <map>

namespace velmora {

namespace {

// Programs count from 0 here, as they are sent, while printed lists of General MIDI often count
// from 1. A name must stay one word, since scores are split at spaces.
const std::map<std::string, int> kInstruments = {
    {"piano", 0},         {"e-piano", 4},       {"celesta", 8},        {"glockenspiel", 9},
    {"music-box", 10},    {"vibraphone", 11},   {"marimba", 12},       {"xylophone", 13},
    {"bells", 14},        {"dulcimer", 15},     {"organ", 17},         {"accordion", 21},
    {"guitar", 24},       {"steel-guitar", 25}, {"jazz-guitar", 26},   {"clean-guitar", 27},
    {"double-bass", 32},  {"bass", 33},         {"fretless-bass", 35}, {"synth-bass", 38},
    {"tremolo", 44},      {"pizzicato", 45},    {"harp", 46},          {"timpani", 47},
    {"strings", 48},      {"slow-strings", 49}, {"choir", 52},         {"orchestra-hit", 55},
    {"trumpet", 56},      {"trombone", 57},     {"horn", 60},          {"brass", 61},
    {"synth-brass", 62},  {"clarinet", 71},     {"piccolo", 72},       {"flute", 73},
    {"pan-flute", 75},    {"shakuhachi", 77},   {"whistle", 78},       {"ocarina", 79},
    {"warm-pad", 89},     {"halo-pad", 94},     {"sitar", 104},        {"banjo", 105},
    {"shamisen", 106},    {"koto", 107},        {"kalimba", 108},      {"fiddle", 110},
    {"steel-drums", 114}, {"woodblock", 115},   {"taiko", 116},        {"reverse-cymbal", 119},
};

// These are keys, not programs: on a drum channel each key strikes another drum. A name must not
// hold "+", which joins notes in a score.
const std::map<std::string, int> kDrums = {
    {"kick", 36},   {"rim", 37},       {"snare", 38},  {"clap", 39},       {"low-tom", 45},
    {"tom", 47},    {"high-tom", 50},  {"hat", 42},    {"pedal", 44},      {"open", 46},
    {"crash", 49},  {"ride", 51},      {"splash", 55}, {"tambourine", 54}, {"cowbell", 56},
    {"bongo", 60},  {"low-bongo", 61}, {"conga", 63},  {"low-conga", 64},  {"maracas", 70},
    {"guiro", 73},  {"claves", 75},    {"block", 76},  {"low-block", 77},  {"triangle", 81},
    {"shaker", 82}, {"snap", 28},      {"chimes", 84}, {"brush", 40},      {"agogo", 67},
};

// The match is exact, capitals included. Callers must test the optional and not its value, as 0 is
// a valid result, that of "piano".
std::optional<int> Find(const std::map<std::string, int>& names, const std::string& name) {
  const auto found = names.find(name);
  if (found == names.end()) return std::nullopt;
  return found->second;
}

}  // namespace

std::optional<int> FindInstrument(const std::string& name) { return Find(kInstruments, name); }
std::optional<int> FindDrum(const std::string& name) { return Find(kDrums, name); }

}  // namespace velmora
