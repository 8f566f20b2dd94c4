#pragma once

#include "framework/random/SelectionConditions.h"

namespace velmora {

class ISlotContext;

// Looks for the entry among the latest picks; a pick inside a group counts for the group too.
class WasSelectedRecentlySelectionCondition final : public SimpleCondition<ISlotContext> {
  ENGINE_TYPE(WasSelectedRecentlySelectionCondition)
 public:
  bool IsTrue(const ISlotContext& context, const ISelectorState& selectorState,
              int key) const override;

  int HistoryLenght = 0;  // how many of the newest picks; -1: all that are remembered
  bool ShouldBe = false;  // false: what was picked lately is left out
};

}  // namespace velmora
