#pragma once

#include <optional>

#include "framework/random/IRandom.h"
#include "framework/random/SubtractiveGenerator.h"

namespace velmora {

// The seeded random source: one seed gives one sequence, on every machine. Without a seed it takes
// a fresh one, which Seed() tells, so that the sequence can be repeated later.
class SeedRandom final : public IRandom {
 public:
  explicit SeedRandom(std::optional<std::int32_t> seed = std::nullopt);

  std::int32_t Seed() const { return m_Seed; }

  float Value() override;
  std::int32_t Next() override { return m_Random.Next(); }
  std::int32_t Range(std::int32_t from, std::int32_t to) override {
    return m_Random.Next(from, to);
  }
  float Range(float from, float to) override;

  // Makes the fresh seeds of this process repeatable from here on: for simulations and tests.
  static void SeedFreshSeeds(std::int32_t seed);

 private:
  std::int32_t m_Seed;
  SubtractiveGenerator m_Random;
};

}  // namespace velmora
