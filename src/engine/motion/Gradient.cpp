#include "engine/motion/Gradient.h"

#include <algorithm>

#include "engine/data/Fields.h"

namespace engine {

void GradientKey::DescribeTo(Fields& fields) {
  fields.Add("Time", time);
  fields.Add("Color", color);
}

Gradient::Gradient(std::vector<GradientKey> keys) : m_Keys(std::move(keys)) { OnRead(); }

void Gradient::DescribeTo(Fields& fields) { fields.Add("Keys", m_Keys); }

void Gradient::OnRead() {
  // Two keys of one time are a step: what is in order stays as it is.
  if (!std::ranges::is_sorted(m_Keys, {}, &GradientKey::time)) {
    std::ranges::sort(m_Keys, {}, &GradientKey::time);
  }
}

Color Gradient::At(float time) const {
  if (m_Keys.empty()) return {};
  const auto next = std::ranges::upper_bound(m_Keys, time, {}, &GradientKey::time);
  if (next == m_Keys.begin()) return next->color;
  if (next == m_Keys.end()) return m_Keys.back().color;
  const GradientKey& last = next[-1];
  return Lerp(last.color, next->color, (time - last.time) / (next->time - last.time));
}

}  // namespace engine
