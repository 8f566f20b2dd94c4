#pragma once

#include "engine/object/Object.h"
#include "framework/core/ICondition.h"
#include "framework/random/SeedRandom.h"

namespace velmora {

// True by chance: one draw each time that it is prepared.
class ConditionProbability final : public engine::Object, public ICondition, public IPrepearable {
 public:
  explicit ConditionProbability(float probability) : m_Probability(probability) {}
  void Prepare() override { m_Draw = m_Random.Value(); }
  bool IsTrue() const override { return m_Draw <= m_Probability; }

 private:
  float m_Probability;
  float m_Draw = 1;
  SeedRandom m_Random;
};

}  // namespace velmora
