// Hard things that move and fill much of the picture. Below the best quality they are lit at their vertices only, and take no shadow.
#include "lib/mesh.glsl"
#include "lib/hard.glsl"

between vec4 vColour, vSurface;

vec3 lightOn(vec3 normal, vec4 colour, vec4 surface)
{
    vec3 toEye = normalize(uEye - vPoint), albedo = colour.rgb;
    float openness = colour.a, gloss = surface.g;
    vec3 light = albedo * nightOn(normal, openness, 1.0) + sheenOf(normal, toEye, gloss, openness, 1.0)
        + lampsOn(vPoint, normal, toEye, albedo * mix(0.5, 1.0, openness), gloss, 1.0);
    return isLuminous(surface) ? ownLight(albedo, surface) : light;
}

#ifdef VERTEX
void main()
{
    place();
    vColour = vec4(toLinear(aColour.rgb), aColour.a);
    vSurface = aSurface;
#ifndef FINE
    vColour = vec4(graded(lightOn(vNormal, vColour, vSurface)), 1.0);
#endif
}
#elif defined(FINE)
void main() { emit(lightOn(normalize(vNormal), vColour, vSurface)); }
#else
void main() { show(vColour); }
#endif
