// The lower end of a picture as a polished floor shows it.

uniform float _Length;  // as a part of the picture's height

vec4 Shade() {
  vec2 pixel = 2.0 / vec2(textureSize(Picture, 0));
  // Smaller copies of the picture are softer.
  vec4 color = texture(Picture, Uv + pixel, 2.0) + texture(Picture, Uv - pixel, 2.0) +
               texture(Picture, Uv + vec2(pixel.x, -pixel.y), 2.0) +
               texture(Picture, Uv + vec2(-pixel.x, pixel.y), 2.0);
  return color * Tint * 0.1 * max(0.0, 1.0 - Effect.y / _Length);
}
