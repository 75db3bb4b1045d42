using static Heist.Constants;

namespace Server;

/// <summary>A player's way through the ranked seasons. No job runs at a season's end: his is closed when he next shows up.</summary>
internal static class Seasons
{
    private const string EntriesNote = "seasons";

    /// <summary>By season, what he had when he left it: his customers, and the best rank that it has paid.</summary>
    private const string StandingsNote = "seasonStandings";
    private const int RanksLostBetweenSeasons = 3;

    /// <summary>Scores are shown from this rank's threshold on, so nobody in a season stands below it.</summary>
    private const int LowestRank = 1;

    /// <summary>Closes the player's seasons that are over, lets him into the one that is running, and gives that.</summary>
    public static RankSeason? CatchUp(Transaction records, Record player)
    {
        string stored = player["profile"]["currentSeason"].AsText();
        RankSeason? running = player.Level >= GameGlobals.rankSeasonMinLevel ? GetSeasonAt(records.UtcNow) : null;
        if (stored == (running?.id ?? ""))
            return running;

        var entries = new Entries(player, EntriesNote);
        RankSeason? left = GetSeason(stored);
        if (left is not null)
        {
            entries.Add(left.id);
            KeepStanding(player, left);
        }
        foreach (RankSeason over in entries.TakeEnded(id => HasEnded(records, GetSeason(id))).Select(GetSeason).OfType<RankSeason>())
            Close(records, player, over);

        player["profile"]["currentSeason"] = running?.id ?? "";
        if (running is not null)
        {
            entries.Add(running.id);
            Enter(records, player, running, ranksLost: HasEnded(records, left) ? RanksLostBetweenSeasons : 0);
        }
        player["profile"]["seasonElite"] = running is not null && IsMaxRank(player.RankIndex);
        return running;
    }

    /// <summary>When the season turns while he is in the menus. Into his first one the hub leads him.</summary>
    public static void Turn(Transaction records, Record player)
    {
        if (player["profile"]["currentSeason"].AsText() != "" || player.GetNote(EntriesNote) != "")
            CatchUp(records, player);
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

    /// <summary>None counts as over.</summary>
    private static bool HasEnded(Transaction records, RankSeason? season) => season is null || records.Now > SeasonTables.Of(season).End;

    private static void KeepStanding(Record player, RankSeason season)
    {
        JsonObject standings = player.NotedObject(StandingsNote);
        standings[season.id] = new JsonArray(player.Customers, player.Stat("seasonBest"));
        player.NoteObject(StandingsNote, standings);
    }

    /// <summary>When a clock that was wrong brings him back into a season, he stands at least where he stood.</summary>
    private static void Enter(Transaction records, Record player, RankSeason season, int ranksLost)
    {
        player.SetCustomers(GetCustomersForRank(Math.Max(LowestRank, player.RankIndex - ranksLost)));
        JsonNode? kept = player.NotedObject(StandingsNote)[season.id];
        if (kept is not null)
            player["profile"]["customers"] = Math.Max(player.Customers, kept[0].AsLong());
        player["stats"]["seasonBest"] = Math.Max(player.RankIndex, kept?[1].AsLong() ?? 0);
        Section told = player[Heist.PlayerProfile.ToldSection];
        (told["customers"], told["seasonBest"]) = (player.Customers, player.Stat("seasonBest"));
        if (kept is not null)
            return;

        Mail.Send(player, records.Now, "sb", $"{season.id}:{player.Customers}:");
        // All others are paid when they are reached.
        if (player.RankIndex == LowestRank)
            Mail.Send(player, records.Now, "srr", season.id, Items(RewardsOf(season, LowestRank)));
    }

    private static void Close(Transaction records, Record player, RankSeason season)
    {
        int customers = (int)player.NotedObject(StandingsNote)[season.id]![0].AsLong();
        int rankIndex = ComputePlayerRankIndex(customers);
        int? place = IsMaxRank(rankIndex) ? ElitePlace(records, player, season) : null;
        string standing = $"{season.id}:{customers}:{place}";
        bool tookPart = TransformPlayerRank(rankIndex) <= season.participationRank;
        JsonObject prizes = Items([.. tookPart ? RewardsOf(season, rankIndex) : [], .. EliteRewardsOf(season, place)]);
        if (IsMaxRank(rankIndex) && KnownTitles.ContainsKey(season.eliteTitleID ?? ""))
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

    /// <summary>As the screens show them: the winner also gets the second prize.</summary>
    private static IEnumerable<RankSeasonReward> EliteRewardsOf(RankSeason season, int? place)
    {
        if (place is null || season.eliteRewards is not { Count: > 0 } tiers)
            return [];
        int reached = tiers[season.EliteRewardAt(place.Value)].rank;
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
