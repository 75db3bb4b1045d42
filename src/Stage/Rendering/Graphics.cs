namespace Stage;

/// <summary>Drawing that happens at once. Without a window all of it does nothing.</summary>
public static class Graphics
{
    static Graphics()
    {
        World.ShuttingDown += Globals.Clear;
        World.ShuttingDown += () => CanCopyTextures = true;
    }

    /// <summary>Values that every shader sees unless its material has its own.</summary>
    public static PropertyBlock Globals { get; } = new();

    public static bool HasDevice => Device != null;

    /// <summary>Switched off, frames are stepped without being drawn.</summary>
    public static bool DrawsFrame { get; set; } = true;

    /// <summary>Whether <see cref="CopyTexture"/> may be used. Every card that runs the shaders can do it.</summary>
    public static bool CanCopyTextures { get; set; } = true;

    internal static IGraphicsDevice? Device { get; set; }

    /// <summary>Sends a large texture to the graphics card now, so that the frame which first shows it need not.</summary>
    public static void Prepare(Texture? texture)
    {
        if (texture != null)
            Device?.Prepare(texture);
    }

    /// <summary>Stretches a texture over a target (null is the screen), or over an area of it in pixels, through a material if given.</summary>
    public static void Copy(Texture? source, RenderTexture? destination, Material? through = null, int pass = 0, Rect? area = null) =>
        Device?.Copy(source.Live() ?? Texture.Black, destination.Live(), through.Live(), pass, area);

    public static void Clear(RenderTexture target, Colour colour) => Device?.Clear(target, colour);

    /// <summary>Copies what was drawn into a texture of the same size without leaving the graphics card, which alone holds it then.</summary>
    public static void CopyTexture(RenderTexture source, Texture destination)
    {
        if (source.Size != destination.Size || destination.IsReadable || destination.Mips)
            throw new ArgumentException("It must be as large as the source, unreadable and without smaller copies.", nameof(destination));
        Device?.CopyTexture(source, destination);
    }

    /// <summary>Adds a mesh to the picture of the camera that is calling its hooks.</summary>
    public static void DrawMesh(Mesh? mesh, Matrix4x4 pose, Material? material)
    {
        if (mesh != null && material != null)
            Device?.DrawMesh(mesh, pose, material);
    }

    internal static (int Width, int Height) SizeOf(RenderTexture? target) =>
        target != null ? (target.Width, target.Height) : (Screen.Width, Screen.Height);
}
