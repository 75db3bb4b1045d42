// Added as light.
#pragma blend light
#pragma depth read
#pragma cull none
#include "lib/textured.glsl"

#ifdef PIXEL
void main()
{
    vec4 colour = texturedColour();
    show(vec4(colour.rgb * colour.a, 0.0));
}
#endif
