// A frame that a light runs around once while _Progress goes from 0 to 1, from the top clockwise.

uniform float _Progress;

vec4 Shade() {
  vec4 color = texture(Picture, Uv) * Tint;
  vec2 place = Effect - 0.5;
  float behind = fract(_Progress - atan(place.x, place.y) / 6.28318);
  float tail = pow(1.0 - behind, 6.0);
  return color * 0.35 + vec4(color.rgb * 1.6 * tail, color.a * 0.65 * tail);
}
