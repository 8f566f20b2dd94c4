#include "meta/city/BlueprintPieces.h"

#include <algorithm>
#include <numeric>

namespace velmora {

BlueprintPieces AddPieces(const BlueprintPieces& a, const BlueprintPieces& b) {
  BlueprintPieces sum{};
  std::ranges::transform(a, b, sum.begin(), std::plus());
  return sum;
}

BlueprintPieces GetMissingPieces(const BlueprintPieces& pieces, const BlueprintPieces& price) {
  BlueprintPieces missing{};
  std::ranges::transform(price, pieces, missing.begin(),
                         [](int wanted, int there) { return std::max(wanted - there, 0); });
  return missing;
}

bool HasPieces(const BlueprintPieces& pieces, const BlueprintPieces& price) {
  return GetMissingPieces(pieces, price) == BlueprintPieces{};
}

std::int32_t CountPieces(const BlueprintPieces& pieces) {
  return std::accumulate(pieces.begin(), pieces.end(), 0);
}

}  // namespace velmora
