namespace Content.Screens;

/// <summary>Pixels that icons are painted into. Where it is clear it has the colour of ink, so that no outline gets a light fringe.</summary>
internal sealed class IconSheet(int width, int height)
{
    /// <summary>An icon's own square, and so many times that with its outline.</summary>
    public const float Reach = 1.2f;

    private const float Outline = 0.16f;
    private const float ShadeAtBottom = 0.86f;

    /// <summary>Premultiplied.</summary>
    private readonly Vector4[] pixels = new Vector4[width * height];

    /// <summary>With a window the painting begins at once on another thread, so that it is done when the picture is first shown.</summary>
    public static Texture ToTexture(string name, int width, int height, Action<IconSheet> paint)
    {
        var bytes = new Lazy<byte[]>(() =>
        {
            var sheet = new IconSheet(width, height);
            paint(sheet);
            return sheet.ToBytes();
        });
        if (Screen.HasDisplay)
            Task.Run(() => bytes.Value);
        var texture = Texture.Deferred(width, height, () => bytes.Value);
        (texture.Name, texture.Mips) = (name, true);
        return texture;
    }

    /// <param name="parts">Back to front.</param>
    /// <param name="centre">In pixels from the lower left.</param>
    /// <param name="unit">Pixels from the middle of the icon's square to its edge.</param>
    /// <param name="outline">The width of the ink around it, in those units.</param>
    public void Paint(IReadOnlyList<IconPart> parts, Vector2 centre, float unit, float outline = Outline)
    {
        foreach (IconPart part in parts.Where(part => part.IsOutlined))
            Fill(part with { Colour = Theme.Ink }, centre, unit, outline);
        foreach (IconPart part in parts)
            Fill(part, centre, unit, 0);
    }

    private byte[] ToBytes()
    {
        byte[] bytes = new byte[pixels.Length * 4];
        for (int i = 0; i < pixels.Length; i++)
        {
            float cover = pixels[i].W;
            Colour colour = cover > 0 ? Colour.From(pixels[i] / cover) : Theme.Ink;
            BitConverter.TryWriteBytes(bytes.AsSpan(4 * i), colour.WithAlpha(cover).Packed);
        }
        return bytes;
    }

    private void Fill(IconPart part, Vector2 centre, float unit, float grow)
    {
        Rect bounds = part.Bounds.Grown(grow + 1 / unit);
        int left = Math.Max(0, (int)(centre.X + bounds.X * unit));
        int right = Math.Min(width - 1, (int)(centre.X + bounds.Right * unit));
        int bottom = Math.Max(0, (int)(centre.Y - bounds.Top * unit));
        int top = Math.Min(height - 1, (int)(centre.Y - bounds.Y * unit));
        for (int y = bottom; y <= top; y++)
        {
            float down = (centre.Y - y - 0.5f) / unit;
            Vector4 colour = part.Colour.Shaded(Maths.Lerp(1, ShadeAtBottom, (down + 0.4f) / 1.4f)).Rgba;
            for (int x = left; x <= right; x++)
            {
                float cover = Maths.Clamp01(0.5f - (part.Distance(new Vector2((x + 0.5f - centre.X) / unit, down)) - grow) * unit);
                pixels[y * width + x] = Vector4.Lerp(pixels[y * width + x], colour, cover);
            }
        }
    }
}
