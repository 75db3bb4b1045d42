namespace Stage;

/// <summary>A texture that cameras and copies draw into. The graphics card makes room for it when it is first used.</summary>
public sealed class RenderTexture(int width, int height, int depthBits = 0) : Texture(Math.Max(1, width), Math.Max(1, height))
{
    private const int MostSpares = 8;
    private static readonly List<RenderTexture> Spares = [];

    public int DepthBits { get; } = depthBits;

    public bool IsCreated { get; private set; }

    /// <summary>
    /// For a texture of the screen's size that nobody reads but to copy it there: whether that copy would change nothing in this frame.
    /// Then what is meant for the texture is drawn straight on the screen, and the copy is saved.
    /// </summary>
    public Func<bool>? IsShownUnchanged { get; init; }

    /// <summary>A texture for the moment, with whatever it held before; hand it back with <see cref="GiveBack"/>.</summary>
    public static RenderTexture Borrow(int width, int height, int depthBits = 0)
    {
        for (int i = Spares.Count - 1; i >= 0; i--)
        {
            RenderTexture spare = Spares[i];
            if (spare != null && spare.Width == Math.Max(1, width) && spare.Height == Math.Max(1, height) && spare.DepthBits == depthBits)
            {
                Spares.RemoveAt(i);
                spare.Filter = TextureFilter.Smooth;
                return spare;
            }
        }
        return new RenderTexture(width, height, depthBits) { Name = "borrowed" };
    }

    public void GiveBack()
    {
        if (Spares.Contains(this))
            return;

        Spares.Add(this);
        if (Spares.Count <= MostSpares)
            return;

        Spares[0].Destroy();
        Spares.RemoveAt(0);
    }

    public void Create() => IsCreated = true;

    /// <summary>Frees its room on the graphics card and forgets the picture; it can be drawn into again.</summary>
    public void Release()
    {
        IsCreated = false;
        DropDeviceCopy();
    }

    /// <summary>Fetches what was drawn into an ordinary texture; clear without a window.</summary>
    public Texture ReadBack() => new(Width, Height, Graphics.Device?.ReadPixels(this)) { Name = Name };
}
