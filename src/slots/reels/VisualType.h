#pragma once

namespace velmora {

// The pictures of a symbol.
enum class VisualType {
  Base = 0,
  RadialBlurred = 1,
  VerticalBlurred = 2,
  SpinStandard = 3,
  SpinBlurred = 4,
};

constexpr bool IsBlurred(VisualType type) {
  return type != VisualType::Base && type != VisualType::SpinStandard;
}

}  // namespace velmora
