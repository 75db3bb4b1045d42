// At a level of 1 the picture, at 0 black.
#include "lib/screen.glsl"

uniform sampler2D _MainTex;
uniform float _FadeLevel = 1.0;

#ifdef PIXEL
void main() { picture = vec4(texture(_MainTex, vUv).rgb * _FadeLevel, 1.0); }
#endif
