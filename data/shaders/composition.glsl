// The menus' picture. Pass 0 shrinks it to a third, 1 is one step of blur, 2 puts the blurred picture back, 3 only fades.
#include "lib/screen.glsl"

uniform sampler2D _MainTex;
uniform sampler2D _UnblurredTex;
uniform float _FadeLevel = 1.0;

// The size of a pixel of the window, and how blurred it is.
uniform vec4 _BlurConsts;

#ifdef PIXEL
vec3 pair(vec2 away) { return texture(_MainTex, vUv + away).rgb + texture(_MainTex, vUv - away).rgb; }

vec3 corners(vec2 away) { return (pair(away) + pair(vec2(away.x, -away.y))) * 0.25; }

void main()
{
#if PASS == 0
    vec3 colour = corners(_BlurConsts.xy * 0.75);
#elif PASS == 1
    // Measured by the picture's height, so that the blur looks the same in any window.
    vec3 colour = corners(vec2(_BlurConsts.x / _BlurConsts.y, 1.0) * _BlurConsts.z * (4.5 / 720.0));
#elif PASS == 2
    // A blurred place also steps back into the dusk, for the sake of what is written over it.
    vec3 colour = texture(_MainTex, vUv).rgb;
    if (_BlurConsts.z < 0.25)
        colour = mix(texture(_UnblurredTex, vUv).rgb, colour, _BlurConsts.z * 4.0);
    colour *= mix(vec3(1.0), vec3(0.46, 0.50, 0.70), _BlurConsts.z) * _FadeLevel;
#else
    vec3 colour = texture(_MainTex, vUv).rgb * _FadeLevel;
#endif
    picture = vec4(colour, 1.0);
}
#endif
