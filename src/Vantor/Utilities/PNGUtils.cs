/*
 * Turns Base64 text, with or without its data prefix, into a texture, or tells whether it holds a
 * picture.
 */
namespace CorvaneVantorSDK;

public static class PNGUtils
{
    public const string Base64PNGPrefix = "data:image/png;base64,";

    /// <summary>Null for a text that holds no picture. The caller owns the texture.</summary>
    public static Texture? CreateTextureFromBase64PNG(string? base64Png, bool mipChain = false)
    {
        if (string.IsNullOrEmpty(base64Png))
            return null;
        try
        {
            // Decode gives null for bytes that are no picture, while malformed Base64 throws and
            // is logged below; the caller gets null for both.
            return Decode(base64Png) is { } picture ? new Texture(picture.Width, picture.Height, picture.Pixels) { Mips = mipChain } : null;
        }
        catch (FormatException e)
        {
            Log.Exception(e);
            return null;
        }
    }

    /// <summary>
    /// The Base64 test comes first, because Decode would throw on malformed text where false is
    /// wanted.
    /// </summary>
    internal static bool IsPicture(string base64Png) =>
        System.Buffers.Text.Base64.IsValid(WithoutPrefix(base64Png)) && Decode(base64Png) != null;

    private static Bitmap? Decode(string base64Png) => Bitmap.Decode(Convert.FromBase64String(WithoutPrefix(base64Png)));

    private static string WithoutPrefix(string text) =>
        text.StartsWith(Base64PNGPrefix, StringComparison.Ordinal) ? text[Base64PNGPrefix.Length..] : text;
}
