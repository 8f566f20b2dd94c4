#pragma once

#include <vector>

#include "slots/outcome/SymbolType.h"
#include "slots/reels/conditions/ConditionSettings.h"

// When the reels of a slot start and stop. Times are in seconds.
namespace velmora {

// The waits between two groups of reels that stop.
struct SlotSpinStopTimeOutSetup {
  float StandardTimeOut = 0;
  bool ForceCompleteEnabled = true;  // a tap shortens them
  float ForceCompleteTimeOut = 0;    // after a tap
  bool ResetForceComplete = false;   // a tap shortens only the wait under way

  void DescribeTo(engine::Fields& fields);
};

// Other waits while a condition holds, such as two scatters at rest.
struct SlotSpinTimeStopModifier {
  ConditionSettingsId Condition;
  SlotSpinStopTimeOutSetup TimeOuts;

  void DescribeTo(engine::Fields& fields);
};

// Reels of a custom order. They are one group, unless they are shuffled or sorted: then each is a
// group of its own.
struct ReelOrderIndices {
  std::vector<std::int32_t> OrderIndices;
  bool RandomizeOrder = false;
  // While the condition holds, those with such a symbol in the result come first.
  bool PrioritizeReelWithSymbol = false;
  ConditionSettingsId Condition;
  velmora::SymbolType SymbolType = velmora::SymbolType::None;

  void DescribeTo(engine::Fields& fields);
};

// One after another from the left, if not said otherwise.
struct SlotReelsOrderSetup {
  bool ReversedOrder = false;
  bool RandomizeOrder = false;  // shuffles the groups
  bool CustomOrder = false;
  std::vector<ReelOrderIndices> ReelsOrderIndices;

  // Whether every reel comes up once.
  bool IsComplete(int reelsCount) const;
  void DescribeTo(engine::Fields& fields);
};

struct SlotSpinTimeSetup {
  float InitialDelay = 0;  // from the start of one group to the next
  float Duration = 2;      // from when all run until the first stops
  SlotSpinStopTimeOutSetup StandardSpinStopTimeOut;
  std::vector<SlotSpinTimeStopModifier> SpinStopTimeModifiers;  // the last that holds counts
  SlotReelsOrderSetup ReelsStartOrder;
  SlotReelsOrderSetup ReelsStopOrder;

  void DescribeTo(engine::Fields& fields);
};

}  // namespace velmora
