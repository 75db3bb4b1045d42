using System.Security.Cryptography;

namespace Server.Engagement;

internal static class Secrets
{
    public const int Length = 32;

    // Without the letters and digits that are taken for one another.
    private const string CodeLetters = "ACDEFHJKMNPRTVWXY34679";

    public static string NewId() => RandomNumberGenerator.GetHexString(Length, lowercase: true);

    public static string NewCode() =>
        string.Join('-', RandomNumberGenerator.GetString(CodeLetters, 12).Chunk(4).Select(group => new string(group)));
}
