#pragma once

namespace velmora {

// How a condition compares what it measured with what its settings ask for. Stored as numbers.
enum class ConditionCompare {
  GREAT = 0,
  LESS = 1,
  EQUALS = 2,
  GREAT_EQUALS = 3,
  LESS_EQUALS = 4,
  NOT_EQUALS = 5,
};

// The measured value comes first. Floating-point numbers count as equal when they are less than
// 0.00001 apart; a value that is no number makes every comparison false.
bool Compare(ConditionCompare compare, int value, int valueToCompare);
bool Compare(ConditionCompare compare, float value, float valueToCompare);
bool Compare(ConditionCompare compare, double value, double valueToCompare);

}  // namespace velmora
