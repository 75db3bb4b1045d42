using Heist;

namespace Server;

/// <summary>What a round has come to for one seat. Everything that a round is worth follows from it.</summary>
internal enum Fate
{
    /// <summary>He went while he still ran, or still had somebody to stop.</summary>
    Left,
    Caught,
    Escaped,

    /// <summary>The sniper has seen it through.</summary>
    OnWatch,
}

/// <summary>
/// What a client says of one seat of a round. Who sat there and what he carried is taken from the match as it was issued; the rest
/// cannot be proved, and is cut down to what a round can hold.
/// </summary>
/// <param name="loot">What all the thieves set out with: nobody can carry off more.</param>
internal sealed class SeatReport(int index, JsonNode? said, JsonNode? issued, long loot)
{
    private const int MostOfAnything = 100;
    private const int LongestRoundSeconds = 600;

    public int Index => index;

    public string PlayerId => said.Member("publicId").AsText();

    public bool IsThief =>
        issued is null ? said.Member("role").AsText() == nameof(GameRole.Thief) : IssuedMatch.RoleOf(issued) == GameRole.Thief;

    public int Level => (int)Math.Clamp(issued.Member("lvl").AsLong(), 0, int.MaxValue);

    public long StartingCash => IssuedMatch.MoneyOf(issued);

    public long CashStolen => Math.Clamp(said.Member("cashStolen").AsLong(), 0, loot);

    public Fate Fate =>
        said.Member("didQuit").AsLong() != 0 ? Fate.Left
        : !IsThief ? Fate.OnWatch
        : EndState == nameof(GamePlayerEndState.Escaped) ? Fate.Escaped
        : Fate.Caught;

    public bool Escaped => Fate == Fate.Escaped;

    /// <summary>The reporter went while this thief was still running.</summary>
    public bool IsStillOut => EndState == nameof(GamePlayerEndState.None) || said.Member("isFateUnknown").AsLong() != 0;

    public bool WasShotInTheHead => EndState == nameof(GamePlayerEndState.Headshot);

    public double PlayTime => said.Member("playTime").AsDouble();

    private string EndState => said.Member("endState").AsText();

    public long Count(string name, long most = MostOfAnything) => Math.Clamp(said.Member(name).AsLong(), 0, most);

    public long Seconds(string name) => Count(name, LongestRoundSeconds);

    public IEnumerable<(string Name, long Count)> Tally(string name) =>
        (said.Member(name) as JsonObject ?? []).Select(entry => (entry.Key, Math.Clamp(entry.Value.AsLong(), 0, MostOfAnything)));
}
