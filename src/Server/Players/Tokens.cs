using System.Security.Cryptography;

namespace Server;

/// <summary>A player's access token. The store holds only its digest, so that reading the files gives nobody an account.</summary>
internal static class Tokens
{
    private const int Length = 32;
    private const string SeedNote = "tokenSeed";
    private const string DigestNote = "tokenDigest";

    public static void Issue(Record player, Session session)
    {
        player.SetNote(SeedNote, RandomNumberGenerator.GetHexString(2 * Length));
        player.SetNote(DigestNote, Digest(Derive(player, session)));
    }

    /// <summary>Only the session that made the player can work the token out, which it must when the first reply was lost.</summary>
    public static string Derive(Record player, Session session) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Convert.FromHexString(player.GetNote(SeedNote)), Encoding.UTF8.GetBytes(session.Id)))[
            ..Length
        ];

    public static bool Opens(string token, Record player) =>
        CryptographicOperations.FixedTimeEquals(
            Encoding.ASCII.GetBytes(Digest(token)),
            Encoding.ASCII.GetBytes(player.GetNote(DigestNote))
        );

    public static string Digest(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
