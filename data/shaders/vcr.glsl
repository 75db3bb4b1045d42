// A surveillance tape: pale and green, with a torn band that rolls down it, and a wobble when the view changes.
#include "lib/screen.glsl"
#include "lib/view.glsl"
#include "lib/noise.glsl"

uniform sampler2D _MainTex, _TearTex, _DispTex;
uniform vec4 _Tint = vec4(1.0, 1.2, 1.0, 0.0);
uniform float _FadeLevel = 1.0, _wobbleFrequency = 6.0, _wobbleIntensity = 0.0, _saturation = 0.3, _scanLine = 0.5;

#ifdef PIXEL
void main()
{
    float band = max(1.0 - abs(vUv.y - _scanLine) * 28.0, 0.0);
    float tear = texture(_TearTex, fract(vec2(uTime * 3.1, vUv.y * 3.0))).r - 0.5;
    float shake = texture(_DispTex, fract(vec2(uTime * 1.3, vUv.y + uTime))).r - 0.5;
    float wobble = sin((vUv.y * _wobbleFrequency + uTime * 5.0) * 6.283) * 0.5 + shake;
    vec3 colour = texture(_MainTex, vUv + vec2(band * tear * 0.03 + wobble * _wobbleIntensity * 0.12, 0.0)).rgb;

    float lines = 0.9 + 0.1 * abs(fract(vUv.y * 180.0) * 4.0 - 2.0);
    float grain = dither(gl_FragCoord.xy + fract(uTime * 7.3) * vec2(511.0, 257.0));
    colour = mix(vec3(brightness(colour) * 1.15), colour, _saturation) * _Tint.rgb * lines + grain * (0.05 + band * 0.12) + band * 0.05;
    picture = vec4(colour * _FadeLevel, 1.0);
}
#endif
