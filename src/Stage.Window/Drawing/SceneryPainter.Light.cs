namespace Stage.Window;

internal sealed partial class SceneryPainter
{
    private const int BakedLocation = 6;

    private static readonly PropertyId Lamplight = "uLamplight",
        Model = "uModel";

    private readonly GlTexture lamplight = new(FloorMap.Side, FloorMap.Side, PixelLayout.Colour);
    private readonly GlTexture heights = new(FloorMap.Side, FloorMap.Side, PixelLayout.Number);
    private readonly ShadowMap shadow;
    private readonly FrameBuffer? floorLight;
    private readonly (int Number, Bounds Box, bool IsShown)[] groups;
    private readonly int vertexCount;
    private GlBuffer? vertexLight;
    private (Vector3 Direction, Vector3 Moon, Vector3 Above, Vector3 Below)? bakedUnder;

    public Matrix4x4 ShadowView => shadow.View;

    /// <summary>Bakes the moon's light when it is new, and mends it around groups that came or went. It changes target and view.</summary>
    public void KeepLightTrue(Picture picture)
    {
        var air = picture.Atmosphere;
        var sky = (air.MoonDirection, air.MoonLight, air.AmbientAbove, air.AmbientBelow);
        if (bakedUnder != sky)
        {
            bakedUnder = sky;
            shadow.Cover(scenery.Field, air.MoonDirection);
            Relight(picture, null);
            BakeVertices();
        }

        foreach (ref var group in groups.AsSpan())
        {
            if (group.IsShown == scenery.IsShown(group.Number))
                continue;

            group.IsShown = !group.IsShown;
            Relight(picture, group.Box.Grown(0.2f));
        }
    }

    public void BindLight()
    {
        shadow.Buffer.Texture.Bind(SharedTextures.StillShadow);
        heights.Bind(SharedTextures.FloorHeights);
        (floorLight?.Texture ?? lamplight).Bind(SharedTextures.FloorLight);
    }

    /// <summary>Null is everywhere.</summary>
    private void Relight(Picture picture, Bounds? around)
    {
        workshop.SetView(ViewBlock.Of(picture, shadow.View, default));
        DrawShadow(around is { } caster ? shadow.AreaOf(caster) : shadow.Buffer.Whole);
        BindLight();
        if (floorLight == null)
            return;

        floorLight.Bind();
        if (around is { } box)
            RenderState.Clip(ShadedFloor(box, picture.Atmosphere.MoonDirection, floorLight.Width));
        workshop.Shaders.Get("floor-bake").Use().Set(Lamplight, lamplight);
        workshop.Cover();
    }

    private PixelArea ShadedFloor(Bounds caster, Vector3 moon, int side)
    {
        var (field, fall) = (scenery.Field, moon * ((caster.Size.Y + 3) / MathF.Max(moon.Y, 0.1f)));
        var shaded = caster.Including(new Bounds(caster.Min - fall, caster.Max - fall));
        Vector2 ToTexels(Vector3 point) => (point - field.Min) / field.Size * side is var at ? new(at.X, at.Z) : default;
        return PixelArea.Around(ToTexels(shaded.Min), ToTexels(shaded.Max));
    }

    private void DrawShadow(PixelArea area)
    {
        shadow.Buffer.Bind();
        RenderState.Clip(area);
        RenderState.Clear(null, depth: true);
        var program = workshop.Shaders.Get("depth").Use();
        workshop.Fill(program, null, null);
        program.Set(Model, Matrix4x4.Identity);
        program.Set(ShadowMap.ViewInput, shadow.View);
        foreach (var chunk in chunks)
        {
            if (chunk.Range != ChunkRange.Far && scenery.IsShown(chunk.Group) && shadow.AreaOf(chunk.Box).Overlaps(area))
                array.Draw(chunk.FirstIndex, chunk.IndexCount);
        }
    }

    private void BakeVertices()
    {
        if (Profile.IsFine || vertexCount == 0)
            return;

        if (vertexLight == null)
        {
            vertexLight = new GlBuffer();
            vertexLight.Reserve((long)vertexCount * sizeof(uint));
            array.AddStream(vertexLight, BakedLocation, VertexField.Shares);
        }
        workshop.Shaders.Get("scenery-bake").Use();
        array.Capture(vertexCount, vertexLight);
    }
}
