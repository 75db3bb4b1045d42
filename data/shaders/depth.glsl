// Only how far away things are, for the shadow maps.
#include "lib/mesh.glsl"

uniform mat4 uShadowView;

#ifdef VERTEX
void main()
{
    place();
    gl_Position = uShadowView * vec4(vPoint, 1.0);
}
#else
void main() { conceal(); }
#endif
