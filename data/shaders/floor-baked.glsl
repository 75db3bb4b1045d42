// Floors, which fill half of most pictures: one read of their light and a quick grade.
#include "lib/output.glsl"
#include "lib/hard.glsl"

uniform sampler2D uFloorLight;

between vec3 vAlbedo, vHaze;
between vec2 vPlace;
between vec4 vToJoints;
#if LAMPS > 0
between vec4 vPointAndGloss;
#endif

#ifdef VERTEX
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec3 aNormal;
layout(location = 2) in vec4 aColour;
layout(location = 3) in vec4 aSurface;
layout(location = 4) in vec4 aJoints;

void main()
{
    // A slanted rim is lighter or darker by the light that it gets, compared with a level face.
    const vec3 up = vec3(0.0, 1.0, 0.0);
    float slant = clamp(brightness(nightOn(aNormal, 1.0, 1.0)) / brightness(nightOn(up, 1.0, 1.0)), 0.4, 2.2);
    vec3 toEye = normalize(uEye - aPosition);
    float grazing = 1.0 - max(toEye.y, 0.0);
    grazing *= grazing;

    // The moon's sheen counts as a lighter colour, so that shadows dim it.
    float sheen = aSurface.g * 0.7 * highlight(up, uMoonDirection, toEye, sharpnessOf(aSurface.g));

    vec4 fog = fogBefore(aPosition);
    vAlbedo = (toLinear(aColour.rgb) * slant + sheen) * fog.a;
    vHaze = fog.rgb + uAmbientAbove * (grazing * grazing * aSurface.g * 0.8 * fog.a) + vAlbedo * aSurface.r * 3.0;
    vPlace = onFloorMap(aPosition);
    vToJoints = 5.0 - aJoints * (5.0 / 255.0);
#if LAMPS > 0
    vPointAndGloss = vec4(aPosition, aSurface.g);
#endif
    gl_Position = uViewProjection * vec4(aPosition, 1.0);
}
#else
// The share of this pixel that no joint covers.
float stone()
{
    const float halfJoint = 0.016;
    vec2 pixel = 1.0 / (fwidth(vToJoints.xy) + 0.008);
    vec2 joint = clamp((halfJoint - min(vToJoints.xy, vToJoints.zw)) * pixel + 0.5, vec2(0.0), min(2.0 * halfJoint * pixel, 1.0));
    return 1.0 - 0.78 * max(joint.x, joint.y);
}

void main()
{
    vec4 baked = texture(uFloorLight, vPlace);
    vec3 forLamps = underLamps(vAlbedo);
    vec3 light = mix(vAlbedo, forLamps, baked.a) * (baked.rgb * baked.rgb * baked.rgb * 8.0);
#if LAMPS > 0
    vec3 point = vPointAndGloss.xyz;
    light += lampsOn(point, vec3(0.0, 1.0, 0.0), normalize(uEye - point), forLamps, vPointAndGloss.w, min(baked.a * 4.0, 1.0));
#endif
    show(vec4(gradedQuickly(light * stone() + vHaze), 1.0));
}
#endif
