// A texture laid over what is there.
#pragma blend alpha
#include "copy.glsl"
