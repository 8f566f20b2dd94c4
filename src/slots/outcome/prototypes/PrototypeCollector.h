#pragma once

#include <map>
#include <unordered_set>

#include "slots/outcome/prototypes/PrototypeFile.h"
#include "slots/outcome/prototypes/RandomPrototypeGenerator.h"
#include "slots/outcome/SlotComponents.h"

namespace velmora {

// Makes the stored grids of a slot: random ones within the limits of its symbols, kept by what they
// pay. Of the wins that come up it keeps about twenty, spread from a part of the bet to hundreds of
// times the bet. One seed gives one file.
class PrototypeCollector {
 public:
  PrototypeCollector(const SlotGridRules& rules, IWinProcessor& processor, std::int32_t seed);

  // Throws std::runtime_error when the slot's symbols don't yield enough wins to play with. With a
  // part of the usual effort it is quick and finds fewer.
  PrototypeFile Collect(double effort = 1);

 private:
  struct Grids {
    std::vector<std::int16_t> symbols;
    std::size_t count = 0;
  };

  using Weights = std::map<std::int32_t, std::int32_t>;

  Weights PlainWeights() const;
  void CollectPlain(double effort);
  void CollectRare(double effort);
  void Keep(std::shared_ptr<SymbolGrid> grid);
  // The win nearest to the wanted one, of those that come up often enough; ZERO: none is near.
  WinMultiplier FindWin(std::int64_t wanted) const;
  bool HasAllWins() const;

  const SlotGridRules& m_Rules;
  IWinProcessor& m_Processor;
  SeedRandom m_Random;
  std::map<WinMultiplier, Grids> m_Grids;
  std::unordered_set<std::u16string> m_Known;
};

// The wins filed with their grids that the processor says pay something else, as texts.
std::vector<std::string> FindWrongWins(const PrototypeFile& file, IWinProcessor& processor);

}  // namespace velmora
