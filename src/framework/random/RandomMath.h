#pragma once

#include <cstddef>
#include <span>
#include <vector>

#include "framework/random/SubtractiveGenerator.h"

namespace velmora {

// Cumulative distributions: the weights 2, 6, 2 become 0.2, 0.8, 1. An item owns the numbers above
// its predecessor's entry up to its own.
class RandomMath {
 public:
  // Short tables are searched from the start, from these sizes on in halves.
  static constexpr std::size_t kArrayBreakpoint = 51;
  static constexpr std::size_t kListBreakpoint = 26;

  // Turns weights into their distribution, in place. Throws std::out_of_range without any.
  static void BuildCumulativeDistribution(std::span<float> weights);

  // The first entry not below the number, which is at most 1. On a distribution that rises both
  // find the same.
  static std::size_t SelectIndexLinearSearch(std::span<const float> distribution,
                                             float randomValue);
  static std::size_t SelectIndexBinarySearch(std::span<const float> distribution,
                                             float randomValue);

  // Tables to begin with: 0, 1, 2 and so on, or draws above 0.
  static std::vector<float> IdentityList(std::size_t length);
  static std::vector<float> RandomWeightsList(SubtractiveGenerator& random, std::size_t length);
};

}  // namespace velmora
