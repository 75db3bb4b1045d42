// Blob shadows, cables, marks on the ground.
#pragma blend alpha
#pragma depth read
#pragma cull none
#include "lib/textured.glsl"

#ifdef PIXEL
void main() { show(texturedColour()); }
#endif
