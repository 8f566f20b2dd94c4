// A winning line made of light: a glow, a dark rim, the line itself and a light along its middle.
// Effect: how far a pixel is from its middle, in widths of the line. Uv: the first and the last of
// these layers that the mesh draws.

vec4 Layer(float distance, float width, float softness, vec4 color) {
  return color * clamp(((width + softness) * 0.5 - distance) / softness, 0.0, 1.0);
}

vec4 Shade() {
  float distance = length(Effect);
  vec4 layers[4] = vec4[](Layer(distance, 3.6, 1.4, Tint * 0.35),
                          Layer(distance, 1.6, 0.16, vec4(0.124, 0.041, 0.218, 0.75) * Tint.a),
                          Layer(distance, 1.0, 0.16, Tint),
                          Layer(distance, 0.35, 0.16, vec4(0.75) * Tint.a));
  vec4 color = vec4(0.0);
  for (int i = int(Uv.x + 0.5); i <= int(Uv.y + 0.5); ++i) {
    color = layers[i] + color * (1.0 - layers[i].a);
  }
  return color;
}
