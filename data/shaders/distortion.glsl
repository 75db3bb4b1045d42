// A bubble whose ripples bend a copy of the picture.
#pragma blend alpha
#pragma depth read
#include "lib/mesh.glsl"

uniform sampler2D _SceneCopy;

#ifdef VERTEX
void main() { place(); }
#else
void main()
{
    float rim = grazing(), ripple = sin(rim * 22.0 - uTime * 6.0);
    vec4 bent = uViewProjection * vec4(vPoint + normalize(vNormal) * ripple * 0.07, 1.0);
    vec3 behind = texture(_SceneCopy, bent.xy / bent.w * 0.5 + 0.5).rgb;
    show(vec4(behind + vec3(0.0, 0.30, 0.42) * rim * rim * (0.8 + 0.2 * ripple), 1.0 - smoothstep(0.85, 1.0, rim)));
}
#endif
