using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>Pays a player for his last match, once. Asked again, it gives the first answer.</summary>
internal sealed class Settlement
{
    private const int PrizeTokens = 4;
    private const string CashProduct = "reward_cash";

    /// <summary>
    /// The van, the loading and the introduction alone take about as long. It is asked of who played alone; among people the master can have
    /// anybody fall, or blown right to an exit, as soon as play begins, and all have heard of it.
    /// </summary>
    private const long ShortestRound = 15 * TimeSpan.MillisecondsPerSecond;

    /// <summary>The quickest thieves run for 18 seconds, and see the round's end for four more.</summary>
    private const long ShortestEscape = 12 * TimeSpan.MillisecondsPerSecond;

    /// <summary>On average: one round may be lucky, but no evening is. From one match to the next there are results to look at as well.</summary>
    private const long TimePerEscape = 25 * TimeSpan.MillisecondsPerSecond;
    private const long TimePerBust = 8 * TimeSpan.MillisecondsPerSecond;

    /// <summary>Among people the master can have all fall, or out, as soon as play begins, round after round. That is nobody's own haste.</summary>
    private const long TimePerFall = 3 * TimeSpan.MillisecondsPerSecond;
    private const long Luck = TimeSpan.MillisecondsPerMinute;
    private const string EarnedNote = "earned until";

    /// <summary>The members of the reply that are 0 unless the round earns them.</summary>
    private static readonly string[] Gains =
    [
        "youStole",
        "personalCash",
        "customerChange",
        "xpChange",
        "midSeasonCash",
        "midSeasonGold",
        "mainAdBonusCash",
        "adBonusAmt",
        "lootsafeid",
    ];

    private readonly Call call;
    private readonly Record player;
    private readonly IssuedMatch? match;
    private readonly Outcome outcome;
    private readonly Random dice;
    private readonly bool wasPlayed;
    private readonly long earnedUntil;

    // Null when there is nothing to pay: the result screen still needs every member of the reply, with zeros.
    private readonly SeatReport? own;

    private bool isRanked;

    private Settlement(Call call, IssuedMatch? match)
    {
        this.call = call;
        this.match = match;
        player = call.Player;
        bool isPractice = match is { IsSolo: true } && !player.IsOnSoloRoad;
        var hearing = Hearing.Of(call, match);
        JsonArray report = call.List("players");
        outcome = new Outcome(hearing?.Correct(report) ?? report, match)
        {
            CashShare = isPractice ? GameGlobals.soloModeCashMultiplier : 1,
        };
        own = match is null ? null : Array.Find(outcome.Seats, seat => seat.PlayerId == player.Key.Uid);
        long needed =
            hearing is not null ? 0
            : own is { IsThief: true, Escaped: true } ? ShortestRound + ShortestEscape
            : ShortestRound;
        earnedUntil = hearing is null
            ? EarnedUntil(call.Records.Now, TimePerEscape, TimePerBust)
            : EarnedUntil(call.Records.Now, ShortestEscape, TimePerFall);
        // Beside the built-in server a script plays faster than the clock.
        wasPlayed =
            match is not null
            && (!call.Settings.IsPublic || (call.Records.Now - match.Time >= needed && call.Records.Now >= earnedUntil))
            && hearing?.HasSeen(player) != false;
        dice = new Random(NameHash.Of(match?.Id ?? ""));
    }

    private static int AdMultiplier => Math.Max(1, (int)GameGlobals.eorAdBonusMaxMult);

    private JsonObject Reply => call.Result;

    [Command("resolve eor")]
    public static void Resolve(Call call)
    {
        var match = IssuedMatch.Find(call.Player, call.Text("matchId"));
        call.Peer.SetInRound(call.Records, false);
        if (match?.Settlement is { } first)
            call.Tell(first);
        else
            new Settlement(call, match).Settle();
    }

    [Command("claim eor ad bonus")]
    private static void ClaimAdBonus(Call call)
    {
        if (IssuedMatch.Last(call.Player) is not { AdBonus: > 0 } match)
            throw new Refusal(Errors.NotReady);
        Videos.Use(call.Player, Videos.ThiefRound, Videos.SniperRound);
        (match with { AdBonus = 0 }).Save(call.Player);
        call.Player.Gain(Currency.Cash, match.AdBonus);
        call.Result["adBonusType"] = Currency.Cash.Key;
        call.Result["adBonus"] = match.AdBonus;
    }

    /// <summary>Until when a player would be busy who had all his results, with this one, in the time that they take.</summary>
    private long EarnedUntil(long now, long timePerEscape, long timePerBust)
    {
        long before = player.NotedNumber(EarnedNote);
        long time = own switch
        {
            { Escaped: true } => timePerEscape,
            { Fate: Fate.OnWatch } => timePerBust * outcome.Busts,
            _ => 0,
        };
        return Math.Max(before > now ? 0 : before, now - Luck) + ShortestRound + time;
    }

    private void Settle()
    {
        foreach (string name in Gains)
            Reply[name] = 0;
        if (own is not null)
            Pay(own, match!);

        Reply["totalStolen"] = outcome.TotalStolen;
        Reply["adBonusMult"] = AdMultiplier;
        Reply["noRankLoss"] = !isRanked;
        Reply["soloMatch"] = match is { IsSolo: true };
        Reply["thiefRewards"] = new JsonArray([.. outcome.Thieves.Select(ThiefReward)]);
        if (Array.Find(outcome.Seats, seat => !seat.IsThief) is { } sniper)
            Reply["sniperRewards"] = SniperReward(sniper);
        if (match is not null)
            (match with { Settlement = Reply, Report = null, AdBonus = Reply["adBonusAmt"].AsLong() }).Save(player);
    }

    private void Pay(SeatReport seat, IssuedMatch played)
    {
        // The season is looked at first: a level that this round reaches opens it for the next.
        isRanked = Seasons.CatchUp(call.Records, player) is not null && !played.IsSolo;
        if (!wasPlayed)
        {
            // He has walked out, whatever he says; so haste is no way round a loss either.
            if (isRanked)
                Seasons.Score(call, Outcome.CustomersForQuitting(seat));
            return;
        }

        player.NoteNumber(EarnedNote, earnedUntil);
        long cash = outcome.CashOf(seat);
        player.Gain(Currency.Cash, cash);
        player.GainXp(outcome.XpOf(seat));
        Reply["youStole"] = seat.IsThief && seat.Escaped ? seat.CashStolen : 0;
        Reply["personalCash"] = cash;
        Reply["xpChange"] = outcome.XpOf(seat);
        Reply["adBonusAmt"] = seat.IsThief && !seat.Escaped ? 0 : cash * (AdMultiplier - 1);
        if (isRanked)
            Seasons.Score(call, outcome.CustomersOf(seat));

        // The standing that follows the round must find him in the season that his new level has opened.
        Seasons.CatchUp(call.Records, player);

        RoundSafes.Stake(call, outcome, seat, played.IsSolo);
        RoundSafes.Progress(call, outcome, seat);
        if (played.IsSolo)
        {
            RoundStats.AddPractice(player, outcome, seat);
        }
        else
        {
            Func<Feat, long> gained = Competitions.Watch(player);
            RoundStats.Add(player, outcome, seat);
            Competitions.AfterRound(call, played, outcome, seat, gained);
        }
        Achievements.Review(call);
        if (outcome.IsWinFor(seat))
            Reviews.AskWhenDue(player, call.Records.Now);
    }

    private JsonObject Reward(SeatReport seat) =>
        new()
        {
            ["playerId"] = seat.PlayerId,
            ["index"] = seat.Index,
            ["customers"] =
                seat == own ? Reply["customerChange"].AsLong()
                : isRanked ? outcome.CustomersOf(seat)
                : 0,
            ["xp"] = wasPlayed ? outcome.XpOf(seat) : 0,
        };

    private JsonObject SniperReward(SeatReport sniper)
    {
        JsonObject reward = Reward(sniper);
        reward["destructionCash"] = wasPlayed ? Outcome.DecoyCashOf(sniper) : 0;
        return reward;
    }

    private JsonObject ThiefReward(SeatReport thief)
    {
        JsonObject reward = Reward(thief);
        reward["cashStolen"] = thief.Escaped ? thief.CashStolen : 0;
        reward["cashAwarded"] = wasPlayed ? outcome.CashOf(thief) : 0;
        reward["fastestThiefReward"] = Prize(thief, outcome.Fastest);
        reward["mostCashReward"] = Prize(thief, outcome.Richest);
        return reward;
    }

    /// <summary>Tokens of a thief's gadgets. The caller's are really given.</summary>
    private JsonObject Prize(SeatReport thief, SeatReport? winner)
    {
        GadgetData[] choice = [.. Constants.Thief.gadgets.Values.Where(gadget => gadget.available && gadget.minRank <= thief.Level)];
        if (!wasPlayed || thief != winner || choice.Length == 0)
            return [];

        if (thief != own)
            return new JsonObject { [choice[dice.Next(choice.Length)].productID] = PrizeTokens };
        JsonObject prizes = new Grant(player, call.Records.Now).AddTokens(dice, choice, PrizeTokens).Rewards;
        // The card shows products, and this one stands for cash.
        if (prizes.Remove(Currency.Cash.Key, out JsonNode? cash))
            prizes[CashProduct] = cash;
        return prizes;
    }
}
