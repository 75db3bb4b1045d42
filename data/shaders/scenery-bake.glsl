// Lights each vertex of the scenery once, for the qualities that draw it without light: the cube root of a quarter of its light, and its share of fog.
#pragma capture baked
#include "lib/hard.glsl"
#include "lib/shadow.glsl"

#ifdef VERTEX
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec3 aNormal;
layout(location = 2) in vec4 aColour;
layout(location = 3) in vec4 aSurface;
layout(location = 4) in vec4 aLamplight;
layout(location = 5) in vec4 aInset;

flat out uint baked;

// Around the vertex, since it stands for a whole face.
float moonlitAround(vec3 point, vec3 inset)
{
    return (moonlit(point, aNormal) + moonlit(point + inset, aNormal) + moonlit(point - inset * 0.5, aNormal)) / 3.0;
}

void main()
{
    vec3 albedo = toLinear(aColour.rgb), inset = (aInset.xyz - 0.5) * 0.5;
    float openness = aColour.a, lit = moonlitAround(aPosition + inset, inset);

    // Highlights need a viewer: one who stands before the surface.
    vec3 toEye = normalize(aNormal * 5.0 + vec3(0.0, 2.0, 0.0)), lamplight = unpackLamplight(aLamplight.rgb / 255.0);
    vec3 light = albedo * (nightOn(aNormal, openness, lit) + lamplight * mix(0.5, 1.0, openness) + aSurface.r * 3.0)
        + sheenOf(aNormal, toEye, aSurface.g, openness, lit * 0.33) + lamplight * aSurface.g * 0.02;
    if (isLuminous(aSurface))
        light = ownLight(albedo, aSurface);

    uvec4 bytes = uvec4(vec4(pow(clamp(light / 4.0, 1e-6, 1.0), vec3(1.0 / 3.0)), fogShare(aSurface)) * 255.0 + 0.5);
    baked = bytes.r | bytes.g << 8 | bytes.b << 16 | bytes.a << 24;
    gl_Position = vec4(0.0);
}
#else
void main() { }
#endif
