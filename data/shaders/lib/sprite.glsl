// Squares that face the camera. The place runs from -1 to 1, and its z is the number of a SpriteShape.
#pragma depth read
#pragma cull none
#include "lib/output.glsl"

between vec2 vPlace;
flat between int vShape;
between vec4 vColour;

#ifdef VERTEX
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec3 aPlace;
layout(location = 2) in vec4 aColour;

void main()
{
    vPlace = aPlace.xy;
    vShape = int(aPlace.z + 0.5);
    vColour = aColour;
    gl_Position = uViewProjection * vec4(aPosition, 1.0);
}
#endif
