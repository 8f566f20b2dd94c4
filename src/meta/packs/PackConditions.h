#pragma once

#include "framework/core/ConditionCompare.h"
#include "framework/core/ServiceCondition.h"
#include "meta/packs/PackGameService.h"

// Questions about a game whose packs drop in the slots, for the rules that decide which popup may
// show. TGame is the game's service.
namespace velmora {

template <typename TGame>
std::shared_ptr<ICondition> IsPackGameEnabled(bool value) {
  return ServiceCondition<TGame>::Make(
      [value](const TGame& game) { return game.IsEnabled() == value; });
}

template <typename TGame>
std::shared_ptr<ICondition> HasPackDropped(bool value) {
  return ServiceCondition<TGame>::Make(
      [value](const TGame& game) { return game.HasPackDropped() == value; });
}

// How many packs wait.
template <typename TGame>
std::shared_ptr<ICondition> ComparePackCount(int count, ConditionCompare compare) {
  return ServiceCondition<TGame>::Make([count, compare](const TGame& game) {
    return Compare(compare, game.Inventory().GetAllPacksCount(), count);
  });
}

// The player's level with the one from which the first pack comes.
template <typename TGame>
std::shared_ptr<ICondition> ComparePackLevel(ConditionCompare compare) {
  return ServiceCondition<TGame>::Make([compare](const TGame& game) {
    return Compare(compare, game.GetLevel(), game.GetRequiredLevel());
  });
}

}  // namespace velmora
