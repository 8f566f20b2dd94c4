// Darkness with a hole for what the player is to tap. With each tap of the hand a ring of light runs
// outwards from it.

uniform vec4 _HoleCenter;  // fraction of the picture
uniform vec4 _HoleSize;    // half of it; none: no hole
uniform float _Unit;       // pixels for a unit of the layout
uniform float _Ring;       // 0: at the hole; 1: gone

const float kCorner = 34.0;
const float kSoft = 14.0;
const vec3 kLight = vec3(1.0, 0.85, 0.38);

vec4 Shade() {
  if (_HoleSize.x <= 0.0) return texture(Picture, Uv) * Tint;
  // In units of the layout, so that corners and edge keep their shape.
  vec2 unit = abs(vec2(dFdx(Effect.x), dFdy(Effect.y))) * _Unit;
  vec2 away = abs(Effect - _HoleCenter.xy) / unit - _HoleSize.xy / unit + kCorner;
  float outside = length(max(away, 0.0)) + min(max(away.x, away.y), 0.0) - kCorner;

  vec4 color = texture(Picture, Uv) * Tint * smoothstep(-kSoft, 0.0, outside);
  float rim = exp(-outside * outside / 30.0) + 0.35 * exp(-max(outside, 0.0) / 16.0) * step(0.0, outside);
  float ring = outside - 90.0 * _Ring;
  float wave = exp(-ring * ring / (20.0 + 60.0 * _Ring)) * (1.0 - _Ring);
  // Alpha 0: added to what lies below.
  return color + vec4(kLight * (0.75 * rim + 0.8 * wave) * Tint.a, 0.0);
}
