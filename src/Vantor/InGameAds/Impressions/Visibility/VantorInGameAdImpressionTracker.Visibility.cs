namespace CorvaneVantorSDK;

// An ad is seen when a side of its box faces an impression camera, near, straight and large enough. Nothing here allocates.
public sealed partial class VantorInGameAdImpressionTracker
{
    /// <summary>With a list for debug records, every camera is looked at and not only those up to the first that sees the ad.</summary>
    public bool ValidateScreenTimeImpressionBuiltin(List<Camera> renderingCameras, List<DebugImpressionData>? outDebugImpressionData)
    {
        if (renderingCameras.Count == 0 || VantorInGameAds.ImpressionCameras is not { Count: > 0 } impressionCameras || ad == null)
            return false;

        var adData = new ValidateScreenTimeImpressionAdData(ad);
        if (!adData.Valid)
            return false;

        bool seen = false;
        foreach (Camera camera in renderingCameras)
        {
            if (camera != null && impressionCameras.Contains(camera))
                seen |= ValidateScreenTimeImpressionForCamera(camera, adData, outDebugImpressionData);
            if (seen && outDebugImpressionData is null)
                break;
        }
        return seen;
    }

    public static bool ValidateScreenTimeImpressionForCamera(
        Camera camera,
        in ValidateScreenTimeImpressionAdData adData,
        List<DebugImpressionData>? outDebugImpressionData
    )
    {
        Vector3 eye = camera.Object.Position;
        int facing = StripIncorrectViewDirectionSideFlags(
            adData.ApproximateCubeSideFlags,
            adData.Transform.ToLocalPoint(eye),
            adData.LocalBoundsCorners
        );
        if (facing == 0)
            return false;

        float distance = Vector3.Distance(adData.Transform.Position, eye);
        if (outDebugImpressionData is null && !IsNearEnough(distance))
            return false;

        for (int i = 0; i < MathUtils.CornerCount; i++)
            adData.TempScreenBoundsCornersStorage[i] = camera.WorldToScreen(adData.TempWorldBoundsCorners[i]);
        if (outDebugImpressionData is null)
            return ShowsEnoughOfASide(camera, adData, facing);

        outDebugImpressionData.Add(MeasureEverySide(camera, adData, facing, distance));
        return outDebugImpressionData[^1].ImpressionSideFlags != 0;
    }

    /// <summary>Keeps the sides, outward and inward, that face a point given in the corners' own frame.</summary>
    public static int StripIncorrectViewDirectionSideFlags(int sideFlags, Vector3 viewOrigin, Vector3[] boundsCorners)
    {
        for (int side = 0; side < MeshUtils.SideCount; side++)
        {
            Vector3 normal = MeshUtils.CubeNormals[side];
            int opposite = MeshUtils.GetOppositeCubeNormalIndex(side);
            sideFlags = StripSideIfLookingFromBehind(sideFlags, 1 << side, normal, viewOrigin, boundsCorners, 4 * side);
            sideFlags = StripSideIfLookingFromBehind(sideFlags, InwardBit(opposite), normal, viewOrigin, boundsCorners, 4 * opposite);
        }
        return sideFlags;
    }

    public static int StripSideIfLookingFromBehind(
        int sideFlags,
        int sideFlagBit,
        Vector3 cubeNormal,
        Vector3 viewOrigin,
        Vector3[] boundsCorners,
        int cubeFaceIndex
    ) => Vector3.Dot(cubeNormal, viewOrigin - boundsCorners[MeshUtils.CubeFaces[cubeFaceIndex]]) > 0 ? sideFlags : sideFlags & ~sideFlagBit;

    public static Vector3 GetCubeSideWorldCenter(int sideOffset, Vector3[] worldBoundsCorners)
    {
        Vector3 sum = Vector3.Zero;
        foreach (int corner in MeshUtils.CubeFaces.AsSpan(sideOffset, 4))
            sum += worldBoundsCorners[corner];
        return sum / 4;
    }

    public static Vector3 GetActiveCubeSideNormal(int sideIndex, int sideFlags) =>
        MeshUtils.CubeNormals[(sideFlags & InwardBit(sideIndex)) != 0 ? MeshUtils.GetOppositeCubeNormalIndex(sideIndex) : sideIndex];

    private static int InwardBit(int side) => MeshUtils.FirstInwardBit << side;

    private static int BothBits(int side) => 1 << side | InwardBit(side);

    private static bool IsNearEnough(float distance) =>
        !ScreenTimeImpressionMaxDistanceEnabled || distance <= ScreenTimeImpressionMaxDistance;

    /// <summary>The first facing side that is too oblique ends the test, whatever the later ones would say.</summary>
    private static bool ShowsEnoughOfASide(Camera camera, in ValidateScreenTimeImpressionAdData adData, int facing)
    {
        for (int side = 0; side < MeshUtils.SideCount; side++)
        {
            if ((facing & BothBits(side)) == 0)
                continue;
            if (ScreenTimeImpressionMaxAngleEnabled && ViewAngle(camera, adData, side, facing) > ScreenTimeImpressionMaxAngle)
                return false;
            if (ScreenArea(camera, adData, side) >= ScreenTimeImpressionMinScreenArea)
                return true;
        }
        return false;
    }

    /// <summary>The larger of two: how far off the side's axis the camera stands, and how far off it looks.</summary>
    private static float ViewAngle(Camera camera, in ValidateScreenTimeImpressionAdData adData, int side, int facing)
    {
        Vector3 normal = GetActiveCubeSideNormal(side, facing);
        Vector3 towardsCamera = camera.Object.Position - GetCubeSideWorldCenter(4 * side, adData.TempWorldBoundsCorners);
        float standing = Vectors.Angle(adData.Transform.ToLocalDirection(towardsCamera), normal);
        float looking = Vectors.Angle(adData.Transform.ToLocalDirection(-camera.Object.Forward), normal);
        return MathF.Max(standing, looking);
    }

    /// <summary>The upright rectangle round the side, as far as the camera draws it, over the whole screen.</summary>
    private static double ScreenArea(Camera camera, in ValidateScreenTimeImpressionAdData adData, int side)
    {
        Bounds around = Bounds.Empty;
        foreach (int corner in MeshUtils.CubeFaces.AsSpan(4 * side, 4))
            around = around.Including(adData.TempScreenBoundsCornersStorage[corner]);

        Rect drawn = camera.PixelRect;
        Vector2 size = Vector2.Clamp(around.Max.XY, drawn.Min, drawn.Max) - Vector2.Clamp(around.Min.XY, drawn.Min, drawn.Max);
        return size.X * size.Y / ((double)Screen.Width * Screen.Height);
    }
}
