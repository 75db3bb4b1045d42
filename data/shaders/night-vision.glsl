// Light amplified onto a green screen. "lum" weighs red, green and blue.
#include "lib/screen.glsl"
#include "lib/noise.glsl"

uniform sampler2D _MainTex;
uniform vec4 lum = vec4(0.3, 0.59, 0.11, 1.0);
uniform float noiseFactor = 0.005, time = 0.0;

#ifdef PIXEL
void main()
{
    vec2 seed = gl_FragCoord.xy * 0.013 + fract(time * 97.0);
    vec2 noise = vec2(hash(seed), hash(seed.yx + 3.7)) - 0.5;
    float light = dot(texture(_MainTex, vUv + noise * noiseFactor * 0.5).rgb, lum.rgb);
    light = 1.0 - exp(-4.5 * light * light - 3.0 * light) + noise.x * 0.07;
    picture = vec4(vec3(0.10, 0.95, 0.28) * light + vec3(0.65, 0.05, 0.5) * pow(max(light, 1e-3), 5.0), 1.0);
}
#endif
