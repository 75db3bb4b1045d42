// Quads and lines of tools, already projected, over everything.
#pragma blend alpha
#pragma depth off
#pragma cull none

between vec4 vColour;

#ifdef VERTEX
layout(location = 0) in vec4 aPlace;
layout(location = 1) in vec4 aColour;

void main()
{
    vColour = aColour;
    gl_Position = aPlace;
}
#else
layout(location = 0) out vec4 picture;

void main() { picture = vColour; }
#endif
