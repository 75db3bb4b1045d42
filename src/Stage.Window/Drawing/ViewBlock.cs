/*
 * Gathers the values of one picture into a struct that Workshop.SetView uploads as a uniform
 * block. The fields lie in memory in their declared order, so a change here must be matched in the
 * shader's block. A float follows each Vector3 to fill its 16 bytes, and Unused is there for that
 * alone. Of copies most values and blends the fog by the eye's distance from the field.
 */
using System.Runtime.InteropServices;

namespace Stage.Window;

/// <summary>What all shaders know about the picture being drawn, laid out as in lib/view.glsl.</summary>
[StructLayout(LayoutKind.Sequential)]
internal readonly record struct ViewBlock(
    Matrix4x4 ViewProjection,
    Matrix4x4 StillShadowView,
    Matrix4x4 LiveShadowView,
    Vector3 Eye,
    float Time,
    Vector3 MoonDirection,
    float Exposure,
    Vector3 MoonLight,
    float FogDensity,
    Vector3 AmbientAbove,
    float FogThinning,
    Vector3 AmbientBelow,
    float FogFloor,
    Vector3 RimLight,
    float FogStart,
    Vector3 FogColour,
    float ViewHeight,
    Vector3 FogTowardsMoon,
    float PixelsHigh,
    Vector3 ShadowTint,
    float PixelsWide,
    Vector3 HighlightTint,
    float Unused,
    Vector4 FloorArea
)
{
    /// <summary>How far outside the field a camera must be to see the fog from afar alone.</summary>
    private const float Afar = 12;

    /// <summary>Shaders get the time in rounds of this length, so that it stays exact.</summary>
    private const double TimeRound = 3600;

    public static ViewBlock Of(Picture picture, Matrix4x4 stillShadow, Matrix4x4 liveShadow)
    {
        Atmosphere air = picture.Atmosphere;
        // Without scenery the box lies round the eye itself, so the distance below is zero and the
        // near fog counts alone.
        Bounds field = picture.Scenery != null ? picture.Scenery.Field : Bounds.Around(picture.Eye, Vector3.One);
        // 0 inside the field, one half at 6 units outside it, and 1 from 12 units on.
        float afar = Maths.SmoothStep(0, Afar, Vector3.Distance(picture.Eye, field.NearestPoint(picture.Eye)));
        (Fog near, Fog far) = (air.Fog, air.FogFromAfar);
        // The time's remainder is taken in double before the cast: 7205.5 seconds become 5.5. In a
        // perspective projection 2 / M22 is the height of the view at distance one. FloorArea
        // holds a corner and inverse sizes, so a shader gets a place's share of the field by
        // subtracting and multiplying.
        return new ViewBlock(
            picture.ViewProjection,
            stillShadow,
            liveShadow,
            picture.Eye,
            (float)(Clock.ExactTime % TimeRound),
            Vector3.Normalize(air.MoonDirection),
            air.Exposure,
            air.MoonLight,
            float.Lerp(near.Density, far.Density, afar),
            air.AmbientAbove,
            float.Lerp(near.Thinning, far.Thinning, afar),
            air.AmbientBelow,
            float.Lerp(near.Floor, far.Floor, afar),
            air.RimLight,
            float.Lerp(near.Start, far.Start, afar),
            air.FogColour,
            2 / picture.Projection.M22,
            air.FogTowardsMoon,
            picture.Area.Height,
            air.ShadowTint,
            picture.Area.Width,
            air.HighlightTint,
            0,
            new Vector4(field.Min.X, field.Min.Z, 1 / field.Size.X, 1 / field.Size.Z)
        );
    }
}
