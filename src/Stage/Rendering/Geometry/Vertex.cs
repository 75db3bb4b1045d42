using System.Runtime.InteropServices;

namespace Stage;

/// <summary>The one vertex of all meshes, 40 bytes. Packed fields hold four bytes each, the first in the lowest bits.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct Vertex(Vector3 position, Vector3 normal, uint colour, uint surface = 0)
{
    public const uint White = 0xFFFFFFFF;

    public Vector3 Position = position;
    public Vector3 Normal = normal;

    /// <summary>sRGB colour. Lit shaders read alpha as openness: 255 in the open, less in a crease.</summary>
    public uint Colour = colour;

    /// <summary>Emission, gloss and two bytes that the shader interprets; see <see cref="Stage.Surface"/>.</summary>
    public uint Surface = surface;

    public uint Bones;

    /// <summary>The shares of the four bones, adding up to 255.</summary>
    public uint Weights = 255;

    public static uint Pack(float x, float y, float z, float w) => Byte(x) | Byte(y) << 8 | Byte(z) << 16 | Byte(w) << 24;

    public static uint Pack(Colour colour) => Pack(colour.R, colour.G, colour.B, colour.A);

    public static Vector4 Unpack(uint packed) => new Vector4(packed & 255, packed >> 8 & 255, packed >> 16 & 255, packed >> 24) / 255;

    public static uint WithAlpha(uint packed, float alpha) => packed & 0xFFFFFF | Byte(alpha) << 24;

    private static uint Byte(float share) => (uint)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
