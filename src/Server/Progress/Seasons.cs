using Vq8;
using static Heist.Constants;

namespace Server;

/// <summary>A player's way through the ranked seasons. No job runs at a season's end: his is closed when he next shows up.</summary>
internal static class Seasons
{
    private const int RanksLostBetweenSeasons = 3;

    /// <summary>Scores are shown from this rank's threshold on, so nobody in a season stands below it.</summary>
    private const int LowestRank = 1;

    /// <summary>Closes the player's season when it is over, lets him into the one that is running, and gives that.</summary>
    public static RankSeason? CatchUp(Transaction records, Record player)
    {
        string stored = player["profile"]["currentSeason"].AsText();
        RankSeason? running =
            player.Level >= GameGlobals.rankSeasonMinLevel ? GetSeasonAt(TimeHelper.MillisecondsSinceEpochToUTCTime(records.Now)) : null;
        if (stored == (running?.id ?? ""))
            return running;

        if (GetSeason(stored) is { } over)
            Close(records, player, over);
        player["profile"]["currentSeason"] = running?.id ?? "";
        player["profile"]["seasonElite"] = 0;
        if (running is not null)
            Open(records, player, running);
        return running;
    }

    /// <summary>Moves the caller on the ladder of his season, and pays each rank that he reaches for the first time in it.</summary>
    public static void Score(Call call, int change)
    {
        Record player = call.Player;
        int before = player.Customers;
        player.SetCustomers(Math.Max((long)before + change, Math.Min(before, GetCustomersForRank(LowestRank))));
        player["profile"]["seasonElite"] = IsMaxRank(player.RankIndex);
        call.Result["customerChange"] = player.Customers - before;

        RankSeason season = GetSeason(player["profile"]["currentSeason"].AsText())!;
        for (int rank = (int)player.Stat("seasonBest") + 1; rank <= player.RankIndex; rank++)
            PayRank(call, season, rank);
        player.KeepBest("seasonBest", player.RankIndex);
        player.KeepBest("seasonCareerBest", player.RankIndex);
    }

    [Command("update rank season")]
    private static void Update(Call call) => CatchUp(call.Records, call.Player);

    private static void Open(Transaction records, Record player, RankSeason season)
    {
        int rank = Math.Max(LowestRank, player.RankIndex - RanksLostBetweenSeasons);
        player.SetCustomers(GetCustomersForRank(rank));
        player["stats"]["seasonBest"] = rank;
        Mail.Send(player, records.Now, "sb", $"{season.id}:{player.Customers}:");
    }

    private static void Close(Transaction records, Record player, RankSeason season)
    {
        int? place = IsMaxRank(player.RankIndex) ? ElitePlace(records, player, season) : null;
        string standing = $"{season.id}:{player.Customers}:{place}";
        bool tookPart = TransformPlayerRank(player.RankIndex) <= season.participationRank;
        JsonObject prizes = Items([.. tookPart ? RewardsOf(season, player.RankIndex) : [], .. EliteRewardsOf(season, place)]);
        if (IsMaxRank(player.RankIndex) && KnownTitles.ContainsKey(season.eliteTitleID ?? ""))
            prizes[season.eliteTitleID!] = 1;

        Mail.Send(player, records.Now, "se", standing);
        Mail.Send(player, records.Now, "sr", standing, prizes);
        player.Count("seasons");
    }

    /// <summary>From 1; null when he is not in its table.</summary>
    private static int? ElitePlace(Transaction records, Record player, RankSeason season) =>
        SeasonTables.EliteOf(records, SeasonTables.Of(season)).Place(player.Key.Uid) + 1;

    /// <summary>Money is paid at once, for the rank screen counts it up; anything else comes by mail.</summary>
    private static void PayRank(Call call, RankSeason season, int rankIndex)
    {
        JsonObject prizes = Items(RewardsOf(season, rankIndex));
        foreach (Currency currency in Enum.GetValues<Currency>())
        {
            long amount = prizes[currency.Key].AsLong();
            prizes.Remove(currency.Key);
            call.Player.Gain(currency, amount);
            call.Result[$"midSeason{currency}"] = call.Result[$"midSeason{currency}"].AsLong() + amount;
        }
        if (prizes.Count > 0)
            Mail.Send(call.Player, call.Records.Now, "srr", season.id, prizes);
    }

    private static IEnumerable<RankSeasonReward> RewardsOf(RankSeason season, int rankIndex) =>
        season.rewards?.Where(reward => reward.rank == TransformPlayerRank(rankIndex)) ?? [];

    /// <summary>As the screens show them: a tier reaches up to its place, the last has no end, and the winner also gets the second prize.</summary>
    private static IEnumerable<RankSeasonReward> EliteRewardsOf(RankSeason season, int? place)
    {
        if (place is null || season.eliteRewards is not { Count: > 0 } tiers)
            return [];
        int reached = tiers.Where(tier => tier.rank >= place).Min(tier => (int?)tier.rank) ?? tiers.Max(tier => tier.rank);
        return tiers.Where(tier => tier.rank == reached || (reached, tier.rank) is (1, 2));
    }

    private static JsonObject Items(IEnumerable<RankSeasonReward> rewards)
    {
        JsonObject items = [];
        foreach (RankSeasonReward reward in rewards)
            items[reward.item] = items[reward.item].AsLong() + reward.amount;
        return items;
    }
}
