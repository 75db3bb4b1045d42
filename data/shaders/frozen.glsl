// Ice, through which a little of the thing's own light and dark still shows.
#pragma outline 0.0024
#include "lib/mesh.glsl"

between float vShade;

#ifdef VERTEX
void main()
{
    place();
    vShade = (0.45 + 0.55 * brightness(aColour.rgb)) * aColour.a;
}
#else
void main()
{
    conceal();
    vec3 facet = normalize(floor(normalize(vNormal) * 2.5 + 0.5) + 1e-3);
    float rim = grazing(), glint = pow(max(dot(facet, normalize(uMoonDirection + normalize(uEye - vPoint))), 1e-4), 24.0);
    vec3 light = vec3(0.16, 0.46, 0.80) * vShade * (0.65 + 0.35 * dot(facet, uMoonDirection));
    emit(light + vec3(0.55, 0.90, 1.20) * (rim * rim * rim + glint * 0.6));
}
#endif
