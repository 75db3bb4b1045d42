using System.Security.Cryptography;

namespace Server;

/// <summary>
/// A player's access token. The store holds only its digest, so that reading the files gives nobody an account. It ends in a mark of the
/// store that issued it: ids begin anew when a store is lost, and a returning player must not be taken for a thief of his old id.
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
        if (records.House.GetNote(MarkNote) == "")
            records.House.SetNote(MarkNote, RandomNumberGenerator.GetHexString(MarkLength, lowercase: true));
        player.SetNote(SeedNote, RandomNumberGenerator.GetHexString(64));
        player.SetNote(DigestNote, Digest(Derive(records, player, session)));
    }

    /// <summary>Only the session that got the token can work it out again, which it must when the first reply was lost.</summary>
    public static string Derive(Transaction records, Record player, Session session)
    {
        byte[] secret = HMACSHA256.HashData(Convert.FromHexString(player.GetNote(SeedNote)), Encoding.UTF8.GetBytes(session.Secret));
        return Convert.ToHexStringLower(secret)[..SecretLength] + records.House.GetNote(MarkNote);
    }

    public static bool Opens(string token, Record player) =>
        CryptographicOperations.FixedTimeEquals(
            Encoding.ASCII.GetBytes(Digest(token)),
            Encoding.ASCII.GetBytes(player.GetNote(DigestNote))
        );

    public static bool IsOfAnotherStore(Transaction records, string token) =>
        token.Length == SecretLength + MarkLength && token[SecretLength..] != records.House.GetNote(MarkNote);

    public static string Digest(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
