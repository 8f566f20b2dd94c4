// Darkness with a hole in the shape of another picture.

uniform sampler2D _Mask;
uniform vec4 _MaskPlace;    // of the picture in its texture: corner and size
uniform vec4 _MaskVisible;  // the part of the picture that is there

vec4 Shade() {
  vec2 place = (Effect - _MaskVisible.xy) / _MaskVisible.zw;
  vec2 inside = clamp(place, 0.0, 1.0);
  float light = place == inside ? 1.0 : 0.0;
  light *= texture(_Mask, _MaskPlace.xy + inside * _MaskPlace.zw).a;
  return texture(Picture, Uv) * Tint * (1.0 - light);
}
