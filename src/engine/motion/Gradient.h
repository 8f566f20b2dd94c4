#pragma once

#include <vector>

#include "engine/math/Math.h"

namespace engine {

class Fields;

struct GradientKey {
  float time = 0;
  Color color;

  bool operator==(const GradientKey&) const = default;
  void DescribeTo(Fields& fields);
};

// A colour that changes with time. In data: {"Keys": [[0, "#FFFFFF"], [1, "#FFCF4D00"]]}.
class Gradient {
 public:
  Gradient() = default;
  Gradient(std::vector<GradientKey> keys);

  bool IsEmpty() const { return m_Keys.empty(); }
  bool IsPlain() const { return m_Keys.size() < 2; }  // one colour
  Color At(float time) const;  // white without keys

  bool operator==(const Gradient&) const = default;
  void DescribeTo(Fields& fields);
  void OnRead();

 private:
  std::vector<GradientKey> m_Keys;  // in order of time
};

}  // namespace engine
