namespace Server.Engagement;

/// <summary>A picture being painted, on any thread. Places count from its middle, or from wherever <see cref="At"/> has put the origin.</summary>
internal sealed class Sheet
{
    public static readonly Colour Ink = Colour.Hex("#12102B");

    private const int Tile = 8;

    private static readonly Vector2 TowardsTheMoon = Vector2.Normalize(new Vector2(-0.5f, -1));

    /// <summary>With their alpha multiplied in, the top row first.</summary>
    private readonly Vector4[] pixels;
    private readonly int width;
    private readonly int height;
    private readonly Matrix3x2 pose;

    public Sheet(int width, int height)
        : this(new Vector4[width * height], width, height, Matrix3x2.CreateTranslation(width / 2f, height / 2f)) { }

    private Sheet(Vector4[] pixels, int width, int height, Matrix3x2 pose)
    {
        this.pixels = pixels;
        this.width = width;
        this.height = height;
        this.pose = pose;
    }

    private float Scale => MathF.Sqrt(Math.Abs(pose.GetDeterminant()));

    /// <summary>The same picture, seen from another origin.</summary>
    public Sheet At(float x, float y, float scale = 1, float turn = 0) => new(pixels, width, height, Cutout.Pose(x, y, scale, turn) * pose);

    public Sheet Mirrored() => new(pixels, width, height, Matrix3x2.CreateScale(-1, 1) * pose);

    /// <summary>Lays a colour for each place over the whole picture.</summary>
    public void Wash(Func<Vector2, Colour> colourAt)
    {
        Matrix3x2.Invert(pose, out Matrix3x2 back);
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x++)
                Blend(x, y, colourAt(Vector2.Transform(new Vector2(x + 0.5f, y + 0.5f), back)).Rgba, 1);
        }
    }

    public void Flat(Cutout shape, Colour colour) => Soft(shape, colour, 0);

    /// <summary>With an edge that fades over this distance: a shadow or a glow.</summary>
    public void Soft(Cutout shape, Colour colour, float blur)
    {
        float fade = Math.Max(1, blur * Scale);
        Trace(shape.Transformed(pose), fade / 2, fade / 2, (x, y, distance) =>
        {
            float cover = Maths.Clamp01(0.5f - distance / fade);
            Blend(x, y, colour.Rgba, blur > 0 ? cover * cover * (3 - 2 * cover) : cover);
        });
    }

    /// <summary>As the game's figures are made: an inked edge, darker towards the foot, and a bevel that catches the moon.</summary>
    /// <param name="foot">The colour at its lower end, if not the cold shade of the upper.</param>
    public void Toy(Cutout shape, Colour colour, float ink = 5, float bevel = 9, Colour? foot = null)
    {
        Cutout placed = shape.Transformed(pose);
        (float edge, float round) = (ink * Scale, bevel * Scale);
        Vector4 lower = (foot ?? colour * new Colour(0.84f, 0.76f, 0.86f)).Rgba;
        Trace(placed, edge + 1, round + 1, (x, y, distance) =>
        {
            if (ink > 0 && distance > -1)
                Blend(x, y, Ink.Rgba, Maths.Clamp01(0.5f + edge - distance));
            if (distance >= 0.5f)
                return;
            var paint = Vector4.Lerp(colour.Rgba, lower, Maths.Clamp01((y - placed.Bounds.Y) / placed.Bounds.Height));
            if (distance > -round)
            {
                float facing = Math.Clamp(placed.Distance(new Vector2(x + 0.5f, y + 0.5f) + TowardsTheMoon) - distance, -1, 1);
                float light = facing * Maths.Clamp01(1.6f * (1 + distance / round));
                paint =
                    light > 0
                        ? Vector4.Lerp(paint, Vector4.One, light * light * 0.5f)
                        : paint * (Vector4.One + new Vector4(0.24f, 0.3f, 0.2f, 0) * light);
            }
            Blend(x, y, paint, Maths.Clamp01(0.5f - distance));
        });
    }

    /// <summary>Lays another picture of the same size over this one.</summary>
    public void Overlay(Sheet other)
    {
        for (int i = 0; i < pixels.Length; i++)
            pixels[i] = pixels[i] * (1 - other.pixels[i].W) + other.pixels[i];
    }

    /// <summary>Four bytes a pixel.</summary>
    public byte[] ToBytes(bool topRowFirst)
    {
        byte[] bytes = new byte[pixels.Length * 4];
        for (int y = 0, at = 0; y < height; y++)
        {
            foreach (Vector4 pixel in pixels.AsSpan((topRowFirst ? y : height - 1 - y) * width, width))
            {
                Vector4 straight = pixel.W > 0 ? (pixel / pixel.W) with { W = pixel.W } : Ink.Rgba with { W = 0 };
                Vector4 scaled = Vector4.Clamp(straight, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
                bytes[at++] = (byte)scaled.X;
                bytes[at++] = (byte)scaled.Y;
                bytes[at++] = (byte)scaled.Z;
                bytes[at++] = (byte)scaled.W;
            }
        }
        return bytes;
    }

    public byte[] ToPng() => Png.Encode(new Bitmap(width, height, ToBytes(topRowFirst: false)));

    private void Blend(int x, int y, Vector4 colour, float cover)
    {
        ref Vector4 pixel = ref pixels[y * width + x];
        pixel = Vector4.Lerp(pixel, colour with { W = 1 }, colour.W * cover);
    }

    /// <summary>Visits the pixels in and near a shape. Tiles that lie further out or further in than asked cost one measurement.</summary>
    private void Trace(Cutout shape, float outside, float inside, Action<int, int, float> visit)
    {
        const float Reach = Tile * 0.75f;
        Rect area = shape.Bounds.Grown(outside + 1).Intersect(new Rect(0, 0, width, height));
        for (int top = (int)area.Y; top < area.Top; top += Tile)
        {
            for (int left = (int)area.X; left < area.Right; left += Tile)
            {
                float middle = shape.Distance(new Vector2(left + Tile / 2, top + Tile / 2));
                if (middle > outside + Reach)
                    continue;
                for (int y = top; y < Math.Min(top + Tile, height); y++)
                {
                    for (int x = left; x < Math.Min(left + Tile, width); x++)
                        visit(x, y, middle < -inside - Reach ? middle : shape.Distance(new Vector2(x + 0.5f, y + 0.5f)));
                }
            }
        }
    }
}
