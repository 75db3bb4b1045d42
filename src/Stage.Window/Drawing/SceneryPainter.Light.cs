/*
 * Bakes moonlight into a shadow map, a picture of the floor and a stream of vertex colours, and
 * keeps them in line with the sky and the shown groups. A full bake runs through Light, either
 * spread over the loading steps or all at once from KeepLightTrue when the sky has changed. When a
 * group comes or goes, Relight redraws just the touched parts of the shadow map and the floor. The
 * shadow map has to be drawn first, as the other two bakes bind it.
 */
namespace Stage.Window;

internal sealed partial class SceneryPainter
{
    private const int BakedLocation = 6;
    private const int Bands = 4;

    private static readonly PropertyId Lamplight = "uLamplight";
    private static readonly PropertyId Model = "uModel";

    /// <summary>
    /// The loading steps create these textures and the shadow map, so they are null until then.
    /// </summary>
    private GlTexture lamplight = null!;
    private GlTexture heights = null!;
    private ShadowMap shadow = null!;
    /// <summary>
    /// Stays null in a fine profile, which skips the floor bake.
    /// </summary>
    private FrameBuffer? floorLight;
    /// <summary>
    /// IsShown is the state the light was baked with, which may lag behind the scenery's own.
    /// </summary>
    private readonly (int Number, Bounds Box, bool IsShown)[] groups;
    private readonly int vertexCount;
    private GlBuffer? vertexLight;
    /// <summary>
    /// Null until a full bake has ended, so a scenery that loaded without an atmosphere is baked by
    /// the first KeepLightTrue.
    /// </summary>
    private (Vector3 Direction, Vector3 Moon, Vector3 Above, Vector3 Below)? bakedUnder;

    public Matrix4x4 ShadowView => shadow.View;

    /// <summary>Bakes the moon's light when it is new, and mends it around groups that came or went. It changes target and view.</summary>
    public void KeepLightTrue(Picture picture)
    {
        if (bakedUnder != SkyOf(picture.Atmosphere))
        {
            for (IEnumerator lighting = Light(picture); lighting.MoveNext(); ) { }
        }

        // By reference, so that the new state is written to the array and not to a copy.
        foreach (ref (int Number, Bounds Box, bool IsShown) group in groups.AsSpan())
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

    private static (Vector3, Vector3, Vector3, Vector3) SkyOf(Atmosphere air) =>
        (air.MoonDirection, air.MoonLight, air.AmbientAbove, air.AmbientBelow);

    /// <summary>All the moon's light, a band at a time. Other things may be drawn between two steps.</summary>
    private IEnumerator Light(Picture picture)
    {
        shadow.Cover(scenery.Field, picture.Atmosphere.MoonDirection);
        // Noted before the first band: a group that changes between two steps then differs from
        // its note, and KeepLightTrue mends it.
        foreach (ref (int Number, Bounds Box, bool IsShown) group in groups.AsSpan())
            group.IsShown = scenery.IsShown(group.Number);
        for (int band = 0; band < Bands; band++)
        {
            DrawShadow(Band(shadow.Buffer, band));
            yield return null;
        }
        for (int band = 0; band < Bands && floorLight != null; band++)
        {
            LightFloor(picture, Band(floorLight, band));
            yield return null;
        }
        LightVertices(picture);
        bakedUnder = SkyOf(picture.Atmosphere);
    }

    /// <summary>
    /// The height must divide by the number of bands, or the last rows would be left out. A side of
    /// 3072 gives bands of 768 that start at 0, 768, 1536 and 2304.
    /// </summary>
    private static PixelArea Band(FrameBuffer whole, int number) =>
        new(0, whole.Height / Bands * number, whole.Width, whole.Height / Bands);

    private void Relight(Picture picture, Bounds around)
    {
        DrawShadow(shadow.AreaOf(around));
        if (floorLight != null)
            LightFloor(picture, ShadedFloor(around, picture.Atmosphere.MoonDirection, floorLight.Width));
    }

    private void LightFloor(Picture picture, PixelArea area)
    {
        using SoftwareThreads.Solo alone = SoftwareThreads.Alone();
        workshop.SetView(ViewBlock.Of(picture, shadow.View, default));
        BindLight();
        floorLight!.Bind();
        RenderState.Clip(area);
        // Lamplight is handed over by itself, since BindLight has put the baked floor in the
        // shared place.
        workshop.Shaders.Get("floor-bake").Use().Set(Lamplight, lamplight);
        workshop.Cover();
    }

    /// <summary>
    /// Stretches the box away from the moon until it has dropped by its own height plus 3, then
    /// turns its x and z into texels of the field. A box 2 high under a moon with Y 0.5 is moved by
    /// 10 times the moon's direction, 5 of it downwards. The 0.1 keeps a low moon from stretching
    /// it without end.
    /// </summary>
    private PixelArea ShadedFloor(Bounds caster, Vector3 moon, int side)
    {
        (Bounds field, Vector3 fall) = (scenery.Field, moon * ((caster.Size.Y + 3) / MathF.Max(moon.Y, 0.1f)));
        Bounds shaded = caster.Including(new Bounds(caster.Min - fall, caster.Max - fall));
        Vector2 ToTexels(Vector3 point) => (point - field.Min) / field.Size * side is var at ? new(at.X, at.Z) : default;
        return PixelArea.Around(ToTexels(shaded.Min), ToTexels(shaded.Max));
    }

    private void DrawShadow(PixelArea area)
    {
        using SoftwareThreads.Solo alone = SoftwareThreads.Alone();
        shadow.Buffer.Bind();
        RenderState.Clip(area);
        // The clip set before keeps this to the area, so the rest of the map survives a mending.
        RenderState.Clear(null, depth: true);
        ShaderProgram program = workshop.Shaders.Get("depth").Use();
        workshop.Fill(program, null, null);
        program.Set(Model, Matrix4x4.Identity);
        program.Set(ShadowMap.ViewInput, shadow.View);
        foreach (SceneryChunk chunk in chunks)
        {
            // Far chunks stand in for near ones at a distance; drawing both would cast two
            // shadows.
            if (chunk.Range != ChunkRange.Far && scenery.IsShown(chunk.Group) && shadow.AreaOf(chunk.Box).Overlaps(area))
                array.Draw(chunk.FirstIndex, chunk.IndexCount);
        }
    }

    private void LightVertices(Picture picture)
    {
        if (Profile.IsFine || vertexCount == 0)
            return;

        // Made and attached once; later bakes write into the same buffer.
        if (vertexLight == null)
        {
            vertexLight = new GlBuffer();
            vertexLight.Reserve((long)vertexCount * sizeof(uint));
            array.AddStream(vertexLight, BakedLocation, VertexField.Shares);
        }
        workshop.SetView(ViewBlock.Of(picture, shadow.View, default));
        BindLight();
        workshop.Shaders.Get("scenery-bake").Use();
        array.Capture(vertexCount, vertexLight);
    }
}
