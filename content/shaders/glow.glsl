// A frame or a picture whose light wanders: two bright places run around its middle.

uniform float _Alpha;           // of the whole light
uniform float _TimeValue;       // turns, or seconds of a turn a second
uniform float _MaskPower;       // how much darker it is between the bright places
uniform float _AnimationPower;  // how much it breathes

vec4 Shade() {
  vec4 color = texture(Picture, Uv) * Tint;
  vec2 place = Effect - 0.5;
  float turn = atan(place.y, place.x) / 6.28318 + _TimeValue;
  float bright = 0.5 + 0.5 * cos(turn * 12.56637);
  bright *= bright * bright;
  float breath = 1.0 + _AnimationPower * sin(_TimeValue * 6.28318);
  // Added light, as a glow has no colour of its own to hide what is below.
  return vec4(color.rgb * mix(1.0, bright, _MaskPower) * breath * _Alpha, 0.0);
}
