// The main texture, bright through a round glass and dim around it. _Span is the picture's size in radii of the glass.
#pragma depth read
#pragma cull none
#include "lib/textured.glsl"

uniform vec4 _Span = vec4(2.0);

#ifdef PIXEL
void showThroughGlass(vec3 colour)
{
    const vec3 dusk = vec3(0.39, 0.43, 0.60);
    vec2 place = (vUv - 0.5) * _Span.xy;
    float away = dot(place, place), rim = max(away * 2.5 - 1.5, 0.0);
    vec3 through = colour * (1.0 + 0.5 * (1.0 - colour) * (1.0 - colour)) * (1.0 - 0.5 * rim * rim);
    vec3 around = mix(colour, colour.ggg, 0.3) * dusk * (1.2 - 0.07 * min(away, 6.0));
    show(vec4(away < 1.0 ? through : around, 1.0));
}
#endif
