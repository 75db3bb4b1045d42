// Stands in for a shader that is missing or broken.
#pragma cull none
#include "lib/mesh.glsl"

#ifdef VERTEX
void main() { place(); }
#else
void main()
{
    ivec2 square = ivec2(gl_FragCoord.xy) / 8;
    show(vec4(vec3(1.0, 0.2, 0.85) * (((square.x + square.y) & 1) == 0 ? 1.0 : 0.35), 1.0));
}
#endif
