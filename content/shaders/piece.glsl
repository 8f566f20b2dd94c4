// Pieces of a jigsaw: the picture, cut by shapes whose grey brings light and shade to their edges.
// `Effect` is the place in the shapes' texture.

uniform sampler2D _Shapes;
uniform float _Saturation;  // 1: as it is; 0: slate grey
uniform float _Brightness;

vec4 Shade() {
  vec4 shape = texture(_Shapes, Effect);
  // Where one piece is half there the next one is whole, and no seam shows between them.
  float alpha = min(1.0, 2.0 * shape.a);
  vec3 color = texture(Picture, Uv).rgb;
  vec3 slate = dot(color, vec3(0.299, 0.587, 0.114)) * vec3(0.84, 1.02, 1.2);
  color = mix(slate, color, _Saturation) * _Brightness;
  float light = 2.0 * shape.r / max(shape.a, 0.004) - 1.0;
  color = mix(color, vec3(step(0.0, light)), abs(light));
  return vec4(color, 1.0) * alpha * Tint;
}
