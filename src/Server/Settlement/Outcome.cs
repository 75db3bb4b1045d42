using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>How a round ended, and what that is worth to each of its seats. It pays nobody.</summary>
internal sealed class Outcome
{
    private const int XpForFinishing = 20;
    private const int XpForEscaping = 60;
    private const int LootPerXp = 50;
    private const int MostXpForLoot = 100;
    private const int XpPerBust = 40;
    private const int XpPerHeadShot = 10;
    private const int CashPerDecoy = 50;
    private const int MostDecoys = 20;

    /// <summary>A caught thief keeps one part in so many of what he set out with.</summary>
    private const int ConsolationDivisor = 10;

    private readonly long loot;

    /// <param name="match">Null for a round that the server knows nothing of.</param>
    public Outcome(JsonArray report, IssuedMatch? match)
    {
        loot = match?.Seats.Where(seat => IssuedMatch.RoleOf(seat) == GameRole.Thief).Sum(IssuedMatch.MoneyOf) ?? 0;
        Seats = [.. report.Select((said, index) => new SeatReport(index, said, match?.SeatOf(said.Member("publicId").AsText()), loot))];
        if (Seats.Length > GamePlayer.kNominalPlayerCount)
            throw new Refusal(Errors.Param);
        if (
            match is not null
            && !Seats.Select(seat => seat.PlayerId).Order().SequenceEqual(match.Seats.Select(seat => seat.Member("uid").AsText()).Order())
        )
        {
            throw new Refusal(Errors.Param);
        }

        Thieves = [.. Seats.Where(seat => seat.IsThief)];
        Escapers = [.. Thieves.Where(thief => thief.Escaped)];
    }

    public SeatReport[] Seats { get; }

    public SeatReport[] Thieves { get; }

    public SeatReport[] Escapers { get; }

    /// <summary>Less than 1 in a practice round.</summary>
    public float CashShare { get; init; } = 1;

    public long TotalStolen => Math.Min(Escapers.Sum(thief => thief.CashStolen), loot);

    public int Busts => Thieves.Length - Escapers.Length;

    public int HeadShots => Thieves.Count(thief => thief.WasShotInTheHead);

    public SeatReport? Fastest => Escapers.MinBy(thief => thief.PlayTime);

    public SeatReport? Slowest => Escapers.MaxBy(thief => thief.PlayTime);

    /// <summary>None while somebody may yet carry off more.</summary>
    public SeatReport? Richest => Array.Exists(Thieves, thief => thief.IsStillOut) ? null : Escapers.MaxBy(thief => thief.CashStolen);

    public static int CustomersForQuitting(SeatReport seat) => seat.IsThief ? -GameGlobals.customerLossContainedThief : 0;

    /// <summary>An escape, or enough busts for a safe.</summary>
    public bool IsWinFor(SeatReport seat) => seat.Escaped || (seat.Fate == Fate.OnWatch && Busts >= GameGlobals.minBustedForLootsafe);

    public long CashOf(SeatReport seat) =>
        seat.Fate switch
        {
            Fate.Caught => Share(seat.StartingCash / ConsolationDivisor),
            Fate.Escaped => Share(seat.CashStolen),
            Fate.OnWatch => Thieves.Where(thief => !thief.Escaped).Sum(Bounty) + DecoyCashOf(seat),
            _ => 0,
        };

    /// <summary>What a thief has carried off. What a caught one keeps is not stolen, but his own.</summary>
    public long HaulOf(SeatReport thief) => thief.Escaped ? CashOf(thief) : 0;

    public static long DecoyCashOf(SeatReport sniper) =>
        sniper.Fate == Fate.OnWatch ? CashPerDecoy * sniper.Count("decoysShotDown", MostDecoys) : 0;

    public long XpOf(SeatReport seat) =>
        seat.Fate switch
        {
            Fate.Caught => XpForFinishing,
            Fate.Escaped => XpForFinishing + XpForEscaping + Math.Min(seat.CashStolen / LootPerXp, MostXpForLoot),
            Fate.OnWatch => XpForFinishing + XpPerBust * Busts + XpPerHeadShot * HeadShots,
            _ => 0,
        };

    /// <summary>In a round that counts for the season.</summary>
    public int CustomersOf(SeatReport seat) =>
        seat.Fate switch
        {
            Fate.Caught => -GameGlobals.customerLossContainedThief,
            Fate.Escaped => GameGlobals.customerGainEscapedThief + (Busts == 0 ? GameGlobals.customerGainAllEscapedThief : 0),
            Fate.OnWatch => GameGlobals.customerGainThiefContainment?.ElementAtOrDefault(Busts) ?? 0,
            _ => CustomersForQuitting(seat),
        };

    private long Bounty(SeatReport thief)
    {
        SniperCashDef row = Sniper.sniperCash[Math.Min(thief.Level, Sniper.sniperCash.Count - 1)];
        return Share(row.cashPerBust) + (thief.WasShotInTheHead ? Share(row.cashPerHeadshot) : 0);
    }

    private long Share(long cash) => (long)MathF.Floor(CashShare * cash);
}
