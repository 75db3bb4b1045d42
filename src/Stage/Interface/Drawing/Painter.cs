namespace Stage;

/// <summary>Turns shapes in an element's own space (y up) into interface triangles. Edges are exact distances in the shader.</summary>
public sealed partial class Painter
{
    private InterfaceMesh mesh = new();
    private Matrix3x2 toScreen;
    private Vector4 tint;
    private Rect clip;
    private float depth;

    /// <summary>Screen pixels per unit.</summary>
    public float Scale { get; private set; }

    /// <summary>The fill amount of the image being painted, for shapes that show it their own way; else 1.</summary>
    public float Amount { get; internal set; }

    /// <summary>A picture, or a part of it given in fractions from its lower left.</summary>
    public void Picture(Texture texture, Rect rect, Rect region, Colour colour)
    {
        Use(texture);
        Quad(rect, region, Pack(colour), Pack(colour), Stroke.Picture, default);
    }

    public void Picture(Sprite? sprite, Rect rect, Colour colour)
    {
        if (sprite != null && sprite.Texture != null)
            Picture(sprite.Texture, rect, RegionOf(sprite), colour);
    }

    /// <summary>Free triangles; without a texture they are plain colour.</summary>
    public void Triangles(Texture? texture, ReadOnlySpan<GraphicVertex> vertices, ReadOnlySpan<int> indices)
    {
        Use(texture);
        int first = mesh.Vertices.Count;
        foreach (GraphicVertex vertex in vertices)
            Add(vertex.Position, vertex.Coordinates, Pack(vertex.Colour), texture != null ? Stroke.Picture : Stroke.Flat, default);

        foreach (int index in indices)
            mesh.Indices.Add(first + index);
    }

    internal static Rect RegionOf(Sprite sprite)
    {
        (Rect rect, Texture texture) = (sprite.Rect, sprite.Texture);
        return new Rect(rect.X / texture.Width, rect.Y / texture.Height, rect.Width / texture.Width, rect.Height / texture.Height);
    }

    internal void Begin(InterfaceMesh target, in PlacedGraphic placed)
    {
        mesh = target;
        toScreen = placed.ToScreen;
        clip = placed.Clip;
        depth = placed.Depth;
        Colour colour = placed.Graphic.Colour;
        tint = new Vector4(colour.R, colour.G, colour.B, colour.A * placed.Alpha);
        Scale = MathF.Sqrt(MathF.Abs(toScreen.GetDeterminant()));
        Amount = 1;
        Use(null);
    }

    /// <summary>For a graphic that applies its colour itself; its alpha still counts.</summary>
    internal void DropTint() => tint = new Vector4(1, 1, 1, tint.W);

    /// <summary>Moves what follows by less than a pixel, so that a level baseline at this height is crisp.</summary>
    internal void SnapToPixelRow(float y)
    {
        if (toScreen.M12 == 0)
        {
            float row = y * toScreen.M22 + toScreen.M32;
            toScreen.M32 += MathF.Round(row) - row;
        }
    }

    /// <summary>A glyph, made fatter by <paramref name="grow"/> units and blurred over <paramref name="soft"/>.</summary>
    internal void Glyph(Glyph glyph, Vector2 pen, float size, Colour colour, float grow, float soft, float lean)
    {
        GlyphAtlas.Ensure(glyph);
        Rect bounds = glyph.Bounds;
        if (bounds.Width == 0)
            return;

        float fieldPerUnit = 0.5f / (GlyphAtlas.Reach * size);
        float blur = MathF.Min((0.6f / Scale + soft) * fieldPerUnit, 0.25f);
        var parameters = new Vector4(MathF.Max(blur + 0.01f, 0.5f - grow * fieldPerUnit), blur, 0, 0);
        uint packed = Pack(colour);
        for (int i = 0; i < 4; i++)
        {
            Vector2 corner = bounds.Min + bounds.Size * Corner(i);
            Vector2 at = pen + new Vector2(corner.X + corner.Y * lean, corner.Y) * size;
            Add(at, glyph.Region.Min + glyph.Region.Size * Corner(i), packed, Stroke.Glyph, parameters);
        }

        CloseQuad();
    }

    internal void Sheen(Texture texture, Rect rect, Rect region, Vector2 place, Colour colour)
    {
        Use(texture);
        for (int i = 0; i < 4; i++)
        {
            Vector2 corner = Corner(i);
            var parameters = new Vector4(corner.X, corner.Y, place.X, place.Y);
            Add(rect.Min + rect.Size * corner, region.Min + region.Size * corner, Pack(colour), Stroke.Sheen, parameters);
        }

        CloseQuad();
    }

    /// <summary>The part of a picture that a clock's hand sweeps from twelve.</summary>
    internal void Sector(Texture texture, Rect rect, Rect region, float turns)
    {
        Use(texture);
        uint white = Pack(Colour.White);
        int middle = mesh.Vertices.Count;
        Add(rect.Centre, region.Centre, white, Stroke.Picture, default);
        for (int eighth = 0; eighth < MathF.Abs(turns) * 8 + 1; eighth++)
        {
            (float sin, float cos) = MathF.SinCos(MathF.CopySign(MathF.Min(eighth / 8f, MathF.Abs(turns)), turns) * MathF.Tau);
            Vector2 toEdge = new Vector2(sin, cos) / (2 * MathF.Max(MathF.Abs(sin), MathF.Abs(cos)));
            Add(rect.Centre + rect.Size * toEdge, region.Centre + region.Size * toEdge, white, Stroke.Picture, default);
            if (eighth > 0)
                Triangle(middle, middle + eighth, middle + eighth + 1);
        }
    }

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    internal static Vector2 Corner(int index) => new(index >> 1, (index ^ index >> 1) & 1);

    /// <summary>Shapes and glyphs need no texture of their own and join whatever batch is open.</summary>
    private void Use(Texture? texture)
    {
        List<InterfaceBatch> batches = mesh.Batches;
        if (batches.Count > 0 && batches[^1].Clip == clip && batches[^1].Depth == depth)
        {
            if (texture == null || batches[^1].Texture == texture)
                return;

            if (batches[^1].Texture == null)
            {
                batches[^1] = batches[^1] with { Texture = texture };
                return;
            }
        }

        batches.Add(new InterfaceBatch(mesh.Indices.Count, texture, clip, depth));
    }

    private void Quad(Rect rect, Rect coordinates, uint top, uint bottom, Stroke stroke, Vector4 parameters)
    {
        for (int i = 0; i < 4; i++)
        {
            Vector2 corner = Corner(i);
            Add(
                rect.Min + rect.Size * corner,
                coordinates.Min + coordinates.Size * corner,
                corner.Y > 0 ? top : bottom,
                stroke,
                parameters
            );
        }

        CloseQuad();
    }

    private void Add(Vector2 at, Vector2 coordinates, uint colour, Stroke stroke, Vector4 parameters, float extra = 0) =>
        mesh.Vertices.Add(
            new InterfaceVertex
            {
                Position = Vector2.Transform(at, toScreen),
                Coordinates = coordinates,
                Colour = colour,
                Parameters = parameters,
                Stroke = (float)stroke,
                Extra = extra,
            }
        );

    private void CloseQuad()
    {
        int first = mesh.Vertices.Count - 4;
        Triangle(first, first + 1, first + 2);
        Triangle(first, first + 2, first + 3);
    }

    /// <summary>Joins the last pairs of vertices, each an inner and an outer one, into a band.</summary>
    private void CloseBand(int pairs, bool isLoop)
    {
        int first = mesh.Vertices.Count - 2 * pairs;
        for (int i = 0; i < (isLoop ? pairs : pairs - 1); i++)
        {
            int here = first + 2 * i;
            int next = first + 2 * ((i + 1) % pairs);
            Triangle(here, here + 1, next + 1);
            Triangle(here, next + 1, next);
        }
    }

    private void Triangle(int a, int b, int c)
    {
        mesh.Indices.Add(a);
        mesh.Indices.Add(b);
        mesh.Indices.Add(c);
    }

    private uint Pack(Colour colour)
    {
        Vector4 bytes =
            Vector4.Clamp(new Vector4(colour.R, colour.G, colour.B, colour.A) * tint, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
    }
}
