// All the light on the floors, seen from above: the cube root of an eighth of it, and in alpha the lamps' share.
#include "lib/screen.glsl"
#include "lib/hard.glsl"
#include "lib/shadow.glsl"

uniform sampler2D uLamplight, uFloorHeights;

#ifdef PIXEL
void main()
{
    const vec3 up = vec3(0.0, 1.0, 0.0);
    vec3 point = vec3(vUv / uFloorArea.zw + uFloorArea.xy, texture(uFloorHeights, vUv).r).xzy;
    vec4 baked = texture(uLamplight, vUv);
    vec3 lamplight = unpackLamplight(baked.rgb) * mix(0.5, 1.0, baked.a);
    float lit = (moonlit(point + vec3(0.02, 0.0, 0.012), up) + moonlit(point - vec3(0.02, 0.0, 0.012), up)) / 2.0;
    vec3 light = nightOn(up, baked.a, lit) + lamplight;
    picture = vec4(pow(light / 8.0 + 1e-7, vec3(1.0 / 3.0)), brightness(lamplight) / (brightness(light) + 1e-5));
}
#endif
