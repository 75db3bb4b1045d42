// The last pass of a picture of the world: bloom in the full look, else smoothed edges; then vignette and dither.
#include "lib/screen.glsl"
#include "lib/view.glsl"
#include "lib/noise.glsl"

uniform sampler2D uScene, uNearBloom, uWideBloom;
uniform vec2 uSceneSize;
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
vec3 at(ivec2 pixel) { return texelFetch(uScene, clamp(pixel, ivec2(0), ivec2(uSceneSize) - 1), 0).rgb; }

// The green of the four diagonal neighbours tells which way an edge runs; the pixel is mixed with its neighbours along it.
vec3 scene()
{
    ivec2 pixel = ivec2(vUv * uSceneSize);
    float a = at(pixel + ivec2(-1, -1)).g, b = at(pixel + ivec2(1, -1)).g, c = at(pixel + ivec2(-1, 1)).g, d = at(pixel + ivec2(1, 1)).g;
    vec2 along = vec2(c + d - a - b, a + c - b - d);
    along = clamp(along / (min(abs(along.x), abs(along.y)) + max((a + b + c + d) * 0.03125, 0.0078)), -1.0, 1.0);
#ifdef SCALED
    along *= 0.9 / uSceneSize;
    return (texture(uScene, vUv + along).rgb + texture(uScene, vUv - along).rgb) * 0.5;
#else
    ivec2 step = ivec2(floor(along + 0.5));
    return at(pixel) * 0.4 + (at(pixel + step) + at(pixel - step)) * 0.3;
#endif
}
#endif

void main()
{
    vec2 fromMiddle = (vUv - 0.5) * vec2(1.15, 1.0);
    float dark = uVignette * 0.8 * max(dot(fromMiddle, fromMiddle) - 0.0625, 0.0);
    picture = vec4(scene() * (1.0 - dark) + dither(gl_FragCoord.xy) * 0.006, 1.0);
}
#endif
