// The moon and its glow, on one square behind everything but the sky.
#pragma blend premultiplied
#pragma depth read
#pragma cull none
#include "lib/output.glsl"

uniform vec4 uGlow;
uniform vec3 uMoonInSky;

const float glowRadius = 4.2;   // in moons

between vec2 vPlace;

#ifdef VERTEX
layout(location = 0) in vec3 aCorner;

void main()
{
    vec3 right = normalize(cross(vec3(1e-4, 1.0, 0.0), uMoonInSky)), up = cross(uMoonInSky, right);
    vPlace = aCorner.xy * 2.0 * glowRadius;
    gl_Position = uViewProjection * vec4(uMoonInSky + (right * vPlace.x + up * vPlace.y) * 0.053, 0.0);
    gl_Position.z = gl_Position.w * 0.99999;
}
#else
float crater(float x, float y, float radius) { return 1.0 - smoothstep(radius * 0.8, radius, distance(vPlace, vec2(x, y))); }

void main()
{
    float away = length(vPlace), disc = clamp((1.0 - away) / fwidth(away) + 0.5, 0.0, 1.0);
    float craters = crater(-0.29, 0.24, 0.2) + crater(0.24, 0.41, 0.12) + crater(0.35, -0.12, 0.18) + crater(-0.12, -0.41, 0.15)
        + crater(-0.53, -0.18, 0.11) + crater(0.06, 0.06, 0.09);
    vec3 face = mix(vec3(1.04, 1.02, 0.98), vec3(0.95, 0.94, 0.94), craters * 0.8);

    float near = max(1.0 - away / glowRadius, 0.0), rim = clamp(1.0 - (away - 1.0) * 0.85, 0.0, 1.0);
    float wide = near * near * (0.35 + 0.65 * near * near) * uGlow.a * 2.0;
    vec4 glow = mix(vec4(uGlow.rgb, 0.7) * wide, vec4(1.0, 0.95, 0.92, 1.0), rim * rim * rim * 0.55);
    show(mix(glow, vec4(face, 1.0), disc));
}
#endif
