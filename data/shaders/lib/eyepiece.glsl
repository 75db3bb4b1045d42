// The main texture through a round glass that grows dark towards its rim.
#pragma blend alpha
#pragma depth read
#pragma cull none
#include "lib/textured.glsl"

#ifdef PIXEL
void showThroughGlass(vec3 colour)
{
    float away = length(vUv * 2.0 - 1.0), rim = smoothstep(0.72, 1.0, away);
    show(vec4(colour * (1.0 - 0.55 * rim * rim), clamp((1.0 - away) / fwidth(away), 0.0, 1.0)) * vColour);
}
#endif
