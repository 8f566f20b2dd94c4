// One pass of a Gaussian blur with 13 taps in 7 reads: a read between two pixels gives both.
// Step: one pixel to the right, or one pixel up.

uniform vec2 Step;

vec4 Shade() {
  vec4 sum = texture(Picture, Uv) * 0.14099;
  sum += (texture(Picture, Uv + Step * 1.4555) + texture(Picture, Uv - Step * 1.4555)) * 0.24400;
  sum += (texture(Picture, Uv + Step * 3.3974) + texture(Picture, Uv - Step * 3.3974)) * 0.13703;
  sum += (texture(Picture, Uv + Step * 5.3421) + texture(Picture, Uv - Step * 5.3421)) * 0.04848;
  return sum;
}
