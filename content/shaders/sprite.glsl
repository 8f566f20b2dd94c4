// A shader is one function, Shade(), that gives a pixel's colour multiplied by its alpha.
//   Picture   the mesh's texture        Uv      where in it
//   Tint      the vertex colour         Effect  place in the widget, 0 to 1 from the lower left
//   Position  in pixels of the screen
// Further inputs are uniforms, set by name on the Material; its keywords are defined names. A
// sampler2D named Below holds what was drawn before, by pixels of gl_FragCoord: only materials that
// have it pay for the copy.

#ifdef COLOR_OPERATIONS
uniform float _Saturation;          // 0: as it is; 1: grey; below 0: stronger
uniform float _Hue;                 // radians
uniform float _Contrast;            // 1: as it is
uniform float _BrightnessMultiply;  // 1: as it is
uniform float _BrightnessAdditive;  // 0: as it is

// Colours are multiplied by alpha: what is added has to be, too.
vec3 Operate(vec3 color, float alpha) {
  color = mix(color, vec3(dot(color, vec3(0.299, 0.587, 0.114))), _Saturation);
  // A turn about the grey axis.
  const vec3 axis = vec3(0.57735);
  color = mix(axis * dot(axis, color), color, cos(_Hue)) + cross(axis, color) * sin(_Hue);
  color = mix(vec3(0.5 * alpha), color, _Contrast);
  return color * _BrightnessMultiply + _BrightnessAdditive * alpha;
}
#endif

#ifdef SHINY
// A band of light that crosses the picture while _Distortion falls from 1.18 to 0.
uniform float _Distortion;
uniform vec4 _ShinyDirection;  // how far a point is: by x, y, distance from the middle; the start
uniform float _LightSize;
uniform float _LightBump;      // how much bright parts of the picture reflect more of it
uniform float _OnlyLight;      // 1: the picture itself is left out
uniform float _Intensity;
uniform vec4 _ColorShiny;

vec4 Shine(vec4 color) {
  float along = dot(_ShinyDirection, vec4(Effect, 2.0 * length(Effect - 0.5), 1.0));
  float middle = (1.0 - _Distortion / 1.18) * (1.0 + _LightSize) - 0.5 * _LightSize;
  float light = max(0.0, 1.0 - 2.0 * abs(along - middle) / _LightSize);
  light *= light * (3.0 - 2.0 * light) * _Intensity * _ColorShiny.a;
  float relief = dot(color.rgb, vec3(0.333)) / max(color.a, 0.001);
  light = min(light * mix(0.7, 1.4 * relief, _LightBump), 1.0);
  // Towards the light's colour, so that the shape below stays to be seen.
  vec4 lit = vec4(mix(color.rgb, _ColorShiny.rgb * color.a, light), color.a);
  return mix(lit, vec4(_ColorShiny.rgb * light * color.a, 0.0), _OnlyLight);
}
#endif

#ifdef LAYER_BLEND
uniform sampler2D Below;
uniform float _LayerBlend;  // a mode of painting programs, by its number in LayerBlendMode

float Brightness(vec3 color) { return dot(color, vec3(0.3, 0.59, 0.11)); }

float Strength(vec3 color) {
  return max(color.r, max(color.g, color.b)) - min(color.r, min(color.g, color.b));
}

vec3 WithBrightness(vec3 color, float brightness) {
  color += brightness - Brightness(color);
  float low = min(color.r, min(color.g, color.b)), high = max(color.r, max(color.g, color.b));
  if (low < 0.0) color = brightness + (color - brightness) * brightness / (brightness - low);
  if (high > 1.0) color = brightness + (color - brightness) * (1.0 - brightness) / (high - brightness);
  return color;
}

vec3 WithStrength(vec3 color, float strength) {
  float low = min(color.r, min(color.g, color.b));
  return (color - low) * strength / max(Strength(color), 0.0001);
}

vec3 Burn(vec3 b, vec3 s) { return 1.0 - min((1.0 - b) / max(s, 0.0001), 1.0); }
vec3 Dodge(vec3 b, vec3 s) { return min(b / max(1.0 - s, 0.0001), 1.0); }
vec3 HardLight(vec3 b, vec3 s) {
  return mix(2.0 * b * s, 1.0 - 2.0 * (1.0 - b) * (1.0 - s), step(0.5, s));
}

// b: what lies below; s: the picture.
vec3 Blend(int mode, vec3 b, vec3 s) {
  switch (mode) {
    case 0: return min(b, s);
    case 1: return b * s;
    case 2: return Burn(b, s);
    case 3: return b + s - 1.0;
    case 4: return Brightness(b) < Brightness(s) ? b : s;
    case 5: return max(b, s);
    case 6: return b + s - b * s;
    case 7: return Dodge(b, s);
    case 8: return b + s;
    case 9: return Brightness(b) > Brightness(s) ? b : s;
    case 10: return HardLight(s, b);
    case 11: return mix(b - (1.0 - 2.0 * s) * b * (1.0 - b), b + (2.0 * s - 1.0) * (sqrt(b) - b), step(0.5, s));
    case 12: return HardLight(b, s);
    case 13: return mix(Burn(b, 2.0 * s), Dodge(b, 2.0 * s - 1.0), step(0.5, s));
    case 14: return b + 2.0 * s - 1.0;
    case 15: return mix(min(b, 2.0 * s), max(b, 2.0 * s - 1.0), step(0.5, s));
    case 16: return step(1.0, b + s);
    case 17: return abs(b - s);
    case 18: return b + s - 2.0 * b * s;
    case 19: return b - s;
    case 20: return b / max(s, 0.0001);
    case 21: return WithBrightness(WithStrength(s, Strength(b)), Brightness(b));
    case 22: return WithBrightness(WithStrength(b, Strength(s)), Brightness(b));
    case 23: return WithBrightness(s, Brightness(b));
    default: return WithBrightness(b, Brightness(s));
  }
}
#endif

vec4 Shade() {
  vec4 color = texture(Picture, Uv) * Tint;
#ifdef COLOR_OPERATIONS
  color.rgb = max(Operate(color.rgb, color.a), 0.0);
#endif
#ifdef SHINY
  color = Shine(color);
#endif
#ifdef LAYER_BLEND
  vec3 below = texelFetch(Below, ivec2(gl_FragCoord.xy), 0).rgb;
  vec3 own = color.rgb / max(color.a, 0.001);
  color.rgb = clamp(Blend(int(_LayerBlend), below, own), 0.0, 1.0) * color.a;
#endif
  return color;
}
