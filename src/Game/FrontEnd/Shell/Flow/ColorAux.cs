namespace FE;

public static class ColorAux
{
    /// <summary>Red in the top byte, alpha in the lowest.</summary>
    public static uint ToRGBA(Colour colour) => Byte(colour.R) << 24 | Byte(colour.G) << 16 | Byte(colour.B) << 8 | Byte(colour.A);

    private static uint Byte(float channel) => (uint)MathF.Round(Maths.Clamp01(channel) * 255);
}
