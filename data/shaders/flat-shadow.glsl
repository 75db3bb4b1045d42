// A mesh pressed onto the floor along the moon's rays. It takes only the moon's share of the light away, so it fades in a lamp's pool.
#pragma blend multiply
#pragma depth read
#pragma cull none
#include "lib/mesh.glsl"
#include "lib/hard.glsl"
#include "lib/shadow.glsl"

uniform float uFloorHeight;
uniform sampler2D uFloorLight, uFloorHeights;

between vec4 vFog;

#ifdef VERTEX
void main()
{
    place();
    vPoint -= uMoonDirection * ((vPoint.y - uFloorHeight) / uMoonDirection.y);
    vFog = fogBefore(vPoint);
    gl_Position = uViewProjection * vec4(vPoint + vec3(0.0, 0.02, 0.0), 1.0);
}
#else
void main()
{
    conceal();
    const vec3 up = vec3(0.0, 1.0, 0.0);
    vec2 place = onFloorMap(vPoint);
    vec3 root = texture(uFloorLight, place).rgb, light = root * root * root * 8.0;
    float onFloor = step(abs(texture(uFloorHeights, place).r - uFloorHeight), 0.2);
    vec3 moon = moonOn(up, 1.0) * moonlit(vPoint, up) * onFloor;

    // By how much a floor of middling colour would look darker without the moon.
    float albedo = 0.11 * vFog.a;
    vec3 shaded = max(light - moon, min(light, uAmbientAbove));
    show(vec4(gradedQuickly(shaded * albedo + vFog.rgb) / gradedQuickly(light * albedo + vFog.rgb), 1.0));
}
#endif
