// Two rows a lamp: place and one over its range squared; colour and 1 where it lights, 0 where its light is baked and it only shines back.
// A third holds where its cone begins and how steeply.
#ifdef FINE
uniform float uLampCount;
#define LAMP_COUNT int(uLampCount)
#else
#define LAMP_COUNT LAMPS
#endif

uniform vec4 uLamps[3 * LAMPS + 3];

bool isLive(int lamp) { return uLamps[3 * lamp + 1].w > 0.5; }

vec3 lampLight(int lamp, vec3 point, out vec3 towards)
{
    vec4 place = uLamps[3 * lamp], cone = uLamps[3 * lamp + 2];
    towards = place.xyz - point;
    float squared = dot(towards, towards) + 1e-5, inRange = squared * place.w, fade = max(1.0 - inRange * inRange, 0.0);
    towards *= inversesqrt(squared);
    float inCone = clamp((towards.y - cone.x) * cone.y, 0.0, 1.0);
    return uLamps[3 * lamp + 1].rgb * (fade * fade * inCone * inCone * (3.0 - 2.0 * inCone) / (0.35 * squared + 0.6));
}

// A highlight of the given sharpness, without a power.
float highlight(vec3 normal, vec3 toLight, vec3 toEye, float sharpness)
{
    float facing = max(dot(normal, normalize(toLight + toEye)), 0.0);
#ifdef FINE
    return pow(facing + 1e-6, sharpness);
#else
    float near = max(1.0 - (1.0 - facing) * sharpness * 0.25, 0.0);
    near *= near;
    return near * near;
#endif
}
