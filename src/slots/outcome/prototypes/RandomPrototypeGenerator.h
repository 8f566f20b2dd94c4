#pragma once

#include <map>

#include "engine/object/Object.h"
#include "framework/random/SeedRandom.h"
#include "slots/outcome/prototypes/SequenceEnumerator.h"
#include "slots/outcome/SlotComponents.h"

namespace velmora {

struct SlotGridRules;

// Fills grids at random within the limits of the slot's symbols, whatever they pay.
class RandomPrototypeGenerator final : public engine::Object, public ISlotPrototypeProvider {
 public:
  explicit RandomPrototypeGenerator(const SlotGridRules& rules,
                                    std::optional<std::int32_t> seed = std::nullopt);

  // How often a grid is filled row by row and not cylinder by cylinder.
  RandomPrototypeGenerator& SetHorizontalSequenceChance(float chance);
  // By symbol index; a symbol that is not named weighs 1. Without weights all are drawn alike.
  RandomPrototypeGenerator& WithWeights(const std::map<std::int32_t, std::int32_t>& weights);

  // Each cell drawn for itself; the win is not looked at.
  std::shared_ptr<SymbolGrid> GetPrototype(WinMultiplier win) override {
    return GetPrototype(1.0f);
  }
  // Each cell repeats the one before it unless a draw below the chance says otherwise, so that runs
  // of one symbol form. Throws std::runtime_error when the limits leave no symbol for a cell.
  std::shared_ptr<SymbolGrid> GetPrototype(float symbolChangeChance);

 private:
  struct GeneratorSymbolCounter {
    std::int32_t symbolID = 0;
    std::int32_t weight = 1;
    int resetAvailableCount = 0;
    std::vector<int> resetCylinderLimits;  // empty: none; below 0: none on that cylinder
    int availableCount = 0;
    std::vector<int> cylinderLimits;

    void Reset();
    bool IsAvailableAt(int cylinder) const;
    void Take(int cylinder);
  };

  GeneratorSymbolCounter& DrawSymbol(int cylinder);

  int m_Width;
  int m_Height;
  SeedRandom m_Random;
  bool m_HasSymbolWeights = false;
  std::vector<GeneratorSymbolCounter> m_SymbolAvailabilityCounters;
  std::vector<GeneratorSymbolCounter*> m_Candidates;  // of the cell being filled
  SequenceEnumerator m_XEnumerator;
  SequenceEnumerator m_YEnumerator;
  float m_HorizontalSequenceChance;
};

}  // namespace velmora
