// A picture seen through another one, which repeats and scrolls over it: rays, mist, running light.

uniform sampler2D _MainTex2;
uniform vec4 _MaskPlace;  // of the other picture in its texture: corner and size
uniform float _OffestX;   // in pictures
uniform float _OffestY;

vec4 Shade() {
  vec2 place = Effect + vec2(_OffestX, _OffestY);
  vec2 uv = _MaskPlace.xy + fract(place) * _MaskPlace.zw;
  // Where it begins anew, the GPU would take the jump for a picture shrunk to nothing.
  vec2 scale = _MaskPlace.zw;
  float mask = textureGrad(_MainTex2, uv, dFdx(place) * scale, dFdy(place) * scale).a;
  return texture(Picture, Uv) * Tint * mask;
}
