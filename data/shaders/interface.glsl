// Everything on a canvas. What the fields of a vertex mean for each stroke is told in InterfaceVertex.cs.
// Pass 1 knows only flat triangles and boxes: software pays for every branch in every pixel.
#pragma blend alpha
#pragma depth off
#pragma cull none

const int GLYPH = 1, BOX = 2, ARC = 3, PICTURE = 4, SHEEN = 5;

between vec2 place;
between vec4 tint;
between vec4 shape;
flat between vec2 kind;

#ifdef VERTEX
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 coordinates;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec4 parameters;
layout(location = 4) in vec2 strokeAndExtra;
uniform vec2 uScreenSize;

void main()
{
    place = coordinates;
    tint = colour;
    shape = parameters;
    kind = strokeAndExtra;
    gl_Position = vec4(position / uScreenSize * 2.0 - 1.0, 0.0, 1.0);
}
#else
uniform sampler2D uGlyphs;
uniform sampler2D uPicture;
out vec4 result;

float boxCover(float ring)
{
    vec2 corner = abs(place) - shape.xy + shape.z;
    float beyond = length(max(corner, 0.0)) + min(max(corner.x, corner.y), 0.0) - shape.z;
    beyond = ring > 0.0 ? abs(beyond + ring * 0.5) - ring * 0.5 : beyond;
    return shape.w > 0.0 ? 1.0 - smoothstep(-shape.w, shape.w, beyond) : 0.5 - beyond;
}

float arcCover(bool roundEnds)
{
    vec2 point = vec2(abs(place.x), place.y), end = shape.zw;
    float pastEnd = end.y * point.x - end.x * point.y;
    float offRing = abs(length(point) - shape.x) - shape.y;
    if (roundEnds)
        return 0.5 - (pastEnd > 0.0 ? distance(point, end * shape.x) - shape.y : offRing);
    return 0.5 - max(offRing, dot(point, end) > 0.0 ? pastEnd : pastEnd > 1.0 ? 1.0 : -1.0);
}

void main()
{
    int stroke = int(kind.x + 0.5);
    result = tint;
    if (stroke == BOX)
    {
        result.a *= clamp(boxCover(kind.y), 0.0, 1.0);
    }
#if PASS == 0
    else if (stroke == GLYPH)
    {
        result.a *= clamp((textureLod(uGlyphs, place, 0.0).r - shape.x) / (2.0 * shape.y) + 0.5, 0.0, 1.0);
    }
    else if (stroke == ARC)
    {
        result.a *= clamp(arcCover(kind.y > 0.5), 0.0, 1.0);
    }
    else if (stroke >= PICTURE)
    {
        // The finer of two reductions keeps small icons crisp.
        vec4 picture = texture(uPicture, place, -0.6);
        float band = 1.0 - smoothstep(0.0, 0.22, abs(dot(shape.xy - shape.zw, vec2(1.0, -0.4))));
        result *= stroke == SHEEN ? vec4(1.0, 1.0, 1.0, picture.a * band) : picture;
    }
#endif
}
#endif
