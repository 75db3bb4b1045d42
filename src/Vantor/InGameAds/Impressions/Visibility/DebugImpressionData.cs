namespace CorvaneVantorSDK;

/// <summary>Everything that the visibility test found for one camera.</summary>
public readonly record struct DebugImpressionData
{
    public required Rect CameraPixelRect { get; init; }
    public required Matrix4x4 CameraProjectionMatrix { get; init; }
    public required Matrix4x4 WorldToCameraMatrix { get; init; }
    public required Bounds AdLocalBounds { get; init; }
    public required Matrix4x4 AdLocalToWorldMatrix { get; init; }
    public required int ApproximateCubeSideFlags { get; init; }

    /// <summary>The sides that passed every test.</summary>
    public required int ImpressionSideFlags { get; init; }

    /// <summary>By side; borrowed until the tracker's next evaluation.</summary>
    public required AreaAndAngle[] ScreenAreasAndAngles { get; init; }

    public required float Distance { get; init; }
}
