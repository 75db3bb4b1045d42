using System.Security.Cryptography;

namespace Server;

/// <summary>
/// A player's access token. The store holds only its digest, so that reading the files gives nobody an account. It ends in a mark of
/// its account: ids are given again when a store is lost or an older copy takes its place, and a returning player must not be taken for a
/// thief of his old id.
/// </summary>
internal static class Tokens
{
    private const int SecretLength = 24;
    private const int MarkLength = 8;
    private const string SeedNote = "tokenSeed";
    private const string DigestNote = "tokenDigest";
    private const string MarkNote = "tokenMark";

    /// <summary>An earlier token opens the account no longer.</summary>
    public static void Issue(Transaction records, Record player, Session session)
    {
        if (player.GetNote(DigestNote) == "")
            player.SetNote(MarkNote, RandomNumberGenerator.GetHexString(MarkLength, lowercase: true));
        player.SetNote(SeedNote, RandomNumberGenerator.GetHexString(64));
        player.SetNote(DigestNote, Digest(Derive(records, player, session)));
    }

    /// <summary>Only the session that got the token can work it out again, which it must when the first reply was lost.</summary>
    public static string Derive(Transaction records, Record player, Session session)
    {
        byte[] secret = HMACSHA256.HashData(Convert.FromHexString(player.GetNote(SeedNote)), Encoding.UTF8.GetBytes(session.Secret));
        return Convert.ToHexStringLower(secret)[..SecretLength] + MarkOf(records, player);
    }

    public static bool Opens(string token, Record player) =>
        CryptographicOperations.FixedTimeEquals(
            Encoding.ASCII.GetBytes(Digest(token)),
            Encoding.ASCII.GetBytes(player.GetNote(DigestNote))
        );

    /// <summary>It was given for an account that had the same id before.</summary>
    public static bool IsOfNamesake(Transaction records, string token, Record player) =>
        token.Length == SecretLength + MarkLength && token[SecretLength..] != MarkOf(records, player);

    public static string Digest(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <summary>Older accounts share the store's.</summary>
    private static string MarkOf(Transaction records, Record player) =>
        player.GetNote(MarkNote) is { Length: > 0 } mark ? mark : records.House.GetNote(MarkNote);
}
