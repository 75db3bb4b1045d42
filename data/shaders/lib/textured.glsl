// A mesh without light: main texture times colour times the colour of the vertex.
#include "lib/mesh.glsl"

uniform sampler2D _MainTex;
uniform vec4 _MainTexPlacement = vec4(1.0, 1.0, 0.0, 0.0), _Color = vec4(1.0);

between vec4 vColour;
between vec2 vUv;

#ifdef VERTEX
void main()
{
    place();
    vColour = aColour * _Color;
    vUv = aUv * _MainTexPlacement.xy + _MainTexPlacement.zw;
}
#else
vec4 texturedColour()
{
    conceal();
    return texture(_MainTex, vUv) * vColour;
}
#endif
