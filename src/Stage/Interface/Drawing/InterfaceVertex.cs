using System.Runtime.InteropServices;

namespace Stage;

/// <summary>A corner of an interface triangle, in screen pixels. What the other fields mean depends on the stroke.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct InterfaceVertex
{
    public Vector2 Position;
    public Vector2 Coordinates;
    public uint Colour;
    public Vector4 Parameters;
    public float Stroke;
    public float Extra;
}

/// <summary>What the interface shader makes of a triangle; the numbers are repeated there.</summary>
internal enum Stroke
{
    Flat,

    /// <summary>Parameters: the field's value at the edge, half the width of the edge.</summary>
    Glyph,

    /// <summary>Coordinates in pixels from the middle. Parameters: half width, half height, radius, softness. Extra: ring width.</summary>
    Box,

    /// <summary>Coordinates in pixels, y to the arc's middle. Parameters: radius, half width, sine and cosine of half the angle.</summary>
    Arc,

    Picture,

    /// <summary>A picture whose alpha only masks a slanted band of light. Parameters: the place in the picture, the band's place.</summary>
    Sheen,
}
