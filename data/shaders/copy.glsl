// A texture as it is.
#include "lib/screen.glsl"

uniform sampler2D _MainTex;

#ifdef PIXEL
void main() { picture = texture(_MainTex, vUv); }
#endif
