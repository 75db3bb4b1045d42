// Tiles of the kept picture of the interface: pass 0 shows them, pass 1 empties them.
#pragma blend premultiplied
#include "lib/screen.glsl"

uniform sampler2D uPicture;

#ifdef PIXEL
void main() { picture = PASS == 0 ? texelFetch(uPicture, ivec2(gl_FragCoord.xy), 0) : vec4(0.0); }
#endif
