#include "lib/view.glsl"

uniform sampler2DShadow uStillShadow, uLiveShadow;

float litIn(sampler2DShadow map, mat4 view, vec3 point)
{
    vec3 place = (view * vec4(point, 1.0)).xyz * 0.5 + 0.5;
#ifdef FINE
    vec3 across = vec3(1.0 / vec2(textureSize(map, 0)), 0.0);
    float lit = 0.0;
    for (int y = -1; y <= 1; y++)
        for (int x = -1; x <= 1; x++)
            lit += texture(map, place + across * vec3(x, y, 0.0));
    lit /= 9.0;
#else
    float lit = texture(map, place);
#endif
    vec3 fromMiddle = abs(place - 0.5);
    return max(lit, smoothstep(0.47, 0.5, max(fromMiddle.x, max(fromMiddle.y, fromMiddle.z))));
}

// How much of the moon a point sees. It looks from a little outside its surface, which would otherwise shade itself.
float moonlit(vec3 point, vec3 normal)
{
    point += normal * (0.09 - 0.05 * max(dot(normal, uMoonDirection), 0.0)) + uMoonDirection * 0.03;
    float lit = litIn(uStillShadow, uStillShadowView, point);
#ifdef FINE
    lit = min(lit, litIn(uLiveShadow, uLiveShadowView, point));
#endif
    return lit;
}
