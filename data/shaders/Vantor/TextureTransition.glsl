// An ad surface: one region of up to four atlases, of which each gives way to the next, under an overlay and in the fog.
#include "lib/mesh.glsl"
#include "lib/noise.glsl"

uniform sampler2D _MainTex, _Tex1, _Tex2, _Tex3, _OverlayTex;
uniform vec4 _Color = vec4(1.0);
uniform float _Transition = 3.0, _OverlayTexEnabled = 0.0;

between vec2 vPlace;            // 0 to 1 across the surface
between vec4 vFog;
flat between vec4 vRegion;
flat between vec3 vTurn;        // the slot shown, the next one, the progress towards it

#ifdef VERTEX
layout(location = 7) in vec4 aUv3;
layout(location = 8) in vec4 aExactColour;

uniform vec4 _TransitionInfos[64], _MainTexPlacement = vec4(1.0, 1.0, 0.0, 0.0);

void main()
{
    place();

    // A mesh that no group has prepared names no region, and shows the main texture like any other.
    bool isPrepared = aUv3.z > 0.0;
    vRegion = isPrepared ? aUv3 : vec4(0.0, 0.0, 1.0, 1.0);
    vPlace = isPrepared ? (aUv - aUv3.xy) / aUv3.zw : aUv * _MainTexPlacement.xy + _MainTexPlacement.zw;

    vec2 info = aExactColour.r < 63.5 ? _TransitionInfos[int(aExactColour.r + 0.5)].xy : vec2(0.0);
    float slots = max(info.y, 1.0), shown = min(floor(info.x), slots - 1.0);
    vTurn = vec3(shown, shown + 1.5 > slots ? 0.0 : shown + 1.0, info.x - shown);

    // A lit board cuts through the haze better than the wall that it hangs on.
    vec4 fog = fogBefore(vPoint);
    vFog = vec4(graded(fog.rgb / max(1.0 - fog.a, 1e-3)), 0.5 * (1.0 - fog.a));
}
#else
const int PUSH = 0, BLINDS = 1, DOTS = 2, FADE = 3, DOORS = 4, PIXELS = 5, CIRCLE = 6, HEXAGON = 7, ZOOM = 8;

// How far a pixel of the screen reaches on the surface, and the size of a surface in the atlas's pixels.
vec2 across, up, size;

vec3 look(sampler2D atlas, vec2 at)
{
    vec2 inset = 0.5 / size;
    return textureLod(atlas, vRegion.xy + clamp(at, inset, 1.0 - inset) * vRegion.zw, 0.0).rgb;
}

// Atlases have no smaller copies, so at the best quality four looks inside the pixel keep a far board from glittering.
vec3 averaged(sampler2D atlas, vec2 at)
{
#ifdef FINE
    vec2 a = 0.375 * across + 0.125 * up, b = 0.375 * up - 0.125 * across;
    return (look(atlas, at + a) + look(atlas, at - a) + look(atlas, at + b) + look(atlas, at - b)) / 4.0;
#else
    return look(atlas, at);
#endif
}

// A software renderer pays for every read that is written here, taken or not; so each atlas is read in one place only.
vec3 shareOf(sampler2D atlas, float slot, vec2 leaving, vec2 coming, float share)
{
    bool comes = abs(slot - vTurn.y) < 0.5;
    float weight = (abs(slot - vTurn.x) < 0.5 ? 1.0 - share : 0.0) + (comes ? share : 0.0);
    return weight > 0.0 ? averaged(atlas, comes && share > 0.0 ? coming : leaving) * weight : vec3(0.0);
}

// 1 where the value is below the limit, with an edge that is a pixel wide if the value changes `rate` times as fast as the place.
float below(float value, float limit, float rate) { return clamp((limit - value) / (rate * length(across + up) + 1e-6) + 0.5, 0.0, 1.0); }

float hexagon(vec2 way) { return max(abs(way.y), dot(abs(way), vec2(0.866, 0.5))); }

vec3 ads(float p)
{
    vec2 shape = size / size.y, fromMiddle = (vPlace - 0.5) * shape;
    vec2 leaving = vPlace, coming = vPlace;
    float share = p, light = 1.0;
    int type = p > 0.0 ? int(_Transition + 0.5) : FADE;
    if (type == PUSH)
    {
        leaving.x += p;
        coming.x += p - 1.0;
        share = below(1.0 - vPlace.x, p, 1.0);
    }
    else if (type == BLINDS)
    {
        // Upright slats, turning one after the other.
        const float SLATS = 14.0;
        float slat = floor(vPlace.x * SLATS), within = fract(vPlace.x * SLATS);
        float turn = clamp(p * 1.6 - 0.6 * slat / (SLATS - 1.0), 0.0, 1.0);
        leaving.x = (slat + (within - turn) / max(1.0 - turn, 1e-3)) / SLATS;
        coming.x = (slat + within / max(turn, 1e-3)) / SLATS;
        share = step(within, turn);
        light = mix(1.0 - 0.6 * turn, 0.4 + 0.6 * turn, share);
    }
    else if (type == DOTS)
    {
        const float ROWS = 8.0;
        float grown = p * 1.5 - 0.5 * vPlace.x;
        share = below(length(fract(vPlace * shape * ROWS) - 0.5), grown * 0.85 - 0.1, ROWS) * smoothstep(0.0, 0.05, p);
    }
    else if (type == DOORS)
    {
        leaving.x -= sign(vPlace.x - 0.5) * p * 0.5;
        share = below(abs(vPlace.x - 0.5), p * 0.5, 1.0);
        light = mix(1.0, 0.45 + 0.55 * p, share);
    }
    else if (type == PIXELS)
    {
        vec2 blocks = shape * mix(size.y, 9.0, pow(1.0 - abs(2.0 * p - 1.0), 0.12));
        vec2 block = floor((vPlace - 0.5) * blocks);
        leaving = coming = (block + 0.5) / blocks + 0.5;
        share = step(0.3 + 0.4 * hash(block), p);
    }
    else if (type == CIRCLE || type == HEXAGON)
    {
        // An iris closes on the one and opens on the other.
        float reach = type == CIRCLE ? length(fromMiddle) : hexagon(fromMiddle);
        share = step(0.5, p);
        light = below(reach, abs(2.0 * p - 1.0) * length(shape) * 0.5, 1.0);
    }
    else if (type == ZOOM)
    {
        leaving = (vPlace - 0.5) * (1.0 - 0.75 * p) + 0.5;
        coming = (vPlace - 0.5) * (0.25 + 0.75 * p) + 0.5;
        share = smoothstep(0.3, 0.7, p);
    }
    return light * (shareOf(_MainTex, 0.0, leaving, coming, share) + shareOf(_Tex1, 1.0, leaving, coming, share)
        + shareOf(_Tex2, 2.0, leaving, coming, share) + shareOf(_Tex3, 3.0, leaving, coming, share));
}

void main()
{
    across = dFdx(vPlace);
    up = dFdy(vPlace);
    size = vec2(textureSize(_MainTex, 0)) * vRegion.zw;
    vec3 colour = ads(vTurn.z) * _Color.rgb;
    vec4 overlay = texture(_OverlayTex, vPlace);
    colour = mix(colour, overlay.rgb, overlay.a * _OverlayTexEnabled);
    show(vec4(mix(colour, vFog.rgb, vFog.a), 1.0));
}
#endif
