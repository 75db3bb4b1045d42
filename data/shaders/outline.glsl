// The ink line: the mesh again, a little fatter, seen from inside.
#pragma cull front
#include "lib/mesh.glsl"

uniform vec4 _OutlineColour = vec4(0.055, 0.058, 0.13, 1.0);

#ifdef VERTEX
void main() { place(); }
#else
void main()
{
    conceal();
    show(vec4(_OutlineColour.rgb, 1.0));
}
#endif
