// A body in the thermal view: white in its middle, red at its rim, and sinking into blue as it cools.
#include "lib/mesh.glsl"

uniform float heat = 1.0;

#ifdef VERTEX
void main() { place(); }
#else
void main()
{
    conceal();
    float warmth = clamp(heat, 0.0, 1.0) * (1.0 - 0.62 * grazing());
    vec3 colour = mix(vec3(0.10, 0.10, 0.42), vec3(0.92, 0.14, 0.30), smoothstep(0.05, 0.42, warmth));
    colour = mix(colour, vec3(1.0, 0.66, 0.10), smoothstep(0.42, 0.74, warmth));
    colour = mix(colour, vec3(1.0, 0.98, 0.80), smoothstep(0.78, 1.0, warmth));
    show(vec4(colour, 1.0), toLinear(colour) * 1.5 * warmth);
}
#endif
