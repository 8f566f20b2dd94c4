/*
 * Turns weights into a table of running shares, in which either search then finds the entry for a
 * number; the list makers only fill tables with start values.
 */
#include "framework/random/RandomMath.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

namespace velmora {

void RandomMath::BuildCumulativeDistribution(std::span<float> weights) {
  if (weights.empty()) throw std::out_of_range("a distribution needs at least one weight");
  // Summed in double and narrowed only when stored, so that long tables don't gather float errors:
  // 1 and 3 give 0.25 and 1.
  double sum = 0;
  for (const float weight : weights) sum += weight;
  const double factor = 1 / sum;
  double total = 0;
  for (float& entry : weights) {
    total += factor * entry;
    entry = static_cast<float>(total);
  }
  weights.back() = 1;  // whatever the rounding left there: every number up to 1 must find an item
}

std::size_t RandomMath::SelectIndexLinearSearch(std::span<const float> distribution,
                                                float randomValue) {
  std::size_t index = 0;
  while (index + 1 < distribution.size() && distribution[index] < randomValue) ++index;
  return index;
}

std::size_t RandomMath::SelectIndexBinarySearch(std::span<const float> distribution,
                                                float randomValue) {
  std::ptrdiff_t from = 0;
  std::ptrdiff_t to = std::ssize(distribution) - 1;
  while (from <= to) {
    const std::ptrdiff_t middle = from + (to - from) / 2;
    if (distribution[middle] == randomValue) return middle;
    if (distribution[middle] < randomValue) {
      from = middle + 1;
    } else {
      to = middle - 1;
    }
  }
  // Without an exact hit, from ends on the first larger entry: for 0.5 in 0.2, 0.8, 1 the search
  // looks at 0.8, then at 0.2, and ends on index 1. A number above the last entry is held to that
  // entry.
  return std::min<std::size_t>(from, distribution.size() - 1);
}

std::vector<float> RandomMath::IdentityList(std::size_t length) {
  std::vector<float> list(length);
  std::iota(list.begin(), list.end(), 0.0f);
  return list;
}

std::vector<float> RandomMath::RandomWeightsList(SubtractiveGenerator& random, std::size_t length) {
  // The weights start at 0, which makes the loop draw at least once; a drawn 0 is drawn again.
  std::vector<float> weights(length);
  for (float& weight : weights) {
    while (weight == 0) weight = static_cast<float>(random.NextDouble());
  }
  return weights;
}

}  // namespace velmora
