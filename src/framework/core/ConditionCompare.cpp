/*
 * Decides one comparison between two numbers of the same type. The overloads share a template that
 * compares whole numbers exactly and gives float and double a small tolerance for equality. The
 * four order comparisons have no tolerance.
 */
#include "framework/core/ConditionCompare.h"

#include <cmath>
#include <type_traits>

namespace velmora {
namespace {

template <typename T>
bool CompareNumbers(ConditionCompare compare, T value, T valueToCompare) {
  constexpr double kTolerance = 0.00001;
  switch (compare) {
    case ConditionCompare::GREAT:
      return value > valueToCompare;
    case ConditionCompare::LESS:
      return value < valueToCompare;
    case ConditionCompare::GREAT_EQUALS:
      return value >= valueToCompare;
    case ConditionCompare::LESS_EQUALS:
      return value <= valueToCompare;
    // As doubles, 1.000001 and 1 are equal here, since they differ by less than 0.00001, yet GREAT
    // also holds for them.
    case ConditionCompare::EQUALS:
      if constexpr (std::is_integral_v<T>)
        return value == valueToCompare;
      else
        return std::abs(value - valueToCompare) < kTolerance;
    // The opposite of EQUALS, with a difference of exactly the tolerance counted as unequal. If a
    // value is NaN, both give false.
    case ConditionCompare::NOT_EQUALS:
      if constexpr (std::is_integral_v<T>)
        return value != valueToCompare;
      else
        return std::abs(value - valueToCompare) >= kTolerance;
  }
  return false;  // a number that no member has
}

}  // namespace

bool Compare(ConditionCompare compare, int value, int valueToCompare) {
  return CompareNumbers(compare, value, valueToCompare);
}
bool Compare(ConditionCompare compare, float value, float valueToCompare) {
  return CompareNumbers(compare, value, valueToCompare);
}
bool Compare(ConditionCompare compare, double value, double valueToCompare) {
  return CompareNumbers(compare, value, valueToCompare);
}

}  // namespace velmora
