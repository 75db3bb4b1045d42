// The sniper's picture.
#include "lib/eyepiece.glsl"

#ifdef PIXEL
void main() { showThroughGlass(texture(_MainTex, vUv).rgb); }
#endif
