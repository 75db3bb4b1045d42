// The dome and its stars, behind everything. A star's vertex holds its corner in the normal, and has no alpha.
#pragma depth read
#pragma cull none
#include "lib/output.glsl"

uniform vec4 uTop, uMiddle, uHorizon, uGlow;
uniform vec3 uMoonInSky;

between vec3 vColour;

#ifdef VERTEX
layout(location = 0) in vec3 aDirection;
layout(location = 1) in vec3 aCorner;
layout(location = 2) in vec4 aColour;

void main()
{
    float height = aDirection.y, nearMoon = pow(max(dot(aDirection, uMoonInSky), 1e-4), 5.0);
    vec3 sky = mix(mix(uHorizon, uMiddle, smoothstep(-0.045, 0.26, height)), uTop, smoothstep(0.26, 0.9, height)).rgb;
    vec3 light = toLinear(mix(sky, uGlow.rgb, nearMoon * 0.45 * smoothstep(-0.4, -0.1, height)));

    gl_Position = uViewProjection * vec4(aDirection, 0.0);
    if (aColour.a < 0.5)
    {
        light += toLinear(aColour.rgb) * (0.75 + 0.25 * sin(uTime * 1.7 + aDirection.x * 400.0));
        gl_Position.xy += aCorner.xy * gl_Position.w * max(1.0, uPixelsHigh / 720.0) * 2.0 / vec2(uPixelsWide, uPixelsHigh);
    }
    gl_Position.z = gl_Position.w * 0.99999;
    vColour = graded(light);
}
#else
void main() { show(vec4(vColour, 1.0)); }
#endif
