// One triangle that covers the target.
#pragma depth off
#pragma cull none

between vec2 vUv;

#ifdef VERTEX
layout(location = 0) in vec2 aCorner;

void main()
{
    vUv = aCorner * 0.5 + 0.5;
    gl_Position = vec4(aCorner, 0.0, 1.0);
}
#else
layout(location = 0) out vec4 picture;
#endif
