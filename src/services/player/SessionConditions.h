#pragma once

#include <memory>
#include <string>

#include "engine/object/Object.h"
#include "engine/time/DateTime.h"
#include "framework/core/ConditionCompare.h"
#include "framework/core/ICondition.h"

// Questions about the running session, for the rules that decide which popup may show. The measured
// value is compared with the given one: GREAT means that more was measured.
namespace velmora {

// How often a screen was shown since the start.
std::shared_ptr<ICondition> ConditionSessionShowCount(std::string screen, ConditionCompare compare,
                                                      int number);
// How long ago a screen was last shown.
std::shared_ptr<ICondition> ConditionSessionScreenShowDatetime(std::string screen,
                                                               ConditionCompare compare,
                                                               engine::TimeSpan timePassed);
// How long the player has been playing: the condition is made when the game has started.
std::shared_ptr<ICondition> ConditionSessionTime(ConditionCompare compare, int timeSeconds);

class AlwaysFalseCondition final : public engine::Object, public ICondition {
 public:
  bool IsTrue() const override { return false; }
};

}  // namespace velmora
