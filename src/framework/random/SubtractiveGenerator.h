#pragma once

#include <array>
#include <cstdint>

namespace velmora {

// Knuth's subtractive generator (The Art of Computer Programming, volume 2, 3.6). Everything that
// can be replayed from a seed rests on it: each seed gives the same numbers to the bit for ever.
class SubtractiveGenerator {
 public:
  explicit SubtractiveGenerator(std::int32_t seed);

  // 0 to 2147483646.
  std::int32_t Next();
  // From included, to excluded; from itself when both are equal. Throws std::out_of_range, without
  // a draw, when from is above to.
  std::int32_t Next(std::int32_t from, std::int32_t to);
  // 0 included, 1 excluded.
  double NextDouble();

 private:
  std::array<std::int32_t, 56> m_Table{};  // the first entry is never used
  int m_Low = 0;
  int m_High = 21;
};

}  // namespace velmora
