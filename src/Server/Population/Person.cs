using Heist;

namespace Server;

/// <summary>What never changes about a generated player. His scores are a function of it and of the time, so nothing needs to run for them.</summary>
internal sealed class Person
{
    private const int Count = 200;
    private const double EliteFrom = 0.78;
    private const double MostRoundsPerDay = 22;
    private const double MostDaysPlayed = 400;
    private const double EliteGainPerRound = 0.9;
    private const double BetsWonPerRound = 0.2;

    // How far a day's play runs ahead of and behind its average. Below 1/(2π), or scores would fall at night.
    private const double DailySwing = 0.15;

    private readonly double roundsPerDay;
    private readonly double skill;
    private readonly double sniperShare;
    private readonly double timeZone;

    private Person(int index)
    {
        Uid = $"{Ids.FirstGenerated + index}";
        Random dice = Population.DiceFor(Uid);
        // Spread evenly over the ids, but not in their order.
        Seniority = (index * 73 % Count + 0.5) / Count;
        roundsPerDay = 0.5 + MostRoundsPerDay * Seniority * Seniority * (0.5 + dice.NextDouble() / 2);
        skill = 0.6 + 0.5 * Seniority + 0.3 * dice.NextDouble();
        sniperShare = 0.1 + 0.6 * dice.NextDouble();
        timeZone = dice.NextDouble();
    }

    public static IReadOnlyList<Person> All { get; } = [.. Enumerable.Range(0, Count).Select(index => new Person(index))];

    public string Uid { get; }

    /// <summary>From 0, a beginner, to 1.</summary>
    public double Seniority { get; }

    /// <summary>Most are of the lower levels, where new players need company.</summary>
    public int Level => 1 + (int)((Constants.PlayerLevels.Count - 1) * Math.Pow(Seniority, 1.5));

    public bool IsElite => Seniority >= EliteFrom;

    public double DaysPlayedBefore => 2 + MostDaysPlayed * Seniority * Seniority;

    public static Person Of(string uid) => All[(int)(long.Parse(uid, CultureInfo.InvariantCulture) - Ids.FirstGenerated)];

    public Record Peek(Transaction records) => records.Peek(RecordKey.User(Uid))!;

    public Record Find(Transaction records) => records.Find(RecordKey.User(Uid))!;

    public long Score(Feat feat, double days) =>
        (long)(Rounds(days) * (feat.IsSnipers ? sniperShare : 1 - sniperShare) * feat.PerRound * skill);

    public long EliteScore(double days) =>
        Constants.PlayerRanks[^1].customers + (long)(Rounds(days) * EliteGainPerRound * skill * (Seniority - EliteFrom) / (1 - EliteFrom));

    public long BetsWon(double days) => (long)(Rounds(days) * BetsWonPerRound * skill);

    /// <summary>About a third of the time, in stretches of an hour or two.</summary>
    public bool IsOnline(long now) =>
        Math.Sin(Math.Tau * ((double)now / TimeSpan.MillisecondsPerHour / (3 + 3 * sniperShare) + timeZone)) > 0.5;

    private double Rounds(double days) =>
        roundsPerDay * (days + DailySwing * (Math.Sin(Math.Tau * (days + timeZone)) - Math.Sin(Math.Tau * timeZone)));
}
