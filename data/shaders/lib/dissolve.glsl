// Cameras fly through pillars and hedges: what comes too close dissolves. SceneryPainter knows the distance too.
#include "lib/noise.glsl"

#ifdef PIXEL
void dissolve()
{
#ifdef DISSOLVING
    if (1.0 / gl_FragCoord.w < 1.35 + 0.7 * dither(gl_FragCoord.xy))
        discard;
#endif
}
#endif
