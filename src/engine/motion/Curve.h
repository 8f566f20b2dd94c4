#pragma once

#include <optional>
#include <vector>

namespace engine {

class Fields;

// A point of a curve and the slopes with which it is reached and left.
struct CurveKey {
  float time = 0;
  float value = 0;
  std::optional<float> in = {};  // left out: the curve runs smoothly through the point
  std::optional<float> out = {};

  bool operator==(const CurveKey&) const = default;
  void DescribeTo(Fields& fields);
};

// A value that changes with time, drawn through keys; before the first and after the last it stays
// as it is there. In data: {"Keys": [[0, 0], [0.5, 1.2], [1, 1, 0, 0]]}, each with time, value and
// perhaps its slopes.
class Curve {
 public:
  Curve() = default;
  Curve(std::vector<CurveKey> keys);
  static Curve Line(float from = 0, float to = 1);      // over times 0 to 1
  static Curve FlatEnds(float from = 0, float to = 1);  // slow at both ends

  bool IsEmpty() const { return m_Keys.empty(); }
  const std::vector<CurveKey>& Keys() const { return m_Keys; }
  float Length() const { return m_Keys.empty() ? 0 : m_Keys.back().time; }  // time of the last key
  float At(float time) const;                                               // 0 without keys

  bool operator==(const Curve&) const = default;
  void DescribeTo(Fields& fields);
  void OnRead();

 private:
  std::vector<CurveKey> m_Keys;  // in order of time
};

}  // namespace engine
