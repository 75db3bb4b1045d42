// The sniper's picture in blocks, with few steps for each colour. No steps at all are black.
#include "lib/eyepiece.glsl"

uniform float _Levels = 6.0, _Blocks = 96.0;

#ifdef PIXEL
void main()
{
    vec2 size = vec2(textureSize(_MainTex, 0)), blocks = _Blocks * vec2(size.x / size.y, 1.0);
    vec3 colour = texture(_MainTex, (floor(vUv * blocks) + 0.5) / blocks).rgb;
    showThroughGlass(floor(colour * _Levels + 0.5) / max(_Levels, 1.0));
}
#endif
