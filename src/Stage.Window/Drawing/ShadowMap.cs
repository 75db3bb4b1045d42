namespace Stage.Window;

/// <summary>How far the moon's rays get, over a box of the world.</summary>
internal sealed class ShadowMap(int side) : IDisposable
{
    /// <summary>Things this much nearer to the moon than the box still throw their shadow into it.</summary>
    private const float CasterReach = 50;

    public static readonly PropertyId ViewInput = "uShadowView";

    public FrameBuffer Buffer { get; } = new(side, side, [PixelLayout.Shadow]);

    public Matrix4x4 View { get; private set; }

    /// <summary>The map moves in whole texels, so shadows do not shimmer while a box of one size travels.</summary>
    public void Cover(Bounds box, Vector3 moonDirection)
    {
        Vector3 forward = -Vector3.Normalize(moonDirection);
        var right = Vector3.Normalize(Vector3.Cross(MathF.Abs(forward.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY, forward));
        Matrix4x4 turn = Lens.View(Vector3.Zero, right, Vector3.Cross(forward, right), forward);
        Bounds seen = box.Transformed(turn);
        var half = Vector3.Round(seen.Extents * 1.07f + Vector3.One);
        Vector3 texel = half * 2 / side;
        Vector3 middle = Vector3.Round(seen.Centre / texel) * texel;
        View = turn * Matrix4x4.CreateTranslation(-middle) * Lens.Parallel(half.X, half.Y, -half.Z - CasterReach, half.Z);
    }

    /// <summary>The texels on which a box throws its shadow.</summary>
    public PixelArea AreaOf(Bounds box)
    {
        Bounds seen = box.Transformed(View);
        return PixelArea.Around((seen.Min.AsVector2() + Vector2.One) * side / 2, (seen.Max.AsVector2() + Vector2.One) * side / 2);
    }

    public void Dispose() => Buffer.Dispose();
}
