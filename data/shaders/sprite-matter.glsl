// Puffs, chips and coins; pass 1 is for pictures.
#pragma blend alpha
#include "lib/sprite.glsl"

uniform sampler2D uPicture;

#ifdef PIXEL
void main()
{
#if PASS == 1
    show(vColour * texture(uPicture, vPlace * 0.5 + 0.5));
#else
    float inside = max(1.0 - dot(vPlace, vPlace), 0.0);
    vec2 puff = vec2(0.82 + 0.18 * vPlace.y, inside * inside);
    vec2 chip = vec2(0.92 + 0.08 * vPlace.x, 1.0);
    vec2 coin = vec2((abs(inside - 0.42) < 0.08 ? 0.72 : 1.0) * (1.0 + 0.14 * (vPlace.y - vPlace.x)), min(inside * 8.0, 1.0));
    vec2 look = vShape == 3 ? puff : vShape == 4 ? chip : coin;
    show(vColour * look.xxxy);
#endif
}
#endif
