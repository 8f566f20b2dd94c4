/*
 * Wraps the generator as a seeded source and takes fresh seeds from one process-wide generator,
 * which starts from the clock at first need unless SeedFreshSeeds has set it before; the mutex
 * lets several threads ask for seeds.
 */
#include "framework/random/SeedRandom.h"

#include <chrono>
#include <limits>
#include <mutex>

namespace velmora {
namespace {

std::mutex s_FreshSeedsMutex;
std::optional<SubtractiveGenerator> s_FreshSeeds;

std::int32_t FreshSeed() {
  std::lock_guard lock(s_FreshSeedsMutex);
  if (!s_FreshSeeds) {
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    const auto ticks = std::chrono::duration_cast<std::chrono::nanoseconds>(now).count() / 100;
    s_FreshSeeds.emplace(static_cast<std::int32_t>(ticks));
  }
  return s_FreshSeeds->Next();
}

}  // namespace

// m_Seed is declared before m_Random and so is set first, which m_Random needs.
SeedRandom::SeedRandom(std::optional<std::int32_t> seed)
    : m_Seed(seed ? *seed : FreshSeed()), m_Random(m_Seed) {}

float SeedRandom::Value() {
  const std::int32_t draw = m_Random.Next(0, std::numeric_limits<std::int32_t>::max());
  // As a float, a draw such as 2147483600 rounds up to 2147483648, which is how 1 is reached.
  return static_cast<float>(draw) * 0x1p-31f;
}

float SeedRandom::Range(float from, float to) {
  // A statement of its own, so that it is rounded before the sum: a fused one changes replays.
  const float distance = (to - from) * Value();
  return distance + from;
}

void SeedRandom::SeedFreshSeeds(std::int32_t seed) {
  std::lock_guard lock(s_FreshSeedsMutex);
  s_FreshSeeds.emplace(seed);
}

}  // namespace velmora
