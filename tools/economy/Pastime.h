#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "slots/runtime/HeadlessSlot.h"

namespace velmora {

// What is told at the end, a line each, with a number of each player: "album full after days".
using PastimeNotes = std::map<std::string, std::vector<double>>;

// What a made-up player does in one of the games around the slots. Spins reach those games by their
// own messages.
class Pastime {
 public:
  explicit Pastime(HeadlessGame& game) : m_Game(game) {}
  virtual ~Pastime() = default;

  virtual void BeginDay() {}
  virtual void BeginVisit() {}  // each time that the player comes back
  virtual void EndDay() {}      // after all spins
  virtual void Report(PastimeNotes& notes) const {}

 protected:
  HeadlessGame& m_Game;
};

// One of each; Pastimes.cpp lists them.
std::vector<std::unique_ptr<Pastime>> MakePastimes(HeadlessGame& game);

}  // namespace velmora
