// A shader is one function, Shade(), that gives a pixel's colour multiplied by its alpha.
//   Picture   the mesh's texture        Uv      where in it
//   Tint      the vertex colour         Effect  place in the widget, 0 to 1 from the lower left
//   Position  in pixels of the screen
// Further inputs are uniforms, set by name on the Material; its keywords are defined names.

#ifdef SATURATION
uniform float _Saturation;  // 0: as it is; 1: grey; below 0: stronger
#endif
#ifdef HUE
uniform float _Hue;  // radians
#endif
#ifdef CONTRAST
uniform float _Contrast;  // 1: as it is
#endif
#ifdef BRIGHTNESS_MULTIPLY
uniform float _BrightnessMultiply;  // 1: as it is
#endif
#ifdef BRIGHTNESS_ADDITIVE
uniform float _BrightnessAdditive;  // 0: as it is
#endif

vec4 Shade() {
  vec4 color = texture(Picture, Uv) * Tint;
  // Colours are multiplied by alpha: what is added has to be, too.
#ifdef SATURATION
  color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), _Saturation);
#endif
#ifdef HUE
  // A turn about the grey axis.
  const vec3 axis = vec3(0.57735);
  color.rgb = mix(axis * dot(axis, color.rgb), color.rgb, cos(_Hue)) +
              cross(axis, color.rgb) * sin(_Hue);
#endif
#ifdef CONTRAST
  color.rgb = mix(vec3(0.5 * color.a), color.rgb, _Contrast);
#endif
#ifdef BRIGHTNESS_MULTIPLY
  color.rgb *= _BrightnessMultiply;
#endif
#ifdef BRIGHTNESS_ADDITIVE
  color.rgb += _BrightnessAdditive * color.a;
#endif
  return max(color, 0.0);
}
