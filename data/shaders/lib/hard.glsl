// The light on stone, wood and metal. A surface is emission, gloss, halo, and 1 for what is free of fog.
#include "lib/view.glsl"
#include "lib/lamps.glsl"

vec3 unpackLamplight(vec3 root) { return root * root * 6.0; }

bool isLuminous(vec4 surface) { return surface.r > 0.99; }

float fogShare(vec4 surface) { return surface.a > 0.5 ? 0.0 : 1.0; }

vec3 ownLight(vec3 albedo, vec4 surface) { return albedo * mix(1.0, 1.6, fogShare(surface)) * (1.0 + 4.0 * surface.b); }

// On floors lamplight keeps its amber, whatever the ground is made of: a pool must read as a pool on grass and snow too.
vec3 underLamps(vec3 albedo) { return mix(albedo, vec3(dot(albedo, vec3(0.35, 0.5, 0.15))), 0.75); }

vec3 moonOn(vec3 normal, float openness) { return uMoonLight * max(dot(normal, uMoonDirection) - 0.05, 0.0) * 1.05 * mix(0.7, 1.0, openness); }

vec3 nightOn(vec3 normal, float openness, float lit)
{
    return mix(uAmbientBelow, uAmbientAbove, normal.y * 0.5 + 0.5) * openness + moonOn(normal, openness) * lit;
}

float sharpnessOf(float gloss) { return mix(12.0, 90.0, gloss); }

vec3 sheenOf(vec3 normal, vec3 toEye, float gloss, float openness, float lit)
{
    float grazing = 1.0 - max(dot(normal, toEye), 0.0);
    grazing *= grazing;
    return gloss * (uMoonLight * highlight(normal, uMoonDirection, toEye, sharpnessOf(gloss)) * lit * 1.2
        + uAmbientAbove * grazing * grazing * 0.9 * openness);
}

// Baked lamps shine back only as far as their light arrives.
vec3 lampsOn(vec3 point, vec3 normal, vec3 toEye, vec3 albedo, float gloss, float bakedArrives)
{
    vec3 sum = vec3(0.0), towards;
    for (int i = 0; i < LAMP_COUNT; i++)
    {
        vec3 light = lampLight(i, point, towards);
        float live = isLive(i) ? 1.0 : 0.0, slant = max(dot(normal, towards) + 0.15, 0.0) / 1.15;
        sum += light * (albedo * (slant * live) + gloss * 0.9 * highlight(normal, towards, toEye, sharpnessOf(gloss)) * max(live, bakedArrives));
    }
    return sum;
}
