// Text from a distance field: half of the value range is the outline of the glyph.
// Effect: how far the shape grows beyond it, and how softly its edge fades, both in pixels of the
// field, which reaches `Spread` of them.

uniform float Spread;

vec4 Shade() {
  float distance = (texture(Picture, Uv).r * (255.0 / 128.0) - 1.0) * Spread;
  vec2 place = Uv * vec2(textureSize(Picture, 0));
  float pixel = length(vec2(dFdx(place.x), dFdy(place.x)));
  // Beyond its reach the field is flat: an edge out there would fill the glyph's whole rectangle.
  float fade = max(0.5 * pixel, min(Effect.y, Spread));
  float grow = min(Effect.x, Spread - fade);
  float coverage = clamp((distance + grow) / (2.0 * fade) + 0.5, 0.0, 1.0);
  if (Effect.y > 0.0) coverage *= coverage * (3.0 - 2.0 * coverage);
  return Tint * coverage;
}
