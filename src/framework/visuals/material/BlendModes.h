#pragma once

namespace velmora {

// How a picture joins what lies below it, on the GPU alone. Overlay costs as much as a layer mode.
enum class BlendMode { NoAlpha, Alpha, Additive, Multiply, Overlay };

// As the layers of a painting program do. Each picture with one of these makes a copy of what lies
// below it first. The shader knows them by their numbers.
enum class LayerBlendMode {
  Darken,
  Multiply,
  ColorBurn,
  LinearBurn,
  DarkerColor,
  Lighten,
  Screen,
  ColorDodge,
  LinearDodge,
  LighterColor,
  Overlay,
  SoftLight,
  HardLight,
  VividLight,
  LinearLight,
  PinLight,
  HardMix,
  Difference,
  Exclusion,
  Subtract,
  Divide,
  Hue,
  Saturation,
  Color,
  Luminosity,
};

}  // namespace velmora
