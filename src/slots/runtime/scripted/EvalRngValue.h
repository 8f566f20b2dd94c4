#pragma once

#include "engine/data/Fields.h"
#include "framework/core/CheckRange.h"
#include "framework/core/ICondition.h"
#include "framework/random/SeedRandom.h"

namespace velmora {

// A number of settings that is fixed, or random within a range: then it keeps what was drawn until
// Prepare draws anew.
template <typename T>
class EvalRngValue final : public IPrepearable {
 public:
  T Value() {
    if (!m_Randomized) return m_Value;
    if (!m_RandomizedValue) Prepare();
    return *m_RandomizedValue;
  }
  void Prepare() override { m_RandomizedValue = GetRandomValue(); }

  void DescribeTo(engine::Fields& fields) {
    fields.Add("m_Value", m_Value);
    fields.Add("m_From", m_From);
    fields.Add("m_To", m_To);
    fields.Add("m_Randomized", m_Randomized);
  }
  void OnRead() { CheckRange(m_From, m_To); }

  T m_Value{};
  T m_From{};  // both ends of the range belong to it
  T m_To{};
  bool m_Randomized = false;

 private:
  T GetRandomValue() {
    if constexpr (std::is_integral_v<T>) {
      return m_Random.Range(m_From, m_To + 1);
    } else {
      return m_Random.Range(m_From, m_To);
    }
  }

  SeedRandom m_Random;
  std::optional<T> m_RandomizedValue;
};

using EvalInt = EvalRngValue<std::int32_t>;
using EvalFloat = EvalRngValue<float>;

}  // namespace velmora
