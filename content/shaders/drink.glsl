// A glass whose picture is full: it is cut off along a surface that may tilt, seen a little from
// above.

uniform vec4 _FillPoints;      // where the surface meets the left wall, and the right one
uniform float _SurfaceHeight;  // half of its height, seen from the side

vec4 Shade() {
  if (_SurfaceHeight <= 0.0) return vec4(0.0);  // empty
  vec4 drink = texture(Picture, Uv) * Tint;
  float across = (Effect.x - _FillPoints.x) / (_FillPoints.z - _FillPoints.x);
  float level = mix(_FillPoints.y, _FillPoints.w, clamp(across, 0.0, 1.0));
  float side = 2.0 * across - 1.0;  // not pow(): it may know no negative numbers
  float round = sqrt(max(0.0, 1.0 - side * side)) * _SurfaceHeight;
  float soft = fwidth(Effect.y);
  float body = smoothstep(-soft, soft, level - round - Effect.y);
  float surface = smoothstep(-soft, soft, round - abs(Effect.y - level)) * step(0.0001, round);
  float light = 0.5 + 0.5 * (Effect.y - level) / _SurfaceHeight;
  vec3 gold = mix(vec3(1.0, 0.98, 0.85), vec3(1.0, 0.71, 0.18), light);
  float rim = 1.0 - smoothstep(soft, 3.0 * soft, abs(abs(Effect.y - level) - round));
  return mix(drink * body, vec4(mix(gold, vec3(1.0, 0.99, 0.9), rim), 1.0), surface);
}
