#pragma once

#include <map>
#include <stop_token>

#include "framework/random/DynamicRandomSelector.h"
#include "slots/flooding/FloodingTriggers.h"
#include "slots/flooding/SymbolFloodingPrototype.h"
#include "slots/flooding/WinLinesSymbolsOccurenceProcessor.h"
#include "slots/outcome/prototypes/RandomPrototypeGenerator.h"

namespace velmora {

struct FloodingRidePlan {
  WinMultiplier win;  // of all its spins
  int spinsPerRun = 0;
  int runs = 1;
  std::vector<std::int32_t> symbols;  // each floods from its run on
  std::int32_t seed = 0;
};

// Composes a whole ride that wins about what it should. From many random spins it takes one after
// another, so that wins grow towards the end, and then exchanges some until the sum is right.
//
// It is made on the main thread and holds copies of all settings, so that Build may run on another.
class FloodingRideBuilder {
 public:
  FloodingRideBuilder(const SymbolFloodingFeatureGameSettings& settings, const SlotSettings& slot,
                      FloodingRidePlan plan);

  // Once. Empty when it was stopped.
  std::vector<SymbolFloodingPrototype> Build(const std::stop_token& stop = {});

 private:
  struct Flood {
    std::uint32_t reels = 0;  // none: too few to pay
    int cells = 0;            // that it takes
    WinMultiplier win;
  };
  struct Spin {
    std::shared_ptr<SpinResult> clean;
    std::vector<Flood> floods;  // by the plan's symbols
    bool isTrigger = false;

    // While the first so many symbols flood.
    std::int64_t Win(int symbols) const;
  };
  using Candidates = DynamicRandomSelector<const Spin*>;

  Spin MakeSpin(std::shared_ptr<SpinResult> clean, int symbols) const;
  void PlaceTriggers();
  int CountSymbols(int spin) const;  // that flood it
  std::int64_t WinOf(int spin) const { return m_Ride[spin].Win(CountSymbols(spin)); }

  void BuildFeatureRide(IRandom& random);
  std::int64_t GetMaxWin(int spin, bool isTrigger) const;
  void FillCandidates(IRandom& random, int symbols, std::int64_t maxWin);
  Spin TakeCandidate(std::int64_t win);
  // Null when none of them can show the trigger symbols.
  std::optional<Spin> MakeTrigger(IRandom& random, const Spin& first, std::int64_t win, int run);

  void AdjustFinalWin(IRandom& random);
  // Each exchanges one of the open spins, by their places in the ride.
  void RaiseWin(IRandom& random, std::vector<int>& open);
  void LowerWin(IRandom& random, std::vector<int>& open);
  void ExchangeLowest(IRandom& random, std::vector<int>& open);
  void Exchange(std::vector<int>& open, std::size_t place, const Spin& spin);
  bool IsClose() const;
  // One that wins no more than that; else one that wins least.
  const Spin& PickUpTo(IRandom& random, int symbols, std::int64_t maxWin) const;

  SymbolFloodingPrototype ToPrototype(int spin) const;

  FloodingRidePlan m_Plan;
  FloodingTriggers m_Triggers;
  WinLinesSymbolsOccurenceProcessor m_Floods;
  std::shared_ptr<RandomPrototypeGenerator> m_Grids;
  std::shared_ptr<IWinProcessor> m_WinProcessor;  // of its own

  std::vector<Spin> m_Pool;
  std::vector<Spin> m_Ride;
  std::vector<int> m_TriggerSpins;  // places in the ride
  int m_Count = 0;                  // spins of the ride
  std::int64_t m_Rest = 0;          // what it still has to win

  std::map<std::int64_t, Candidates> m_Candidates;     // by their win
  std::vector<std::pair<std::int64_t, float>> m_Wins;  // those wins with their weights
};

}  // namespace velmora
