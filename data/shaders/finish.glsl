// The last pass of a picture of the world: bloom in the full look, else smoothed edges; then vignette and dither.
#include "lib/screen.glsl"
#include "lib/view.glsl"
#include "lib/noise.glsl"

uniform sampler2D uScene, uNearBloom, uWideBloom;
uniform vec2 uSceneSize, uCorner;
uniform float uVignette;

#ifdef PIXEL
#ifdef FINE
vec3 scene()
{
    vec3 colour = toLinear(texture(uScene, vUv).rgb);
    vec3 bloom = filmic(texture(uNearBloom, vUv).rgb * 0.55 + texture(uWideBloom, vUv).rgb * 0.75);
    return pow(colour + bloom * (1.0 - colour) * 0.85 + 1e-6, vec3(1.0 / 2.2));
}
#else
#ifdef SCALED
// Two reads between the pixels of the scene cover what this one stands for.
vec3 scene()
{
    vec2 away = vec2(0.4, 0.3) / uSceneSize;
    return (texture(uScene, vUv + away).rgb + texture(uScene, vUv - away).rgb) * 0.5;
}
#else
// A pixel on an edge is mixed with its neighbours: mostly with those along the edge, a little with those across it.
vec3 scene()
{
    ivec2 pixel = clamp(ivec2(gl_FragCoord.xy - uCorner), ivec2(1), ivec2(uSceneSize) - 2);
    vec3 own = texelFetch(uScene, pixel, 0).rgb;
    vec3 left = texelFetchOffset(uScene, pixel, 0, ivec2(-1, 0)).rgb - own, right = texelFetchOffset(uScene, pixel, 0, ivec2(1, 0)).rgb - own;
    vec3 below = texelFetchOffset(uScene, pixel, 0, ivec2(0, -1)).rgb - own, above = texelFetchOffset(uScene, pixel, 0, ivec2(0, 1)).rgb - own;
    vec2 change = vec2(abs(below.g) + abs(above.g), abs(left.g) + abs(right.g));
    vec2 share = 0.05 + 0.24 * change / (change.x + change.y + 0.02);
    return own + (left + right) * share.x + (below + above) * share.y;
}
#endif
#endif

void main()
{
    vec2 fromMiddle = (vUv - 0.5) * vec2(1.15, 1.0);
    float dark = uVignette * 0.8 * max(dot(fromMiddle, fromMiddle) - 0.0625, 0.0);
    picture = vec4(scene() * (1.0 - dark) + dither(gl_FragCoord.xy) * 0.006, 1.0);
}
#endif
