/*
 * A colour of four float channels, with conversions to and from vectors, bytes, packed integers
 * and hex text. Reading text or packed bits ends in FromBytes, which divides by 255; writing them
 * goes through ToByte, which clamps and rounds. Arithmetic between the two leaves channels
 * unclamped, so values above 1 last until they are turned into bytes.
 */
using System.Globalization;

namespace Stage;

/// <summary>Four floats as a designer writes them (sRGB, straight alpha); not clamped.</summary>
public record struct Colour(float R, float G, float B, float A = 1)
{
    public static Colour White => new(1, 1, 1);

    public static Colour Black => new(0, 0, 0);

    public static Colour Clear => new(0, 0, 0, 0);

    public static Colour Grey => new(0.5f, 0.5f, 0.5f);

    public static Colour Red => new(1, 0, 0);

    public static Colour Green => new(0, 1, 0);

    public static Colour Blue => new(0, 0, 1);

    public static Colour Cyan => new(0, 1, 1);

    public readonly Vector3 Rgb => new(R, G, B);

    public readonly Vector4 Rgba => new(R, G, B, A);

    /// <summary>Eight bits each, red lowest, halves rounded to even.</summary>
    public readonly uint Packed => (uint)(ToByte(R) | ToByte(G) << 8 | ToByte(B) << 16 | ToByte(A) << 24);

    public static Colour From(Vector4 rgba) => new(rgba.X, rgba.Y, rgba.Z, rgba.W);

    /// <summary>
    /// The range is not checked: 510 gives 2.
    /// </summary>
    public static Colour FromBytes(int r, int g, int b, int a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    public static Colour FromPacked(uint packed) =>
        FromBytes((byte)packed, (byte)(packed >> 8), (byte)(packed >> 16), (byte)(packed >> 24));

    /// <summary>"#RRGGBB" or "#RRGGBBAA", as written in code.</summary>
    public static Colour Hex(string text) =>
        TryParse(text, out Colour colour) ? colour : throw new FormatException($"\"{text}\" is no colour.");

    /// <summary>Six or eight hex digits, with or without "#".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Colour colour)
    {
        text = text.StartsWith('#') ? text[1..] : text;
        // A failed parse leaves white in the out parameter.
        colour = White;
        // The length is checked first because the hex parser would also accept shorter numbers;
        // AllowHexSpecifier alone permits neither signs nor spaces.
        if (text.Length is not (6 or 8) || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, null, out uint bits))
            return false;
        // Six digits move up a byte to make room for full alpha: FF8000 becomes FF8000FF.
        bits = text.Length == 6 ? bits << 8 | 0xFF : bits;
        // Text has red in the highest byte, the reverse of Packed, so FromPacked cannot be used
        // here.
        colour = FromBytes((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
        return true;
    }

    /// <summary>
    /// Clamping comes before the cast, so 1.5 gives 255 instead of overflowing a byte. 0.5 gives
    /// 127.5, which rounds to 128.
    /// </summary>
    public static byte ToByte(float channel) => (byte)MathF.Round(Maths.Clamp01(channel) * 255);

    /// <summary>The fraction is clamped to 0…1.</summary>
    public static Colour Lerp(Colour from, Colour to, float fraction) => From(Vector4.Lerp(from.Rgba, to.Rgba, Maths.Clamp01(fraction)));

    public readonly Colour WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Brighter or darker, with the same alpha.</summary>
    public readonly Colour Shaded(float factor) => new(R * factor, G * factor, B * factor, A);

    /// <summary>"RRGGBB" or "RRGGBBAA".</summary>
    public readonly string ToHex(bool withAlpha = false) =>
        $"{ToByte(R):X2}{ToByte(G):X2}{ToByte(B):X2}{(withAlpha ? $"{ToByte(A):X2}" : "")}";

    /// <summary>
    /// Multiplies channel by channel, alpha included, so white leaves the other colour unchanged.
    /// </summary>
    public static Colour operator *(Colour a, Colour b) => From(a.Rgba * b.Rgba);

    public override readonly string ToString() => "#" + ToHex(withAlpha: true);
}
