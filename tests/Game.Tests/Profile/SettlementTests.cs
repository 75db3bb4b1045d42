/*
 * Reports finished rounds to the server and checks what it pays, counts and stores. Play is the
 * centre: it seats four thieves and a sniper, records the match as issued, lets the test falsify
 * the report, and passes the roster to Report, which waits for the answer. The roster and the
 * reply stay in fields, so Report can be called again to repeat the last round, and Said reads a
 * figure from the latest reply. Season tests start with EnterSeason or an edited record, because
 * customers and prizes depend on a season being open.
 */
using System.Text.Json.Nodes;
using Server;
using Vq8;
using static Heist.Constants;
using static Heist.GamePlayerEndState;

namespace Heist.Tests;

public sealed class SettlementTests : IDisposable
{
    /// <summary>
    /// Each seat reports this much and the issued match allows it this much, so an honest report is
    /// not cut down.
    /// </summary>
    private const int Loot = 1500;

    /// <summary>
    /// Tunes the video for a thief's round to be active, which the advert test relies on.
    /// </summary>
    private readonly SignedInPlayer ann = new("""{"adsoptinvideos":{"index":"id","rows":{"RV_ThiefEOR":{"active":"1"}}}}""");
    private List<GamePlayer> roster = [];
    private Dictionary<string, ParseNode> reply = [];
    /// <summary>
    /// Numbers the matches so that each Play gets a gameID of its own; a repeated id would count as
    /// the same round.
    /// </summary>
    private int matches;

    private PlayerProfile Profile => ann.Profile;

    public void Dispose() => ann.Dispose();

    [Fact]
    public void WhatTheReplySaysIsWhatTheRecordGainsAndOnlyOnce()
    {
        EnterSeason();
        // One customer short of rank 2, so the gain of this round crosses into it and the season's
        // cash prize for that rank falls due.
        ann.Edit(player => player.SetCustomers(GetCustomersForRank(2) - 1));
        int cash = Profile.cash;
        int xp = Profile.xp;
        int customers = Profile.customers;

        // Two thieves escape with 1500 each: the player's own pay is 1500 and the total stolen
        // 3000.
        Play(GameRole.Thief, [Escaped, Escaped, Killed, Arrested]);

        Assert.Equal(
            (Loot, 2 * Loot, GameGlobals.customerGainEscapedThief),
            (Said("personalCash"), Said("totalStolen"), Said("customerChange"))
        );
        Assert.Equal(
            GetCurrentSeason()!
                .rewards!.Where(prize => prize.rank == Profile.DisplayRank && prize.item == "cash")
                .Sum(prize => prize.amount),
            Said("midSeasonCash")
        );
        Assert.Equal(
            (cash + Loot + Said("midSeasonCash"), xp + Said("xpChange"), customers + Said("customerChange")),
            (Profile.cash, Profile.xp, Profile.customers)
        );
        Assert.True(Profile.lootSafeSlotIndices[0] is { isEmpty: false, isNew: true });
        Assert.Equal((0, 1, 1), (Profile.progressionSafePrevPoints, Profile.progressionSafePoints, Profile.stats.GetStat("fastest")));
        // The first entry belongs to the player, who sits in seat 0. He has the shortest playing
        // time, so his entry holds the reward for the fastest thief, a single gadget with its
        // tokens.
        List<ParseNode> own = reply["thiefRewards"].List![0].List!;
        (string gadget, ParseNode tokens) = ParseNode.Members(ParseNode.Member(own, "fastestThiefReward").List!).Single();
        Assert.True(ann.Item(gadget).amount >= (long)tokens.value!);

        string paid = ann.Image;
        // Sends the same round again: the answer is repeated, but the record must stay exactly as
        // it was.
        Report();
        Assert.Equal((paid, Loot), (ann.Image, Said("personalCash")));

        // What a caught thief keeps was never stolen.
        Play(GameRole.Thief, [Killed, Escaped, Escaped, Escaped]);
        // A caught thief is paid a tenth, here 150. The stolen total stays at the 1500 of the
        // first round.
        Assert.Equal((Loot / 10, Loot), (Said("personalCash"), Profile.stats.GetStat("cashCareerStolen")));
    }

    [Fact]
    public void ChallengesFollowEachOtherAndCountOnlyWhatIsDoneAfterTheyWereSet()
    {
        ann.ReachLevel(5);
        Play(GameRole.Sniper, [Headshot, Headshot, Headshot, Killed]);
        // An escape in practice does not count, nor does the sniper's round, so the first
        // challenge is still open.
        Play(GameRole.Thief, [Escaped, Killed, Killed, Killed], solo: true);
        Assert.Equal((0, 0), (Profile.StandardChallengesIndex, Profile.ChallengeMessages.Count));

        Play(GameRole.Thief, [Escaped, Killed, Killed, Killed]);
        Assert.Equal(("first_escape", true), (FindActiveChallenge(out _, out bool completed)!.id, completed));
        Assert.Equal("first_escape", reply["stndChallenges"].List!.Single().Text);
        // The claim comes before the next round, so that the catches which follow are counted for
        // the second challenge.
        Profile.ClaimItems(Profile.ChallengeMessages.Values.Single(), null);

        Play(GameRole.Sniper, [Killed, Killed, Escaped, Escaped]);
        // Repeating the report must not count its two catches twice.
        Report();
        Assert.Equal(2, ChallengeBase.GetCurrentAmount(Profile.TempStatsStandard, FindActiveChallenge(out _, out _)!));

        Play(GameRole.Sniper, [Killed, Escaped, Escaped, Escaped]);
        for (int round = 0; round < 3; round++)
        {
            // Read before each round, so it must show 0, 1 and 2. The gadgets are checked in after
            // Play because the command names the round that has just been reported.
            Assert.Equal(round, ChallengeBase.GetCurrentAmount(Profile.TempStatsStandard, Constants.Challenges[2]));
            Play(GameRole.Thief, [Killed, Killed, Killed, Killed]);
            ann.Send("check in gadgets", $"'matchId':'{GameController.gameID}','items':['t_bush']");
        }

        // The level was reached long ago, so the last one follows at once.
        Play(GameRole.Sniper, [Headshot, Headshot, Headshot, Killed]);
        Assert.Equal(["1", "2", "3", "4"], Profile.ChallengeMessages.Values.Select(message => message.ChallengeID).Order());
    }

    [Fact]
    public void TheRewardsOfChallengesThatWereNotCollectedLapseOnTheNextDay()
    {
        for (int round = 0; round < 6; round++)
        {
            Play(GameRole.Thief, [Escaped, Killed, Killed, Killed]);
            // Each seat is given one jammer shot down, which an ordinary roster lacks.
            Play(GameRole.Sniper, [Killed, Killed, Killed, Killed], seats => Array.ForEach([.. seats], seat => seat.jammersShotDown = 1));
        }
        // The special challenge has been completed, so no id is set for it until the next one
        // starts.
        Assert.Equal(
            (2, 1, ""),
            (Profile.DailyChallengeMessages.Count, Profile.SpecialChallengeMessages.Count, Profile.SpecialChallengeID)
        );

        ann.Wait(TimeSpan.FromDays(7));
        ann.Wait(TimeSpan.FromDays(1));

        // Letters of all three kinds must be gone, claimed or not, while new daily and special
        // challenges have been set.
        Assert.Empty(Waiting());
        Assert.Equal((0, 2, "pop_balloons"), (Profile.DailyIDIndex, Profile.DailyIDs.Count, Profile.SpecialChallengeID));

        IEnumerable<ChallengeMessage> Waiting() =>
            [.. Profile.ChallengeMessages.Values, .. Profile.SpecialChallengeMessages.Values, .. Profile.DailyChallengeMessages.Values];
    }

    [Fact]
    public void AWatchedAdvertPaysTheRoundAgainButOnlyOnce()
    {
        Play(GameRole.Thief, [Escaped, Killed, Killed, Killed]);
        int cash = Profile.cash;
        // Without a video requested for this round the bonus stays locked.
        Assert.Equal(Errors.Locked, ann.Send("claim eor ad bonus").Refusal);

        ann.Send("request rewarded ad", $"'context':'{Videos.ThiefRound}'");
        Profile.ClaimEORBonus(null);
        // A second video and a repeated report both try to open the bonus again. The cash must
        // still have grown by one bonus only.
        ann.Send("request rewarded ad", $"'context':'{Videos.ThiefRound}'");
        Report();

        Assert.Equal(Errors.NotReady, ann.Send("claim eor ad bonus").Refusal);
        Assert.Equal(cash + Said("adBonusAmt"), Profile.cash);
    }

    [Fact]
    public void TheSniperIsPaidByTheLevelsOfTheMatchAndPracticePaysLess()
    {
        SniperCashDef row = Sniper.sniperCash[3];
        // The report claims level 40 for a thief, but the match was issued with level 3, so row 3
        // decides the pay: two catches and one extra for the headshot.
        Play(GameRole.Sniper, [Headshot, Killed, Escaped, Escaped], seats => seats[0].persona.level = 40);
        Assert.Equal((2 * row.cashPerBust + row.cashPerHeadshot, 1), (Said("personalCash"), Said("noRankLoss")));

        // Practice pays one catch times the solo multiplier, cut to a whole number, and is counted
        // in a statistic of its own.
        Play(GameRole.Sniper, [Killed, Escaped, Escaped, Escaped], solo: true);
        Assert.Equal(
            ((int)(row.cashPerBust * GameGlobals.soloModeCashMultiplier), "sniper"),
            (Said("personalCash"), reply["nosafereason"].Text)
        );
        Assert.Equal((2, 1), (Profile.stats.GetStat("thievesContained"), Profile.stats.GetStat("soloTotalContained")));
    }

    [Fact]
    public void AReportIsCutDownToWhatARoundCanHold()
    {
        int cash = Profile.cash;
        Play(GameRole.Thief, [Escaped, Escaped, Escaped, Escaped], seats =>
        {
            // Beyond belief in both directions. Cash is held to what all the thieves could carry
            // together, the count of explosions to 100, and the negative number is raised to 0.
            seats[0].cash = int.MaxValue;
            seats[0].blownUp = int.MaxValue;
            seats[0].bombsDefused = -5;
        });
        Assert.Equal(
            (cash + GameController.kNominalThiefCount * Loot, 100, 0),
            (Profile.cash, Profile.stats.GetStat("blownUp"), Profile.stats.GetStat("bombsDefused"))
        );

        string before = ann.Image;
        // No match was issued under this id. The reply still has a row for each of the four
        // thieves, but it pays nothing and the record stays unchanged.
        GameController.gameID = "another:1";
        Report();
        Assert.Equal((before, 0, 4), (ann.Image, Said("personalCash"), reply["thiefRewards"].List!.Count(node => node.List != null)));

        // Two seats with the same player id make the whole report unacceptable, not just one of
        // the seats.
        Play(
            GameRole.Thief,
            [Escaped, Escaped, Escaped, Escaped],
            seats => seats[1].persona.publicID = seats[0].persona.publicID,
            refusal: Errors.Param
        );
        Assert.Equal(before, ann.Image);
    }

    [Fact]
    public void SafesFillTheFreeSlotsAndAnAchievementIsMailedOnce()
    {
        Achievement goal = Constants.Achievements.Where(goal => goal.stat == "thiefEscapes").MinBy(goal => goal.value)!;
        // Plays one round more than the larger of the two numbers. With a goal of 5 and room for 4
        // safes it would be 6 rounds, enough to reach the goal and to find the slots full.
        for (int round = 0; round <= Math.Max(goal.value, GameGlobals.maxLootSafes); round++)
            Play(GameRole.Thief, [Escaped, Killed, Killed, Killed]);
        // Asks for the achievements once more, which must not send a second letter.
        Profile.RefreshAchievements();
        ann.Settle();

        Assert.Equal("no slots", reply["nosafereason"].Text);
        Assert.Contains(goal.id, Profile.CompletedAchievements.Keys);
        Assert.Single(Profile.AchievementMessages!.Values, message => message.AchievementID == goal.id);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void UsedGadgetsCoolDownAfterRankedRoundsOnly(bool solo)
    {
        Play(GameRole.Thief, [Killed, Killed, Killed, Killed], solo: solo);
        // The callout was carried but used 0 times, so it must not cool down even after a ranked
        // round.
        Profile.CheckInGadgets(GameController.gameID, new() { [ann.Item("t_bush").commodity] = 2, [ann.Item("s_callout").commodity] = 0 });
        ann.Settle();
        // The check sits inside Edit because it looks at the server's own record and not at the
        // client's copy.
        ann.Edit(player =>
            Assert.Equal((!solo, 0), (player.FindItem("t_bush")!.CooldownBegan > 0, player.FindItem("s_callout")!.CooldownBegan))
        );
    }

    [Fact]
    public void TheRoundThatReachesTheSeasonsLevelOpensTheSeasonButDoesNotCountInIt()
    {
        // Leaves the player one XP below the level of the season, so the round itself carries him
        // over.
        ann.Edit(player => player.GainXp(GetExperienceForPlayerLevel(GameGlobals.rankSeasonMinLevel) - 1 - player.Xp));

        Play(GameRole.Thief, [Escaped, Killed, Killed, Killed]);

        // He starts at the floor of rank 1 with no change in customers, since the season was not
        // open when the round was played.
        Assert.Equal((GetCurrentSeason()!, GetCustomersForRank(1), 0), (Profile.currentSeason!, Profile.customers, Said("customerChange")));
        Assert.True(Assert.Single(Profile.SeasonMessagesQueue!).startSeason);
        InboxMessage prize = Assert.Single(Profile.InboxMessages!.Values, letter => letter.Text == GetCurrentSeason()!.id);
        Assert.Equal(PrizesOf(GetCurrentSeason()!, rankIndex: 1), prize.RawItemList);
    }

    /// <summary>
    /// From rank 8 the next season starts at 5. From rank 1 three steps down would go below the
    /// lowest rank, so it stays at 1.
    /// </summary>
    [Theory]
    [InlineData(8, 5)]
    [InlineData(1, 1)]
    public void AFinishedSeasonIsPaidOnceAndTheNextBeginsThreeRanksDown(int left, int entered)
    {
        EnterSeason();
        RankSeason over = GetLastSeason()!;
        // EnterSeason has already opened the present season, so the record is set back to the last
        // one, one customer above the floor of the rank.
        ann.Edit(player =>
        {
            player["profile"]["currentSeason"] = over.id;
            player.SetCustomers(GetCustomersForRank(left) + 1);
        });

        ann.Send("update rank season");
        // The second request must find nothing to do; otherwise the prize or the notices would
        // appear twice.
        ann.Send("update rank season");

        Assert.Equal(
            (GetCurrentSeason(), GetCustomersForRank(entered), entered, 1),
            (Profile.currentSeason, Profile.customers, Profile.stats.GetStat("seasonBest"), Profile.stats.GetStat("seasons"))
        );
        // The first notice stems from EnterSeason; the other two are the end of the old season and
        // the start of the new one.
        Assert.Equal(
            [(true, 1), (false, left), (true, entered)],
            Profile.SeasonMessagesQueue!.Select(notice => (notice.startSeason, notice.rankIndex))
        );
        InboxMessage prize = Assert.Single(Profile.InboxMessages!.Values, message => message.Text!.StartsWith(over.id));
        Assert.Equal(PrizesOf(over, left), prize.RawItemList);
    }

    [Fact]
    public void AWinnerIsAskedForAReviewOnce()
    {
        // Enough rounds behind him that a win leads to the request.
        ann.Edit(player => player.Count("played", 100));
        Play(GameRole.Thief, [Escaped, Killed, Killed, Killed]);
        Assert.True(Profile.RequestReview);

        // Declining counts as an answer too, so another win and a restart must not bring the
        // question back.
        Profile.OnAcknowledgedReviewRequest(agreed: false);
        Play(GameRole.Thief, [Escaped, Killed, Killed, Killed]);
        ann.Restart();
        Assert.Equal((false, 1), (Profile.RequestReview, Profile.reviewRequests));
    }

    [Fact]
    public void APersonaCannotClaimAFullerBagThanTheRecordHolds()
    {
        MatchResponse match = default;
        // Claims far more than the bag can hold; in the answer the player's own seat must show the
        // bag's capacity instead.
        Matchmaking.CreateBotMatch(MatchPersona.GetLocalPersona(GameRole.Thief, 0) with { stolenMoney = 900_000 }, (_, answer) =>
            match = answer
        );
        ann.Stage.RunUntil(() => match.valid);
        Assert.Equal(Profile.upgradedBag.capacity, match.personas!.Single(seat => !seat.ai).stolenMoney);
    }

    /// <summary>
    /// Prizes are listed by shown rank while the profile counts by index, so the index is converted
    /// before the two are compared.
    /// </summary>
    private static Dictionary<string, int> PrizesOf(RankSeason season, int rankIndex) =>
        season
            .rewards!.Where(reward => reward.rank == TransformPlayerRank(rankIndex))
            .ToDictionary(reward => reward.item, reward => reward.amount);

    /// <summary>
    /// Throws if the reply lacks the name, so a missing figure fails the test and is not read as 0.
    /// </summary>
    private int Said(string name) => (int)(long)reply[name].value!;

    private void EnterSeason()
    {
        // The level has to come first, because no season is opened below it.
        ann.ReachLevel(GameGlobals.rankSeasonMinLevel);
        ann.Send("update rank season");
    }

    private void Play(
        GameRole role,
        GamePlayerEndState[] fates,
        Action<List<GamePlayer>>? lie = null,
        bool solo = false,
        string? refusal = null
    )
    {
        // The four fates belong to seats 0 to 3, and a sniper without a fate is added as seat 4.
        // The player takes seat 0 as a thief and seat 4 as the sniper.
        roster = [.. fates.Append(None).Select((fate, index) => Seat(index, fate, isOwn: index == (role == GameRole.Thief ? 0 : 4)))];
        JsonArray seats =
        [
            .. roster.Select(seat => new JsonObject
            {
                ["uid"] = seat.persona.publicID,
                ["role"] = (int)seat.persona.role,
                ["lvl"] = 3,
                ["mony"] = Loot,
            }),
        ];
        GameController.gameID = $"{Profile.publicID}:{++matches}";
        // The match is stored before the lie is told, so the server has the true seats to hold the
        // falsified report against.
        ann.Edit(new IssuedMatch(GameController.gameID, solo, seats, TimeHelper.now).Save);
        lie?.Invoke(roster);
        Report(refusal);
    }

    /// <summary>
    /// Playing time grows with the seat, from 40.5 upwards, which makes seat 0 the fastest thief
    /// that escapes.
    /// </summary>
    private GamePlayer Seat(int index, GamePlayerEndState fate, bool isOwn)
    {
        MatchPersona persona = new()
        {
            publicID = isOwn ? Profile.publicID : $"200000{index}",
            role = index < 4 ? GameRole.Thief : GameRole.Sniper,
            gadgetInfo = MatchPersona.Carrying([]),
        };
        return new GamePlayer(persona, index, isOwn ? GamePlayerWho.You : GamePlayerWho.AI)
        {
            endState = fate,
            cash = Loot,
            playTime = 40.5f + index,
        };
    }

    private void Report(string? refusal = null)
    {
        // Null stands for success, so a text that is no refusal marks the answer as still
        // outstanding.
        string? error = "no answer";
        Profile.ResolveEoR(roster, (failure, answer) => (error, reply) = (failure, answer));
        ann.Stage.RunUntil(() => error != "no answer", seconds: 20);
        // Besides the refusal itself, errors must have been logged exactly when one was expected.
        Assert.Equal((refusal, refusal == null), (error, ann.Stage.TakeErrors().Length == 0));
    }
}
