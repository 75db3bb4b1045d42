namespace Server;

/// <summary>The ranges of ids. They must not overlap: a client tells whose news a push brings by the id alone.</summary>
public static class Ids
{
    public const long FirstPlayer = 1_000_001;
    public const long FirstGenerated = 2_000_001;
    public const long FirstClan = 5_000_001;

    private const long FirstParty = 7_000_001;

    /// <summary>Where the ids of players go on when they have reached those of the generated ones.</summary>
    private const long FirstLaterPlayer = 10_000_001;

    public static bool IsGenerated(string uid) => long.TryParse(uid, out long number) && number is >= FirstGenerated and < FirstClan;

    internal static string NextPlayer(Transaction records)
    {
        long number = records.NextNumber(Models.User, FirstPlayer);
        return $"{(number is >= FirstGenerated and < FirstLaterPlayer ? records.NextNumber(Models.User, FirstLaterPlayer) : number)}";
    }

    internal static string NextClan(Transaction records) =>
        records.NextNumber(Models.Clan, FirstClan) is < FirstParty and long number ? $"{number}" : throw new Refusal(Errors.Limit);

    /// <summary>A party lasts minutes, so the range is used round and round.</summary>
    internal static string NextParty(Transaction records) =>
        $"{FirstParty + records.NextNumber(Models.Party, first: 0) % (FirstLaterPlayer - FirstParty)}";
}
