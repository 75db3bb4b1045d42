// Hard things that move, in the light of the level.
#pragma outline 0
#include "lib/mesh.glsl"
#include "lib/hard.glsl"
#include "lib/shadow.glsl"

uniform vec4 _Color = vec4(1.0), _TintColour = vec4(1.0);
uniform float _Flash = 0.0;

between vec4 vColour, vSurface, vFog;

#ifdef VERTEX
void main()
{
    place();
    vColour = vec4(toLinear(aColour.rgb * _Color.rgb * _TintColour.rgb), aColour.a);
    vSurface = aSurface;
    vFog = mix(vec4(0.0, 0.0, 0.0, 1.0), fogBefore(vPoint), fogShare(aSurface));
}
#else
void main()
{
    conceal();
    vec3 normal = normalize(vNormal), toEye = normalize(uEye - vPoint), albedo = vColour.rgb;
    float openness = vColour.a, gloss = vSurface.g, lit = moonlit(vPoint, normal);
    vec3 light = albedo * (nightOn(normal, openness, lit) + vSurface.r * 3.0) + sheenOf(normal, toEye, gloss, openness, lit)
        + lampsOn(vPoint, normal, toEye, albedo * mix(0.5, 1.0, openness), gloss, 1.0);
    light = mix(isLuminous(vSurface) ? ownLight(albedo, vSurface) : light, vec3(2.2, 0.5, 0.4), _Flash);
    emit(light * vFog.a + vFog.rgb);
}
#endif
