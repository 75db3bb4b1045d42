namespace Stage.Window;

// Handing a scenery to a software renderer takes several frames' time, so it goes in steps that can be spread over frames.
internal sealed partial class SceneryPainter
{
    private readonly IEnumerator steps;

    public bool IsReady { get; private set; }

    /// <summary>False when nothing was left to do, and it can be drawn. It changes target and view.</summary>
    public bool TakeStep()
    {
        IsReady = !steps.MoveNext();
        return !IsReady;
    }

    private IEnumerator Steps(BakedScenery baked)
    {
        array.Vertices.Fill<Vertex>(baked.Vertices);
        array.Indices.Fill<int>(baked.Indices);
        yield return null;

        lamplight = new GlTexture(FloorMap.Side, FloorMap.Side, PixelLayout.Colour);
        lamplight.Write<uint>(Floors.Light);
        yield return null;

        heights = new GlTexture(FloorMap.Side, FloorMap.Side, PixelLayout.Number);
        heights.Write<float>(Floors.Heights);
        heights.Sample(TextureFilter.Blocky);
        yield return null;

        int shrinkage = IsRoom && !Profile.IsFine ? 2 : 1;
        shadow = new ShadowMap(Profile.ShadowSide / shrinkage);
        yield return null;

        if (!Profile.IsFine)
            floorLight = new FrameBuffer(Profile.FloorSide / shrinkage, Profile.FloorSide / shrinkage, [PixelLayout.Colour]);
        if (scenery.Object.Get<Atmosphere>() is not { } air)
            yield break;

        for (IEnumerator lighting = Light(new Picture { Atmosphere = air, Scenery = scenery }); lighting.MoveNext(); )
            yield return null;
    }
}
