/*
 * Follows a round through its events: waiting for players, loading, intro, start, each thief's
 * end, and the end of the round. Each public method fills a payload with the Describe and Add
 * helpers and then calls SendEvent. The helpers write into the payload they are given, and those
 * taking only a payload can be handed to With and chained. Much of the data is read at the moment
 * of the call from GameController, NetworkController and RealtimeNetwork, so the events must be
 * raised while the round's state is still there.
 */
namespace Heist;

// One round, from the wait for its players to its end.
public sealed partial class MetaAnalytics
{
    /// <summary>
    /// The level's name is taken from the match, not from the loaded level as in the events sent
    /// from within a level.
    /// </summary>
    public static void OnWaitPlayersTimeout(MatchResponse match, float timeout, int numExpected, int numPresent)
    {
        AnalyticsPayload payload = Fields("missionName", Or(match.levelName, UNKNOWN)).With("missionID", GameController.gameID);
        payload.Add("time", ConvertTimeToMilliseconds(timeout));
        SendEvent("waitPlayersTimeout", payload.With("numHumansExpected", numExpected).With("numHumans", numPresent));
    }

    public static void OnLevelBeginLoad(MatchResponse match, float matchmakingTimer, float connectionTimer)
    {
        AnalyticsPayload payload = Timed();
        payload.Add("mmTime", ConvertTimeToMilliseconds(matchmakingTimer));
        payload.Add("connectTime", ConvertTimeToMilliseconds(connectionTimer));
        payload.Add("numPlayers", match.personas.Length);
        payload.Add("numAI", match.personas.Count(persona => persona.ai));
        AddSoloMode(payload);
        // No time is passed, so this event has the map's duration but no "time" field.
        DescribeMap(payload, match.levelName);
        FormLevelLoadBlob(payload, match.personas);
        SendEvent("levelBeginLoad", payload.With(AddTutorialProgress));
    }

    public static void OnLevelLoaded(float lapse)
    {
        // A loaded level that is not a game map is not reported.
        if (Constants.IsGameMap(NetworkController.loadedLevelName))
            SendEvent("levelLoaded", InLevel(Timed(), lapse).With(AddTutorialProgress).With(AddSoloMode));
    }

    public static void OnIntroStart() => SendEvent("introStart", InLevel([], Clock.LevelTime).With(AddSoloMode));

    public static void OnIntroEnd() => SendEvent("introEnd", InLevel([], Clock.LevelTime).With(AddSoloMode));

    public static void OnRoundStarted(List<GamePlayer> players)
    {
        AnalyticsPayload payload = InLevel([], Clock.LevelTime);
        CountPlayers(payload, players);
        AddSoloMode(payload);
        DescribeHumans(payload, players);

        // Without a local player the persona is null, and the inventory, name and role below fall
        // back to their defaults instead of being left out.
        MatchPersona? local = players.FindLast(player => player.isYou)?.persona;
        DescribeInventory(payload, local);
        payload.Add("playerName", local?.name ?? UNKNOWN);
        payload.Add("playerRole", local?.role.ToString() ?? UNKNOWN);
        SendEvent("roundStart", payload.With(AddParty));
    }

    public static void OnThiefEscaped(Thief thief, float gameTimer) => OnThiefsEnd("thiefEscaped", thief, gameTimer);

    public static void OnThiefDeath(Thief thief, float gameTimer) => OnThiefsEnd("thiefDeath", thief, gameTimer);

    public static void OnRoundEnd(List<GamePlayer> players, float gameTimer)
    {
        // DescribeLocalPlayer adds its fields only if a local player is found; the counts, scores
        // and shooting figures are sent either way.
        AnalyticsPayload payload = [];
        DescribeLocalPlayer(players, payload);
        CountPlayers(InLevel(payload, gameTimer), players);
        DescribeScores(payload, players);
        // DescribeConsumedGadgets writes under ProductKeys and ProductLevelKeys, as
        // DescribeInventory does, so the two must not fill the same payload. That is why the
        // inventory belongs to the start of the round and the gadgets used to its end.
        payload.With(AddCommonVantorPayload).With(DescribeShooting).With(AddSoloMode).With(DescribeConsumedGadgets);
        SendEvent("roundEnd", payload.With(AddTutorialProgress).With(ReportNetworkStats).With(AddParty));
    }

    public static void ReportNetworkStats(AnalyticsPayload payload)
    {
        RoomStatistics link = RealtimeNetwork.Statistics;
        payload.Add("plexoValid", link.IsConnected);
        payload.Add("plexoOffline", link.IsOffline);
        payload.Add("plexoRoundTrip", link.RoundTripTime);
        payload.Add("plexoRoundTripVar", link.RoundTripVariance);
        payload.Add("plexoResentCmds", link.Resends);
    }

    /// <summary>The mean and the sample's standard deviation. Rounding can make a tiny variance negative; it counts as none.</summary>
    internal static (float Mean, float Deviation) HitDistances(int count, float sum, float sumOfSquares)
    {
        // Works from running totals, so single distances need not be kept. Distances 2, 4 and 6
        // give count 3, sum 12 and squares 56: the mean is 4, the variance (56/3 - 16) * 3/2 = 4,
        // and the deviation 2. With no hits both results are 0, and with one hit the deviation is
        // 0, which avoids dividing by zero.
        float mean = count < 1 ? 0 : sum / count;
        float variance = count < 2 ? 0 : (sumOfSquares / count - mean * mean) * count / (count - 1);
        return (mean, MathF.Sqrt(MathF.Max(0, variance)));
    }

    /// <summary>Each thief is reported by one client: its own player's, or for a bot the master's.</summary>
    private static void OnThiefsEnd(string eventName, Thief thief, float gameTimer)
    {
        // A thief without a player is skipped. The master-client test applies to bots alone, as &&
        // binds tighter than ||.
        if (thief.gamePlayer is not { } player || !(player.isYou || player.isAI && RealtimeNetwork.IsMasterClient))
            return;
        AnalyticsPayload payload = InLevel([], gameTimer);
        DescribePlayer(player, payload);
        SendEvent(eventName, payload.With(AddSoloMode));
    }

    private static void AddSoloMode(AnalyticsPayload payload) => payload.Add("soloMode", IsSoloMode());

    private static void AddParty(AnalyticsPayload payload) => payload.Add("partyID", Or(Matchmaking.partyID, NONE));

    private static AnalyticsPayload InLevel(AnalyticsPayload payload, float time) =>
        DescribeMap(payload, NetworkController.loadedLevelName, time);

    /// <summary>
    /// "duration" is the length set for the map, while "time" is the moment given by the caller.
    /// </summary>
    private static AnalyticsPayload DescribeMap(AnalyticsPayload data, string? mapName, float? time = null)
    {
        data.With("missionName", mapName).With("missionID", GameController.gameID);
        // Only null leaves the field out; a time of 0 is still written.
        if (time is { } seconds)
            data.Add("time", ConvertTimeToMilliseconds(seconds));
        return data.With("duration", ConvertTimeToMilliseconds(Constants.GetDurationForMap(mapName)));
    }

    /// <summary>
    /// A null entry counts towards numPlayers but not towards numAI, as the pattern fails on null.
    /// </summary>
    private static void CountPlayers(AnalyticsPayload payload, List<GamePlayer> players) =>
        payload.With("numPlayers", players.Count).With("numAI", players.Count(player => player is { isAI: true }));

    /// <summary>Answers the index of the player's own persona, or -1.</summary>
    private static int DescribeHumans(AnalyticsPayload payload, MatchPersona[] personas)
    {
        // The limit is applied before bots are removed, so bots use up places: with four keys, a
        // human in fifth place is left out even if the first four are bots.
        MatchPersona[] seated = [.. personas.Take(HumanIdKeys.Length)];
        string[] humans = [.. seated.Where(persona => !persona.ai).Select(persona => persona.publicID)];
        // Human IDs are packed to the front, and the keys left over get UNKNOWN.
        for (int i = 0; i < HumanIdKeys.Length; i++)
            payload.Add(HumanIdKeys[i], Or(humans.ElementAtOrDefault(i), UNKNOWN));
        payload.Add("numHumans", humans.Length);
        // The seated array is an unchanged prefix of personas, so this index is valid in both, and
        // FormLevelLoadBlob relies on that.
        return Array.FindLastIndex(seated, persona => !persona.ai && persona.publicID == Dataset.userUniqueId);
    }

    private static void DescribeHumans(AnalyticsPayload payload, List<GamePlayer> players) =>
        DescribeHumans(payload, [.. players.Select(player => player.persona)]);

    private static void FormLevelLoadBlob(AnalyticsPayload payload, MatchPersona[] personas)
    {
        int local = DescribeHumans(payload, personas);
        // An index of -1 means the player is not among the seated personas, and a null persona
        // then gives an empty inventory.
        DescribeInventory(payload, local < 0 ? null : personas[local]);
    }

    private static void DescribeInventory(AnalyticsPayload payload, MatchPersona? persona)
    {
        payload.Add("inventory", "deprecated");
        // Each slot is written even when empty, as UNKNOWN with level 0, so the set of fields
        // stays the same. Gadgets beyond the last key are not reported.
        for (int i = 0; i < ProductKeys.Length; i++)
        {
            MatchPersona.GadgetInfo? gadget = persona?.gadgetInfo.ElementAtOrDefault(i);
            payload.With(ProductKeys[i], Or(gadget?.id, UNKNOWN)).With(ProductLevelKeys[i], gadget?.level ?? 0);
        }
    }

    private static GamePlayer? FindLocalPlayer(List<GamePlayer> players) => players.Find(player => player is { isYou: true });

    private static void DescribeLocalPlayer(List<GamePlayer> players, AnalyticsPayload details)
    {
        if (FindLocalPlayer(players) is { } local)
            DescribePlayer(local, details);
    }

    /// <summary>
    /// Fills in the details of one player; used for the local player at the end of a round and for
    /// a thief at its own end.
    /// </summary>
    private static void DescribePlayer(GamePlayer player, AnalyticsPayload details)
    {
        details["playerName"] = player.persona.name;
        details["playerRole"] = player.persona.role.ToString();
        details["playerWho"] = player.who.ToString();
        details["playtime"] = ConvertTimeToMilliseconds(player.playTime);
        details["droptime"] = ConvertTimeToMilliseconds(player.dropTime);
        // userQuit belongs to this client's game, so it overrides the end state of the local
        // player only.
        details["endstate"] = player.isYou && GameController.instance.userQuit ? "Quit" : player.endState.ToString();
        details["cash_carried"] = player.cash;
    }

    private static void DescribeScores(AnalyticsPayload payload, List<GamePlayer> players)
    {
        GamePlayer? sniper = players.Find(player => player is { isSniper: true });
        // Null entries fail the pattern and are dropped, as is the sniper.
        GamePlayerEndState[] fates = [.. players.Where(player => player is { isSniper: false }).Select(thief => thief.endState)];
        // A thief whose state is still None counts as escaped: the states Escaped, None and
        // Arrested give 2 escapes and 1 arrest. Other states are in neither count.
        payload.Add("scoreEscapes", fates.Count(fate => fate is GamePlayerEndState.None or GamePlayerEndState.Escaped));
        payload.Add("scoreArrests", fates.Count(fate => fate == GamePlayerEndState.Arrested));
        // Kills and headshots are the sniper's, and 0 if the round has none.
        payload.Add("scoreKills", sniper?.kills ?? 0);
        payload.Add("scoreHeadshots", sniper?.headShots ?? 0);
    }

    private static void DescribeShooting(AnalyticsPayload payload)
    {
        // The controller keeps count, sum and sum of squares for the round, which is what
        // HitDistances needs.
        GameController round = GameController.instance;
        (float mean, float deviation) = HitDistances(round.hitDistanceCount, round.sumHitDistances, round.sumHitDistancesSquared);
        payload.Add("bulletNearHits", round.bulletsNearMiss);
        payload.Add("bulletHits", round.bulletsHit);
        payload.Add("numHitDistance", round.hitDistanceCount);
        payload.Add("meanHitDistance", mean);
        payload.Add("stdDevHitDistance", deviation);
    }

    private static void DescribeConsumedGadgets(AnalyticsPayload payload)
    {
        Dictionary<Constants.Commodity, int> consumed = GameController.instance.consumedGadgets;
        // Counts kinds of gadget, not uses: two of one kind and one of another give 2. The uses go
        // under ProductCountKeys.
        payload.Add("numConsumed", consumed.Count);
        // Past the last gadget ElementAtOrDefault yields a pair with a null commodity and 0, so
        // the slot reads UNKNOWN, 0, 0. The level is also 0 for a commodity that is not
        // GadgetData.
        for (int i = 0; i < ProductKeys.Length; i++)
        {
            (Constants.Commodity commodity, int times) = consumed.ElementAtOrDefault(i);
            payload.Add(ProductKeys[i], commodity?.productID ?? UNKNOWN);
            payload.Add(ProductLevelKeys[i], (commodity as GadgetData)?.level ?? 0);
            payload.Add(ProductCountKeys[i], times);
        }
    }
}
