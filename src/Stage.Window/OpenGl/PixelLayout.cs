namespace Stage.Window;

/// <summary>How the graphics card keeps a pixel, and how it is handed over.</summary>
internal readonly record struct PixelLayout(uint Kept, uint Channels, uint Type, int Bytes)
{
    public static PixelLayout Colour => new(Gl.Rgba8, Gl.Rgba, Gl.UnsignedByte, 4);

    /// <summary>Ten bits a colour.</summary>
    public static PixelLayout DeepColour => new(Gl.Rgb10A2, Gl.Rgba, Gl.UnsignedByte, 4);

    /// <summary>Linear light beyond white.</summary>
    public static PixelLayout Light => new(Gl.R11G11B10F, Gl.Rgb, Gl.Float, 4);

    /// <summary>One byte, read as red.</summary>
    public static PixelLayout Grey => new(Gl.R8, Gl.Red, Gl.UnsignedByte, 1);

    public static PixelLayout Number => new(Gl.R32F, Gl.Red, Gl.Float, 4);

    public static PixelLayout Shadow => new(Gl.Depth16, Gl.DepthComponent, Gl.Float, 2);

    public static PixelLayout DepthAndStencil => new(Gl.Depth24Stencil8, 0, 0, 4);
}
