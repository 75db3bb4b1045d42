#include "lib/view.glsl"

#ifdef PIXEL
layout(location = 0) out vec4 picture;
#ifdef FINE
layout(location = 1) out vec4 excess;
#endif

// A finished colour, and the light behind it: what is too bright to show becomes bloom.
void show(vec4 colour, vec3 light)
{
    picture = colour;
#ifdef FINE
    light = min(light, 12.0);
    float peak = max(light.r, max(light.g, light.b));
    excess = vec4(light * max(peak - 0.9, 0.0) / max(peak, 1e-3), 1.0);
#endif
}

void show(vec4 colour) { show(colour, vec3(0.0)); }

void emit(vec3 light) { show(vec4(graded(light), 1.0), light); }
#endif
