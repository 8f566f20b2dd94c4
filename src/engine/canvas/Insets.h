#pragma once

namespace engine {

// How far something stays away from each edge of a rectangle.
struct Insets {
  float left = 0, bottom = 0, right = 0, top = 0;

  constexpr float Width() const { return left + right; }
  constexpr float Height() const { return bottom + top; }
  constexpr bool operator==(const Insets&) const = default;

  void DescribeTo(auto& fields) {
    fields.Add("Left", left);
    fields.Add("Bottom", bottom);
    fields.Add("Right", right);
    fields.Add("Top", top);
  }
};

}  // namespace engine
