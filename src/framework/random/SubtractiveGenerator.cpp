/*
 * Fills a table of 55 numbers from the seed and then makes each draw from the difference of two
 * entries, which goes back into the table. Since each draw changes what follows, the count and
 * order of draws are part of the replay. Ranges and fractions are made from the same whole-number
 * draws.
 */
#include "framework/random/SubtractiveGenerator.h"

#include <cstdlib>
#include <limits>
#include <stdexcept>

namespace velmora {
namespace {

constexpr std::int32_t kBig = std::numeric_limits<std::int32_t>::max();
constexpr std::int32_t kSeed = 161803398;

// Large seeds pass the ends of the number range on purpose: subtraction wraps.
std::int32_t Subtract(std::int32_t a, std::int32_t b) {
  return static_cast<std::int32_t>(static_cast<std::uint32_t>(a) - static_cast<std::uint32_t>(b));
}

std::int32_t Lift(std::int32_t value) { return value < 0 ? value + kBig : value; }

}  // namespace

SubtractiveGenerator::SubtractiveGenerator(std::int32_t seed) {
  // The smallest int32 has no positive counterpart. Seeds 5 and -5 give the same sequence.
  const std::int32_t size =
      seed == std::numeric_limits<std::int32_t>::min() ? kBig : std::abs(seed);
  std::int32_t last = kSeed - size;
  std::int32_t next = 1;
  m_Table[55] = last;
  for (int i = 1; i < 55; ++i) {
    // 21 and 55 share no divisor, so the places 21, 42, 8 and so on reach each of 1 to 54 once.
    const int place = 21 * i % 55;
    m_Table[place] = next;
    next = Lift(Subtract(last, next));
    last = m_Table[place];
  }
  for (int round = 0; round < 4; ++round) {
    for (int i = 1; i < 56; ++i) {
      m_Table[i] = Lift(Subtract(m_Table[i], m_Table[1 + (i + 30) % 55]));
    }
  }
}

std::int32_t SubtractiveGenerator::Next() {
  if (++m_Low == 56) m_Low = 1;
  if (++m_High == 56) m_High = 1;
  std::int32_t draw = Subtract(m_Table[m_Low], m_Table[m_High]);
  // The top value is taken out, so that NextDouble stays below 1.
  if (draw == kBig) --draw;
  draw = Lift(draw);
  m_Table[m_Low] = draw;
  return draw;
}

std::int32_t SubtractiveGenerator::Next(std::int32_t from, std::int32_t to) {
  if (from > to) throw std::out_of_range("a random range must not end below its start");
  const std::int64_t range = std::int64_t{to} - from;
  if (range <= kBig) {
    return static_cast<std::int32_t>(NextDouble() * static_cast<double>(range)) + from;
  }
  // A range too wide for one draw takes two, the second for the sign. The shift then turns
  // -2147483646 to 2147483646 into a share from 0 to just below 1.
  double draw = Next();
  if (Next() % 2 == 0) draw = -draw;
  const double share = (draw + 2147483646.0) / 4294967293.0;
  return static_cast<std::int32_t>(static_cast<std::int64_t>(share * static_cast<double>(range)) +
                                   from);
}

double SubtractiveGenerator::NextDouble() { return Next() * (1.0 / kBig); }

}  // namespace velmora
