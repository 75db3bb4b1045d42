// A body that only bends what is behind it: hardly at all at rest, plainly when it runs.
#pragma blend alpha
#pragma backdrop
#include "lib/mesh.glsl"

uniform sampler2D uBackdrop;
uniform float _Distortion = 0.0;
uniform float _Ghost = 0.0;

#ifdef VERTEX
void main() { place(); }
#else
void main()
{
    conceal();
    float strength = 0.12 + 0.88 * clamp(_Distortion, 0.0, 1.0), rim = grazing();
    vec4 bent = uViewProjection * vec4(vPoint - normalize(vNormal) * strength * (0.22 + 0.05 * sin(vPoint.y * 24.0 + uTime * 7.0)), 1.0);
    vec3 behind = texture(uBackdrop, bent.xy / bent.w * 0.5 + 0.5).rgb;
    show(vec4(behind + vec3(0.25, 0.42, 0.55) * (rim * rim * rim * strength + _Ghost * (0.1 + 1.3 * rim * rim)), 1.0));
}
#endif
