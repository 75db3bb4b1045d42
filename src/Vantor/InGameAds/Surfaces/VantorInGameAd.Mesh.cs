namespace CorvaneVantorSDK;

// The transition shader learns from the mesh which surface it draws, and where that lies in the atlases.
public sealed partial class VantorInGameAd
{
    /// <summary>Keeps smooth sampling from reaching into the neighbouring surface.</summary>
    public const float AdjustedUVSafetyMargin = 0.005f;

    private const int RegionChannel = 3;

    private Mesh? _defaultMesh;
    private Mesh? _customMesh;

    private static Vector2 AdjustUV(Vector2 uv, Rect originalUVRegion, Rect textureUVRegion)
    {
        var margin = new Vector2(AdjustedUVSafetyMargin);
        var progress = Vector2.Clamp((uv - originalUVRegion.Min) / originalUVRegion.Size, margin, Vector2.One - margin);
        return textureUVRegion.Min + textureUVRegion.Size * progress;
    }

    /// <summary>The two regions differ when the atlas was rounded up to a power of two.</summary>
    private void ApplyCustomMesh(Rect originalUVRegion, Rect textureUVRegion)
    {
        RestoreDefaultMesh();
        _defaultMesh = Renderer!.Mesh!;
        _customMesh = MeshUtils.CloneMesh(_defaultMesh);
        _customMesh.PartStarts = _defaultMesh.PartStarts;

        int count = _customMesh.Vertices.Length;
        (float x, float y, float width, float height) = textureUVRegion;
        _customMesh.SetUv(Array.ConvertAll(_defaultMesh.Uv ?? [], uv => AdjustUV(uv, originalUVRegion, textureUVRegion)));
        _customMesh.SetUv(RegionChannel, [.. Enumerable.Repeat(new Vector4(x, y, width, height), count)]);
        _customMesh.Colours = [.. Enumerable.Repeat(new Colour(SurfaceIndex, 0, 0, 0), count)];
        Renderer.Mesh = _customMesh;
        LogIf(VantorInGameAdLogFlags.ApplyCustomMesh, "#00FFCC", "applied custom mesh.");
    }

    private void RestoreDefaultMesh()
    {
        _customMesh.Live()?.Destroy();
        if (Renderer == null || _defaultMesh == null)
            return;

        Renderer.Mesh = _defaultMesh;
        _defaultMesh = null;
        LogIf(VantorInGameAdLogFlags.RestoreDefaultMesh, "#00FF99", "restored default mesh.");
    }

    private void LogIf(VantorInGameAdLogFlags flag, string colour, string deed) =>
        LogUtils.ConditionalLog(GlobalLogFlags, flag, colour, nameof(VantorInGameAd), $"{Name} {deed}");
}
