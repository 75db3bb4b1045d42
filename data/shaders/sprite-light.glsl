// Glows, rings and stars.
#pragma blend premultiplied
#include "lib/sprite.glsl"

#ifdef PIXEL
void main()
{
    float away = length(vPlace), near = max(1.0 - away, 0.0);
    float ring = max(1.0 - abs(away - 0.8) * 5.0, 0.0);
    float star = near * max(1.0 - abs(vPlace.x * vPlace.y) * 14.0, near * near * near);
    float shape = vShape == 0 ? near : vShape == 1 ? ring : star;
    shape *= shape;
    vec3 light = vColour.rgb * vColour.rgb * (vColour.a * 2.0 * shape * (0.35 + 0.65 * shape));
    vec3 colour = 6.3 * light / (1.0 + 5.96 * light);

    // Where the alpha counts, it covers the night's blue the more the brighter it is; that would otherwise bleach it.
    float peak = max(colour.r, max(colour.g, colour.b));
    show(vec4(colour, 0.9 * mix(brightness(colour), peak, peak)));
}
#endif
