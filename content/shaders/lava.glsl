// Lava that creeps down from a crater: dark crust and bright places drift along its streams.

uniform float _TimeValue;  // how far it has come
uniform vec4 _Crater;      // x, y: where it leaves the mountain, in a picture twice as wide as high
uniform vec4 _Grain;       // x: lumps across the mountain, y: down its slope

float Random(vec2 cell) { return fract(sin(dot(cell, vec2(127.1, 311.7))) * 43758.5453); }

float Noise(vec2 at) {
  vec2 cell = floor(at), part = fract(at);
  part *= part * (3.0 - 2.0 * part);
  return mix(mix(Random(cell), Random(cell + vec2(1, 0)), part.x),
             mix(Random(cell + vec2(0, 1)), Random(cell + vec2(1, 1)), part.x), part.y);
}

vec4 Shade() {
  vec4 color = texture(Picture, Uv) * Tint;
  if (color.a < 0.02) return vec4(0.0);
  // The slope widens downwards, and lumps with it.
  vec2 way = (Effect - _Crater.xy) * vec2(2.0, -1.0);
  float fall = max(0.01, way.y + 0.09);
  vec2 at = vec2(way.x / fall * _Grain.x, log(fall) * _Grain.y - _TimeValue);
  float lumps = 0.65 * Noise(at) + 0.35 * Noise(2.3 * at + vec2(7.0, 0.6 * _TimeValue));
  float core = smoothstep(0.45, 0.8, color.g);  // not its glow on the rock
  float crust = core * (1.0 - smoothstep(0.28, 0.5, lumps)) * 0.55;
  float light = smoothstep(0.5, 0.8, lumps) * 0.7;
  return vec4(color.rgb * light + vec3(0.30, 0.05, 0.01) * crust, crust);
}
