#pragma once

#include "slots/outcome/brain/BrainBasedRTPWinMultiplierSelector.h"

namespace velmora {

// What a number of spins came to. Returns are parts of the bet.
struct SlotStatistics {
  std::int64_t spins = 0;
  std::int64_t hits = 0;
  WinMultiplier totalWin;
  WinMultiplier largestWin;
  double sumOfSquares = 0;

  void Add(WinMultiplier win);
  double Return() const;
  double Spread() const;         // standard deviation of a win
  double StandardError() const;  // of the return
  double HitRate() const;
};

// Spins a slot's outcome engine for one archetype, without a slot around it: for tools and tests.
// The provider must be initialised.
class SlotSimulation {
 public:
  SlotSimulation(engine::Ref<ISlotPrototypeProvider> prototypes,
                 engine::Ref<ISlotWinListProvider> winList, engine::Ref<IWinProcessor> processor,
                 const BrainArchetypeID& archetype, std::int32_t seed);

  std::shared_ptr<SpinResult> Spin();
  SlotStatistics Run(std::int64_t spins);

 private:
  engine::Ref<ISlotPrototypeProvider> m_Prototypes;
  engine::Ref<IWinProcessor> m_Processor;
  std::shared_ptr<BrainBasedRTPWinMultiplierSelector> m_Selector;
};

}  // namespace velmora
