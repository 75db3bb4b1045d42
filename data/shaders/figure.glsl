// Soft things: a two-step ramp, a rim of moonlight, and three exchangeable dyes.
#pragma outline 0.0024
#include "lib/mesh.glsl"
#include "lib/lamps.glsl"
#include "lib/shadow.glsl"

uniform vec4 _Hood = vec4(1.0), _Jacket = vec4(1.0), _Accent = vec4(1.0), _TintColour = vec4(1.0);
uniform float _Flash = 0.0, _RimIntensity = 1.0;

between vec4 vColour, vFog;
between vec2 vSurface;

#ifdef VERTEX
vec3 dye(float hood, float jacket)
{
    // A suit's colour takes the jacket's place, since two strong colours multiplied are mud. White is no suit.
    vec3 hoodColour = toLinear(_Hood.rgb), jacketColour = toLinear(_TintColour.rgb == vec3(1.0) ? _Jacket.rgb : _TintColour.rgb);
    return hood + jacket <= 1.0
        ? 1.0 - hood - jacket + hoodColour * hood + jacketColour * jacket
        : toLinear(_Accent.rgb) * (hood + jacket - 1.0) + hoodColour * (1.0 - jacket) + jacketColour * (1.0 - hood);
}

void main()
{
    place();
    vColour = vec4(toLinear(aColour.rgb) * dye(aSurface.b, aSurface.a), aColour.a);
    vSurface = aSurface.rg;
    vFog = fogBefore(vPoint);
}
#else
void main()
{
    conceal();
    vec3 normal = normalize(vNormal), toEye = normalize(uEye - vPoint), albedo = vColour.rgb, towards;
    float openness = vColour.a, gloss = vSurface.y * vSurface.y, sharpness = mix(10.0, 120.0, vSurface.y);
    float toMoon = dot(normal, uMoonDirection), lit = moonlit(vPoint, normal);
    float ramp = 0.62 * smoothstep(0.02, 0.22, toMoon) + 0.38 * max(toMoon, 0.0);

    vec3 light = albedo * (mix(uAmbientBelow, uAmbientAbove, normal.y * 0.5 + 0.5) * 1.25 * openness + vSurface.x * 4.5);
    light += uMoonLight * lit * (albedo * ramp * mix(0.6, 1.0, openness) + highlight(normal, uMoonDirection, toEye, sharpness) * gloss * 1.6);
    for (int i = 0; i < LAMP_COUNT; i++)
    {
        vec3 arriving = lampLight(i, vPoint, towards);
        float slant = dot(normal, towards);
        slant = 0.55 * smoothstep(-0.05, 0.25, slant) + 0.45 * max(slant + 0.2, 0.0) / 1.2;
        light += arriving * (albedo * slant * mix(0.55, 1.0, openness) + highlight(normal, towards, toEye, sharpness) * gloss * 1.5);
    }

    float rim = smoothstep(0.52, 0.86, 1.0 - max(dot(normal, toEye), 0.0)) * smoothstep(-0.5, 0.5, normal.y + 0.3 * toMoon);
    light += uRimLight * (0.35 + albedo * 1.2) * rim * _RimIntensity * mix(0.4, 1.0, openness);

    // Far away a figure is a few pixels, which must not sink into the shadows.
    float far = smoothstep(14.0, 34.0, distance(uEye, vPoint));
    light = max(light, light * 0.5 + albedo * far * (0.2 + 0.4 * max(dot(normal, toEye), 0.0)) * openness);
    light = mix(light, vec3(2.2, 0.5, 0.4), _Flash) * vFog.a + vFog.rgb;

    // Only what shines by itself blooms in full: a face under a lamp must stay readable.
    show(vec4(graded(light), 1.0), light * min(0.3 + vSurface.x * 2.0 + _Flash * 0.5, 1.0));
}
#endif
