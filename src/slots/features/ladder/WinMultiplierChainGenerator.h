#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/math/Math.h"
#include "framework/core/WinMultiplier.h"

namespace velmora {

// A step of a chain: it pays the win times the multiplier.
struct WinMultiplicated {
  WinMultiplier win;
  WinMultiplier multiplier;
};

// Which of the possible lengths a chain gets: any alike, the shortest, the longest, or rather those
// in whose range of wins the target lies in the middle.
enum class ComposeStrategy {
  TrueRandom = 0,
  MinTier = 1,
  MaxTier = 2,
  Gaussian = 3,
  GaussianMultiplied = 4,
};

struct WinChain {
  std::vector<WinMultiplicated> steps;
  WinMultiplier realWin;  // their sum, close to the win that was asked for
};

// Splits a win into steps: each a win of the list times the multiplier at its place in the
// sequence.
class WinMultiplierChainGenerator {
 public:
  struct Options {
    int maxMultiplierCount = -1;  // most steps; -1: as many as the sequence has
    ComposeStrategy strategy = ComposeStrategy::TrueRandom;
    // Among how many steps most of the win is to be shared; -1: any steps will do.
    int optimalWinItemCount = -1;
    // How far a shared step's win may stray down and up, as parts of what is possible.
    std::optional<engine::Vec2> randomPickWinDelta = std::nullopt;
    std::int32_t seed = -1;  // below 0: a fresh one
    std::string* log = nullptr;
  };

  // Neither list may be empty.
  WinMultiplierChainGenerator(std::vector<WinMultiplier> winList,
                              std::vector<WinMultiplier> multipliers);

  WinChain GetWinChain(WinMultiplier expectedWin, const Options& options) const;

 private:
  // The wins that a chain of as many steps as the tier's place can pay.
  struct MultiplierTier {
    WinMultiplier multiplier;
    WinMultiplier multiplierSum;
    WinMultiplier min;
    WinMultiplier max;
  };
  class Composer;

  std::vector<WinMultiplier> m_WinList;
  std::vector<MultiplierTier> m_MultiplierTiers;
};

}  // namespace velmora
