// Darkness with holes in the shape of other pictures.

uniform sampler2D _Mask0, _Mask1, _Mask2;
uniform vec4 _MaskUv0, _MaskUv1, _MaskUv2;           // in its texture: corner and size
uniform vec4 _MaskPlace0, _MaskPlace1, _MaskPlace2;  // fraction of the picture; none: no hole

float Darkness(sampler2D mask, vec4 uv, vec4 place) {
  if (place.z == 0.0) return 1.0;
  vec2 at = (Effect - place.xy) / place.zw;
  vec2 inside = clamp(at, 0.0, 1.0);
  // Read at all pixels: at the edge of those that do, the GPU could not tell how small it is shown.
  float seen = texture(mask, uv.xy + inside * uv.zw).a;
  return at == inside ? 1.0 - seen : 1.0;
}

vec4 Shade() {
  float darkness = Darkness(_Mask0, _MaskUv0, _MaskPlace0) *
                   Darkness(_Mask1, _MaskUv1, _MaskPlace1) *
                   Darkness(_Mask2, _MaskUv2, _MaskPlace2);
  return texture(Picture, Uv) * Tint * darkness;
}
