/*
 * Turns the text of scores into tracks and timed notes. ReadScores hands each line to a Reader,
 * which gathers settings, chords and parts until the next heading or the end of the file. Only
 * then does Finish work out the length, the keys and the times, so tempo, beats and swing hold for
 * the whole piece wherever they stand in it. Errors are thrown where they are found, and
 * ReadScores puts the file and the line number in front.
 */
#include "sounds/Score.h"

#include <cmath>
#include <fstream>
#include <map>
#include <sstream>
#include <stdexcept>

#include "sounds/Instruments.h"

namespace velmora {

namespace {

constexpr int kBrushes = 40;  // the kit of drums that is played with them

struct Chord {
  int root = 0;  // 0 = C
  std::vector<int> tones = {0, 4, 7};
};

// A track as it was written. The tokens stay text until Finish, because their keys depend on the
// chord of the bar they land in.
struct Part {
  Score::Track track;
  int octave = 4;
  std::vector<std::vector<std::string>> bars;
};

std::vector<std::string> Split(const std::string& text, char by) {
  std::vector<std::string> parts;
  std::istringstream in(text);
  for (std::string part; std::getline(in, part, by);) parts.push_back(part);
  return parts;
}

std::vector<std::string> Words(const std::string& text) {
  std::istringstream in(text);
  std::vector<std::string> words;
  for (std::string word; in >> word;) words.push_back(word);
  return words;
}

// Reads "C", "f#", "Bb" and moves `at` behind it.
int ReadPitch(const std::string& text, size_t& at) {
  static const std::map<char, int> kPitches = {{'c', 0}, {'d', 2}, {'e', 4}, {'f', 5},
                                               {'g', 7}, {'a', 9}, {'b', 11}};
  const auto found = kPitches.find(char(std::tolower(text.at(at))));
  if (found == kPitches.end()) throw std::runtime_error("\"" + text + "\" is no note");
  int pitch = found->second;
  ++at;
  // The first letter is always the note, so "bb" is B flat. The result may leave 0 to 11: "Cb"
  // gives -1 and "B#" 12, which still lead to the right key once an octave is added.
  if (at < text.size() && text[at] == '#') ++pitch, ++at;
  if (at < text.size() && text[at] == 'b') --pitch, ++at;
  return pitch;
}

Chord ReadChord(const std::string& text) {
  static const std::map<std::string, std::vector<int>> kKinds = {
      {"", {0, 4, 7}},         {"m", {0, 3, 7}},         {"7", {0, 4, 7, 10}},
      {"maj7", {0, 4, 7, 11}}, {"m7", {0, 3, 7, 10}},    {"6", {0, 4, 7, 9}},
      {"m6", {0, 3, 7, 9}},    {"sus4", {0, 5, 7}},      {"7sus", {0, 5, 7, 10}},
      {"sus2", {0, 2, 7}},     {"dim", {0, 3, 6}},       {"dim7", {0, 3, 6, 9}},
      {"aug", {0, 4, 8}},      {"9", {0, 4, 7, 10, 14}}, {"add9", {0, 4, 7, 14}},
      {"5", {0, 7}},           {"m7b5", {0, 3, 6, 10}},  {"maj9", {0, 4, 7, 11, 14}}};
  size_t at = 0;
  Chord chord;
  chord.root = ReadPitch(text, at);
  // What follows the pitch must match a kind in full. Nothing at all means a major chord.
  const auto found = kKinds.find(text.substr(at));
  if (found == kKinds.end()) throw std::runtime_error("\"" + text + "\" is no known chord");
  chord.tones = found->second;
  return chord;
}

// The keys of one name, such as "c5", "3" or "*".
std::vector<int> ReadKeys(const std::string& name, const Part& part, const Chord& chord) {
  if (part.track.drums) {
    const auto drum = FindDrum(name);
    if (!drum) throw std::runtime_error("\"" + name + "\" is no known drum");
    return {*drum};
  }
  // Octave 4 starts at key 60, the middle C.
  const int base = 12 * (part.octave + 1);
  if (name == "*") {
    std::vector<int> keys;
    // The remainder folds the tones into one octave: G7 has root 7 and tones 0, 4, 7 and 10, which
    // become 7, 11, 2 and 5.
    for (int tone : chord.tones) keys.push_back(base + (chord.root + tone) % 12);
    return keys;
  }
  if (std::isdigit(name.at(0)) || name[0] == '-') {
    const int index = std::stoi(name) - 1;
    const int count = int(chord.tones.size());
    // Rounds down, also below zero, so that the index into the tones stays valid. In a chord of
    // three, "5" has index 4, octave 1 and tone 1: the third, an octave up. "0" has index -1,
    // octave -1 and tone 2: the fifth, an octave down.
    const int octave = int(std::floor(double(index) / count));
    return {base + chord.root + 12 * octave + chord.tones[index - octave * count]};
  }
  size_t at = 0;
  const int pitch = ReadPitch(name, at);
  return {12 * (std::stoi(name.substr(at)) + 1) + pitch};
}

class Reader {
 public:
  void Read(const std::string& line) {
    const auto words = Words(line);
    if (words.empty() || words[0][0] == '#') return;
    const std::string& first = words[0];
    if (first[0] == '[') {
      // The piece before must be finished first, since Clear removes its tracks and notes. Before
      // the first heading there is no name yet, and Finish adds nothing.
      Finish();
      Clear(words.back() == "grows");
      m_Score.name = first.substr(1, first.size() - 2);
      m_Score.loop = words.size() > 1 && words[1] == "loop";
      return;
    }
    if (first == "tempo")
      m_Score.tempo = std::stod(words.at(1));
    else if (first == "key")
      m_Score.key = ReadChord(words.at(1)).root;
    else if (first == "beats")
      m_Beats = std::stoi(words.at(1));
    else if (first == "swing")
      m_Swing = std::stod(words.at(1));
    else if (first == "level")
      m_Score.level = std::stod(words.at(1));
    else if (first == "chords") {
      // Further lines of chords continue the row; each word is one bar.
      for (size_t i = 1; i < words.size(); ++i) {
        m_Chords.emplace_back();
        for (const auto& name : Split(words[i], ',')) m_Chords.back().push_back(ReadChord(name));
      }
    } else if (first == "track" || first == "solo") {
      AddTrack(words);
    } else {
      if (m_Parts.empty()) throw std::runtime_error("notes before the first track");
      // Any other line holds notes for the latest track. Empty bars are skipped, so a "|" at
      // either end of a line does no harm, and a silent bar needs a ".".
      for (const auto& bar : Split(line, '|')) {
        if (const auto tokens = Words(bar); !tokens.empty()) m_Parts.back().bars.push_back(tokens);
      }
    }
  }

  std::vector<Score> Finish() {
    if (!m_Score.name.empty()) {
      // The longest of the chords and the parts sets the number of bars; shorter ones repeat.
      // Eight bars of 4 beats at tempo 120 last 8 * 4 * 60 / 120 = 16 seconds.
      size_t bars = m_Chords.size();
      for (const auto& part : m_Parts) bars = std::max(bars, part.bars.size());
      m_Score.length = bars * m_Beats * 60 / m_Score.tempo;
      // A piece without chords gets C major, so that AddBar always finds one. It is added after
      // the bars are counted and does not lengthen the piece.
      if (m_Chords.empty()) m_Chords.push_back({Chord()});
      for (const auto& part : m_Parts) {
        m_Score.tracks.push_back(part.track);
        if (part.bars.empty()) throw std::runtime_error("a track without notes");
        for (size_t bar = 0; bar < bars; ++bar) AddBar(part, bar);
      }
      m_Scores.push_back(m_Score);
    }
    return m_Scores;
  }

 private:
  // A piece that grows keeps its settings, chords and parts. Its tracks and notes go all the same,
  // because Finish makes them anew from all parts.
  void Clear(bool grows) {
    m_Score.tracks.clear();
    m_Score.notes.clear();
    if (grows) return;
    m_Score = {};
    m_Swing = 0;
    m_Beats = 4;
    m_Chords.clear();
    m_Parts.clear();
  }

  void AddTrack(const std::vector<std::string>& words) {
    Part part;
    part.track.solo = words[0] == "solo";
    const bool areBrushes = words.at(1) == "brushes";
    part.track.drums = areBrushes || words[1] == "drums";
    if (areBrushes) part.track.program = kBrushes;
    if (!part.track.drums) {
      const auto program = FindInstrument(words[1]);
      if (!program) throw std::runtime_error("\"" + words[1] + "\" is no known instrument");
      part.track.program = *program;
    }
    for (size_t i = 2; i + 1 < words.size(); i += 2) {
      const int value = std::stoi(words[i + 1]);
      if (words[i] == "volume")
        part.track.volume = value;
      else if (words[i] == "pan")
        part.track.pan = value;
      else if (words[i] == "reverb")
        part.track.reverb = value;
      else if (words[i] == "octave")
        part.octave = value;
      else
        throw std::runtime_error("\"" + words[i] + "\" is no property of a track");
    }
    m_Parts.push_back(std::move(part));
  }

  // Seconds from the piece's start; `at` counts bars.
  double Time(double at) const {
    // Works in pairs of eighths, whose borders swing leaves in place. With 4 beats, tempo 120 and
    // swing 0.2, the second eighth of a bar moves from 1 to 1.2, so it comes after 1.2 * 30 / 120
    // = 0.3 seconds instead of 0.25.
    const double eighths = at * m_Beats * 2;
    const double pair = std::floor(eighths / 2) * 2;
    const double inside = eighths - pair;  // from 0 to 2; the middle moves to 1 + swing
    const double swung =
        inside < 1 ? inside * (1 + m_Swing) : 1 + m_Swing + (inside - 1) * (1 - m_Swing);
    return (pair + swung) * 30 / m_Score.tempo;
  }

  void AddBar(const Part& part, size_t bar) {
    const auto& tokens = part.bars[bar % part.bars.size()];
    const auto& chords = m_Chords[bar % m_Chords.size()];
    const double step = 1.0 / tokens.size();
    for (size_t i = 0; i < tokens.size(); ++i) {
      std::string token = tokens[i];
      if (token == "." || token == "~") continue;
      // The first token of a bar is a little stronger, unless a mark sets the strength.
      int velocity = i == 0 ? 92 : 86;
      if (token[0] == '!')
        velocity = 112, token.erase(0, 1);
      else if (token[0] == ',')
        velocity = 62, token.erase(0, 1);
      // Each "~" that follows directly lengthens the note, but not beyond its bar. After a rest it
      // has no effect.
      size_t end = i + 1;
      while (end < tokens.size() && tokens[end] == "~") ++end;
      const double start = Time(bar + i * step);
      for (const auto& name : Split(token, '+')) {
        // The chords share the tokens evenly: with two chords and four tokens, tokens 0 and 1 take
        // the first, 2 and 3 the second.
        for (int key : ReadKeys(name, part, chords[i * chords.size() / tokens.size()])) {
          // The note belongs to the track added last, so Finish must add a track before its bars.
          // It ends slightly early, which leaves a gap before the next one.
          m_Score.notes.push_back({int(m_Score.tracks.size()) - 1, key, velocity, start,
                                   (Time(bar + end * step) - start) * 0.96});
        }
      }
    }
  }

  std::vector<Score> m_Scores;
  Score m_Score;
  double m_Swing = 0;
  int m_Beats = 4;
  std::vector<std::vector<Chord>> m_Chords;
  std::vector<Part> m_Parts;
};

}  // namespace

std::vector<Score> ReadScores(const std::filesystem::path& file) {
  std::ifstream in(file);
  if (!in) throw std::runtime_error("can't read " + file.string());
  Reader reader;
  int number = 0;
  try {
    for (std::string line; std::getline(in, line);) {
      ++number;
      reader.Read(line);
    }
    return reader.Finish();
  } catch (const std::exception& error) {
    throw std::runtime_error(file.string() + ":" + std::to_string(number) + ": " + error.what());
  }
}

}  // namespace velmora
