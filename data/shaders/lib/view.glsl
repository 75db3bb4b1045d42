// What all shaders know about the picture being drawn; laid out as ViewBlock is.
layout(std140) uniform View
{
    mat4 uViewProjection;
    mat4 uStillShadowView;
    mat4 uLiveShadowView;
    vec3 uEye;           float uTime;
    vec3 uMoonDirection; float uExposure;
    vec3 uMoonLight;     float uFogDensity;
    vec3 uAmbientAbove;  float uFogThinning;
    vec3 uAmbientBelow;  float uFogFloor;
    vec3 uRimLight;      float uFogStart;
    vec3 uFogColour;     float uViewHeight;     // metres that the picture is high, one metre before the eye
    vec3 uFogTowardsMoon; float uPixelsHigh;
    vec3 uShadowTint;    float uPixelsWide;
    vec3 uHighlightTint; float uUnused;
    vec4 uFloorArea;                            // corner in xy, one over the size in zw
};

float brightness(vec3 colour) { return dot(colour, vec3(0.3, 0.59, 0.11)); }

vec3 toLinear(vec3 colour) { return pow(max(colour, 0.0), vec3(2.2)); }

vec2 onFloorMap(vec3 point) { return (point.xz - uFloorArea.xy) * uFloorArea.zw; }

// The light that fog adds in rgb, and in alpha the share that gets through it.
vec4 fogBefore(vec3 point)
{
    vec3 way = point - uEye;
    float distance = length(way) + 1e-3;
    float low = exp(-max(point.y - uFogFloor, 0.0) * uFogThinning);
    float clear = max(exp(-max(distance - uFogStart, 0.0) * uFogDensity * (0.35 + low)), 0.04);
    float moon = max(dot(way, uMoonDirection) / distance, 0.0);
    moon *= moon * moon;
    return vec4((uFogColour + uFogTowardsMoon * moon * moon) * (1.0 - clear), clear);
}

vec3 filmic(vec3 light)
{
#ifdef FINE
    // A pixel on an edge may take its values from beyond its triangle.
    light = max(light, 0.0);
#endif
    light *= uExposure;
    return clamp(light * (2.51 * light + 0.03) / (light * (2.43 * light + 0.59) + 0.14), 0.0, 1.0);
}

// From light to the colour on the screen: filmic curve, a little more colour, cold shadows and warm lights.
vec3 graded(vec3 light)
{
    vec3 colour = filmic(light);
    float grey = brightness(colour);
    colour = mix(vec3(grey), colour, 1.14);
    colour = mix((colour + 0.012) * uShadowTint, colour * uHighlightTint, smoothstep(0.0, 0.55, grey));
    return pow(clamp(colour, 1e-5, 1.0), vec3(1.0 / 2.2));
}

// The same as one fitted curve without powers; right for muted colours.
vec3 gradedQuickly(vec3 light)
{
    vec3 root = sqrt(light * uExposure);
    vec3 colour = (0.1374 + root * (-0.1955 + root * (3.2161 + 7.5511 * root))) / (1.0 + root * root * (3.4309 + 7.3993 * root));
    float grey = brightness(colour), warmth = min(grey * 1.31, 1.0);
    return (grey + (colour - grey) * 1.17) * (0.5 + 0.5 * mix(uShadowTint, uHighlightTint, warmth * warmth));
}
