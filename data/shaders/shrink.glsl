// The mean of four by four pixels, in four reads.
#include "lib/screen.glsl"

uniform sampler2D uSource;
uniform vec2 uStep;

#ifdef PIXEL
vec3 pair(vec2 away) { return texture(uSource, vUv + away).rgb + texture(uSource, vUv - away).rgb; }

void main() { picture = vec4((pair(uStep) + pair(vec2(uStep.x, -uStep.y))) * 0.25, 1.0); }
#endif
