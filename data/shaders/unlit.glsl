// Opaque and without light.
#include "lib/textured.glsl"

#ifdef PIXEL
void main() { show(vec4(texturedColour().rgb, 1.0)); }
#endif
