/*
 * Measures the facing sides of an ad for one camera, keeps the figures as records and draws boxes
 * from them. The visibility test calls MeasureEverySide when it is given a list, after it has
 * filled the shared corner buffers. Each record borrows its side array from a pool, and
 * ReleaseDebugImpressionData hands the arrays back. Drawing works from the records alone and needs
 * neither the camera nor the ad. The colours and the global switch are static, so they hold for
 * all trackers.
 */
namespace CorvaneVantorSDK;

// The visibility test with its findings kept, and painted over the picture.
public sealed partial class VantorInGameAdImpressionTracker
{
    private static readonly Colour DefaultSolidSidesColor = Colour.Green.WithAlpha(0.5f);
    private static readonly VantorArrayPool<AreaAndAngle> DebugAreasAndAnglesPool = new(64, MeshUtils.SideCount);

    private readonly List<DebugImpressionData> debugImpressionData = [];

    public static bool GlobalDebugVisualizeImpressions { get; set; }

    public static Colour DebugSolidSidesColor { get; set; } = DefaultSolidSidesColor;

    public static Colour DebugWireframeSidesColor { get; set; } = Colour.White;

    /// <summary>
    /// Hands out the list itself and no snapshot, so a caller sees it empty once
    /// ReleaseDebugImpressionData has run.
    /// </summary>
    public IReadOnlyList<DebugImpressionData> GetDebugImpressionData() => debugImpressionData;

    /// <summary>Outlines the sides of every ad that counts as seen, and fills those that made it count.</summary>
    public static void DebugRenderImpressionVisualization(List<DebugImpressionData> debugImpressionData)
    {
        foreach (DebugImpressionData record in debugImpressionData)
        {
            // A record is also kept for a camera that saw the ad but passed no side; nothing is
            // drawn for it.
            if (record.ImpressionSideFlags == 0)
                continue;

            var corners = new Vector3[MathUtils.CornerCount];
            MathUtils.GetBoundsCorners(record.AdLocalBounds, corners);
            DebugRenderBox(
                corners,
                record.AdLocalToWorldMatrix,
                DebugStripEqualInwardSideFlags(record.ImpressionSideFlags, record.AdLocalBounds),
                DebugStripEqualInwardSideFlags(record.ApproximateCubeSideFlags, record.AdLocalBounds),
                record.CameraPixelRect,
                record.CameraProjectionMatrix,
                record.WorldToCameraMatrix,
                DebugSolidSidesColor,
                DebugWireframeSidesColor
            );
        }
    }

    /// <summary>Where a box is flat, its inward sides are the outward ones over again.</summary>
    public static int DebugStripEqualInwardSideFlags(int sideFlags, Bounds bounds)
    {
        for (int side = 0; side < MeshUtils.SideCount; side++)
        {
            // A box of size (2, 1, 0) loses the inward bits of the two sides whose normals run
            // along z and keeps the other flags. Otherwise both would be filled in the same place,
            // and a translucent colour would be laid on twice.
            if (Maths.Approximately(bounds.Size[MeshUtils.CubeNormalCoordinateIndices[side]], 0))
                sideFlags &= ~InwardBit(side);
        }
        return sideFlags;
    }

    public static void DebugRenderBox(
        Vector3[] localBoundsCorners,
        Matrix4x4 localToWorldMatrix,
        int solidSideFlags,
        int wireframeSideFlags,
        Rect viewport,
        Matrix4x4 projectionMatrix,
        Matrix4x4 worldToCameraMatrix,
        Colour solidSidesColor,
        Colour wireframeSidesColor
    )
    {
        using var scope = new GLUtils.MatrixScope();
        Immediate.Viewport = viewport;
        Immediate.Projection = projectionMatrix;
        Immediate.View = worldToCameraMatrix;

        // The corners are taken to world space here, so the view matrix set above must not include
        // the ad's own transform.
        Vector3[] corners = Array.ConvertAll(localBoundsCorners, corner => Vector3.Transform(corner, localToWorldMatrix));
        GLUtils.RenderWireframeBoxSides(corners, wireframeSideFlags, wireframeSidesColor);
        GLUtils.RenderBoxSides(corners, solidSideFlags, solidSidesColor);
    }

    private static void ResetDebugSettings()
    {
        GlobalDebugVisualizeImpressions = false;
        DebugSolidSidesColor = DefaultSolidSidesColor;
        // White is written out both here and at the property's initialiser, so the two have to be
        // changed together.
        DebugWireframeSidesColor = Colour.White;
    }

    /// <summary>
    /// Judges each facing side by itself and goes on after a failure, so that the record is
    /// complete. The screen corners of this same camera must already be in adData's buffer, since
    /// ScreenArea reads them from there.
    /// </summary>
    private static DebugImpressionData MeasureEverySide(
        Camera camera,
        in ValidateScreenTimeImpressionAdData adData,
        int facing,
        float distance
    )
    {
        AreaAndAngle[] sides = DebugAreasAndAnglesPool.GetArray();
        // A pooled array may still hold an earlier camera's figures, and the sides skipped below
        // are never written, so they have to read as zero.
        Array.Clear(sides);
        int passing = 0;
        for (int side = 0; side < MeshUtils.SideCount; side++)
        {
            if ((facing & BothBits(side)) == 0)
                continue;

            (double area, float angle) = sides[side] = new(ScreenArea(camera, adData, side), ViewAngle(camera, adData, side, facing));
            bool straightEnough = !ScreenTimeImpressionMaxAngleEnabled || angle <= ScreenTimeImpressionMaxAngle;
            // Distance is the same for all sides, so a camera too far off yields a record with
            // areas and angles but no passing flags. Masking with facing adds just the bits that
            // face the camera, not both bits of the side.
            if (IsNearEnough(distance) && straightEnough && area >= ScreenTimeImpressionMinScreenArea)
                passing |= facing & BothBits(side);
        }

        return new DebugImpressionData
        {
            CameraPixelRect = camera.PixelRect,
            CameraProjectionMatrix = camera.Projection,
            WorldToCameraMatrix = camera.View,
            AdLocalBounds = adData.LocalBounds,
            AdLocalToWorldMatrix = adData.Transform.LocalToWorld,
            ApproximateCubeSideFlags = adData.ApproximateCubeSideFlags,
            ImpressionSideFlags = passing,
            ScreenAreasAndAngles = sides,
            Distance = distance,
        };
    }

    private void ReleaseDebugImpressionData()
    {
        // The arrays go back before the list is cleared, because the records hold the references
        // needed to return them.
        foreach (DebugImpressionData record in debugImpressionData)
            DebugAreasAndAnglesPool.ReleaseArray(record.ScreenAreasAndAngles);
        debugImpressionData.Clear();
    }
}
