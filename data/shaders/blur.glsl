// Nine pixels along a line, in five reads.
#include "lib/screen.glsl"

uniform sampler2D uSource;
uniform vec2 uStep;

#ifdef PIXEL
vec3 pair(float away) { return texture(uSource, vUv + uStep * away).rgb + texture(uSource, vUv - uStep * away).rgb; }

void main() { picture = vec4(texture(uSource, vUv).rgb * 0.227 + pair(1.385) * 0.316 + pair(3.23) * 0.0703, 1.0); }
#endif
