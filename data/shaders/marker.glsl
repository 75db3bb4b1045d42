// Over everything, whatever stands before it.
#pragma blend alpha
#pragma depth off
#pragma cull none
#include "lib/textured.glsl"

#ifdef PIXEL
void main() { show(texturedColour()); }
#endif
