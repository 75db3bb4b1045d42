// The scenery with all its light in the vertices. Fog, moving lamps and the grade are worked out there too.
#include "lib/output.glsl"
#include "lib/lamps.glsl"
#include "lib/dissolve.glsl"

between vec3 vColour;

#ifdef VERTEX
layout(location = 0) in vec3 aPosition;
layout(location = 6) in vec4 aBaked;

void main()
{
    vec3 light = aBaked.rgb * aBaked.rgb * aBaked.rgb * 4.0, moving = vec3(0.0), towards;
    for (int i = 0; i < LAMP_COUNT; i++)
        moving += lampLight(i, aPosition, towards);
    light += moving * (min(light, 0.25) + 0.06);

    vec4 fog = mix(vec4(0.0, 0.0, 0.0, 1.0), fogBefore(aPosition), aBaked.a);
    vColour = graded(light * fog.a + fog.rgb);
    gl_Position = uViewProjection * vec4(aPosition, 1.0);
}
#else
void main()
{
    dissolve();
    show(vec4(vColour, 1.0));
}
#endif
