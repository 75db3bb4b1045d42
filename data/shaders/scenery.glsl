// The scenery in the full look: the moon for each pixel, baked lamps from its vertices or the floor map.
#include "lib/output.glsl"
#include "lib/hard.glsl"
#include "lib/shadow.glsl"
#include "lib/dissolve.glsl"

uniform sampler2D uFloorLight;

centroid between vec3 vPoint, vNormal, vLamplight;
centroid between vec4 vColour, vSurface;

#ifdef VERTEX
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec3 aNormal;
layout(location = 2) in vec4 aColour;
layout(location = 3) in vec4 aSurface;
layout(location = 4) in vec4 aLamplight;

void main()
{
    vPoint = aPosition;
    vNormal = aNormal;
    vColour = vec4(toLinear(aColour.rgb), aColour.a);
    vSurface = aSurface;
    vLamplight = aLamplight.rgb / 255.0;
    gl_Position = uViewProjection * vec4(aPosition, 1.0);
}
#else
void main()
{
    dissolve();
    vec3 normal = normalize(vNormal), toEye = normalize(uEye - vPoint), albedo = vColour.rgb, light;
    float openness = vColour.a, gloss = vSurface.g;
#ifdef FLOOR
    vec4 baked = texture(uFloorLight, onFloorMap(vPoint));
    vec3 lamplight = unpackLamplight(baked.rgb), forLamps = underLamps(albedo);
    openness *= baked.a;

    // A rim is thinner than a pixel, and its shine would break into dashes.
    gloss *= smoothstep(0.9, 1.0, normal.y) * smoothstep(0.06, 0.02, length(fwidth(normal)));
#else
    vec3 lamplight = unpackLamplight(vLamplight), forLamps = albedo;
#endif
    if (isLuminous(vSurface))
    {
        light = ownLight(albedo, vSurface);
    }
    else
    {
        float lit = dot(normal, uMoonDirection) > 0.0 ? moonlit(vPoint, normal) : 0.0;
        forLamps *= mix(0.5, 1.0, openness);
        light = albedo * (nightOn(normal, openness, lit) + vSurface.r * 3.0) + forLamps * lamplight + sheenOf(normal, toEye, gloss, openness, lit)
            + lampsOn(vPoint, normal, toEye, forLamps, gloss, smoothstep(0.0, 0.05, brightness(lamplight)));
    }
    vec4 fog = mix(vec4(0.0, 0.0, 0.0, 1.0), fogBefore(vPoint), fogShare(vSurface));
    emit(light * fog.a + fog.rgb);
}
#endif
