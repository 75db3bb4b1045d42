/*
 * Plays rounds on a test server as one signed-up player and checks what they bring in bets,
 * contests of affiliation, clan efforts and seasons. A test sets test.Now, acts by command, and
 * then reads a reply or looks into the player's record through test.Edit. Play takes a round from
 * the request for a match to its settled result. GoTo moves the clock and refreshes the queue,
 * after which Prizes reads the letters that have arrived, so the clock must be moved before the
 * command that is to notice it.
 */
using static Heist.Constants;

namespace Server.Tests;

/// <summary>What a round counts for, and that each contest pays once when it is over.</summary>
public sealed class CompetitionTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for every test case, so clock, records and player
    /// are not shared between them.
    /// </summary>
    private readonly TestServer test = new();
    private readonly RawClient ann;

    public CompetitionTests()
    {
        ann = test.SignUp();
        test.Server.Change(records =>
            new PlayerFixture
            {
                Level = 10,
                Tutorial = 1,
                Clan = true,
            }.Apply(records, records.Find(RecordKey.User(ann.Uid))!)
        );
    }

    public void Dispose() => test.Dispose();

    [Theory]
    [InlineData("escape", "Escaped", "mm", true)]
    [InlineData("escape", "Killed", "mm", false)]
    [InlineData("escape", "Escaped", "bmm", null)]
    [InlineData("kill", "Arrested", "mm", true)]
    [InlineData("destroy", "Killed", "mm", true, ""","disguisesBroken":{"t_bush":1}""")]
    [InlineData("destroy", "Killed", "mm", true, ""","decoysShotDown":1""")]
    [InlineData("destroy", "Killed", "mm", false, ""","destroyed":{"Gold":1}""")]
    public void AStakeIsTakenOnceAndWinningsAndPrizesComeByMail(string what, string fate, string request, bool? won, string feats = "")
    {
        EventDef bookie = events.First(row => row.start > test.Now);
        test.Now = bookie.start.AddHours(1);
        LoadBets();
        BetDef bet = bets!.First(row => row.what == what);
        int stake = FetchBundle(bet.pid)!.baseCost;

        Play(fate, request, $",\"bet\":{bet.id}", role: bet.Accept(thief: true) ? GameRole.Thief : GameRole.Sniper, feats: feats);

        // Null stands for a bet that is not even taken, as with the request bmm. The stake may be
        // in cash or in gold, hence the sum of both.
        test.Edit(ann, player => Assert.Equal(won is null ? 0 : stake, player.Stat("cashSpent") + player.Stat("goldSpent")));
        // Exactly one letter holds the stake times the odds: 100 staked at odds of 3 gives [300].
        // Play reports the round twice, so a second payment would lengthen the array.
        Assert.Equal(won == true ? [stake * bet.odds] : [], Prizes("BET_WON"));
        GoTo(bookie.end.AddDays(40));
        Assert.Equal(won == true ? 1 : 0, Prizes(bookie.text!).Length);
    }

    [Theory]
    [InlineData("Escaped", 1)]
    [InlineData("Killed", 0)]
    public void OnlyWinsInTheSidesMaskScoreForItAndWhoeverPlaysInItIsPaid(string fate, int scored)
    {
        AffiliatedEvent contest = AffiliatedEvents.Values.First(row => row.PromoteFrom > test.Now);
        Affiliation side = contest.Affiliations.Values.First();
        string declaration = $"\"eventId\":\"{contest.ID}\",\"fealty\":\"{side.Fealty}\"";
        Assert.Equal("ERR_NOT_READY", ann.Command("declare affiliation", declaration)["error"].AsText());
        test.Now = contest.BeginsOn.AddHours(1);
        Assert.Equal(
            ["", "ERR_LIMIT"],
            Enumerable.Range(0, 2).Select(_ => ann.Command("declare affiliation", declaration)["error"].AsText())
        );
        long before = Score();

        // This win comes before the mask is put on and must not count. With the fate Escaped there
        // are two wins in all, yet the score may rise by 1.
        Play("Escaped");
        ann.Command("change mask", $"\"maskID\":{side.RequiredGear!.productID[PlayerProfile.MaskPrefix.Length..]},\"maskScr\":true");
        Play(fate);

        Assert.Equal(before + scored, Score());
        GoTo(contest.EndsOn);
        Assert.Single(Prizes(contest.ID));
        Assert.Equal("ERR_OVER", ann.Command("declare affiliation", declaration)["error"].AsText());

        long Score() =>
            Result("list member rankings", $"\"tableName\":\"{contest.ScoreTable}\",\"members\":[\"{side.Fealty}\"]")["rankings"]![0]!
                ["score"]
                .AsLong();
    }

    [Fact]
    public void AnEscapeCountsForHerHerClanAndHerPlaceAmongTheElite()
    {
        // The effort of the clan changes with the week. Weeks are skipped until it is the one for
        // escapes, so the loop relies on that effort coming round.
        while (Effort() != Feat.Escapes.Name)
            GoTo(test.Now.AddDays(7));
        ann.Command("update rank season");
        test.Edit(ann, player => player.SetCustomers(1_000_000));
        long clanBefore = OwnRow("EFFORT")["score"].AsLong();

        JsonNode result = Play("Escaped");

        Assert.Equal((0, ann.Uid), (result["eliteTableOffset"].AsLong(-1), result["eliteRankings"]![0]!["id"].AsText()));
        Assert.Equal(clanBefore + 1, OwnRow("EFFORT")["score"].AsLong());
        Assert.All(["ThiefEscaped", "seasonEscapes"], table =>
            Assert.Equal((ann.Uid, 1), (OwnRow(table)["id"].AsText(), OwnRow(table)["score"].AsLong()))
        );
        GoTo(GetSeasonAt(test.Now)!.endsOnDT.AddDays(7));
        Assert.Single(Prizes("CLAN_EFFORT_END"));
        Assert.Equal(0, Result("get my rank and total", "\"tableName\":\"previousSeasonElite\"")["rank"].AsLong(-1));

        string Effort()
        {
            string name = "";
            test.Edit(ann, player => name = player["profile"]["currClanEff"].AsText());
            return name;
        }
    }

    [Fact]
    public void AClanThatSplitsUpTakesNobodysPrizeOfTheWeekWithIt()
    {
        string leader = test.SignUp().Uid;
        // All in one change: she leaves the clan of the fixture, joins the new one, adds 1 to its
        // effort and loses it again. The contribution has to come before Disband, while she is
        // still a member.
        test.Server.Change(records =>
        {
            Record player = records.Find(RecordKey.User(ann.Uid))!;
            Clan.Of(records, player)!.Dismiss(ann.Uid);
            var clan = Clan.Found(records, records.Find(RecordKey.User(leader))!, profile => profile["name"] = "Short");
            clan.Admit(player);
            ClanEffort.Contribute(records, player, _ => 1);
            clan.Disband();
        });

        // The clock stays where it is. This refresh shows that the clan's end does not itself pay
        // out before the week is over.
        GoTo(test.Now);
        Assert.Empty(Prizes("CLAN_EFFORT_END"));
        GoTo(test.Now.AddDays(7));

        Assert.Single(Prizes("CLAN_EFFORT_END"));
    }

    [Fact]
    public void NobodyCarriesOffMoreThanTheWholeCrewSetOutWith()
    {
        long honest = Play("Escaped", stolen: 1000)["personalCash"]!.AsLong();
        // Every seat claims long.MaxValue, and a plain sum of two such claims would overflow. The
        // reply must stay between the honest haul and four full bags.
        JsonNode reply = Play("Escaped", stolen: long.MaxValue);

        Assert.Equal(1000, honest);
        Assert.InRange(reply["personalCash"].AsLong(), honest, 4 * Constants.maxBagCapacity);
        Assert.Equal(reply["personalCash"].AsLong(), reply["totalStolen"].AsLong());
    }

    [Theory]
    [InlineData("Killed", 2)]
    [InlineData("Escaped", 20)]
    public void ARoundThatTookNoTimeWinsNothingAndCostsWhatWalkingOutCosts(string fate, int seconds)
    {
        Play("Escaped");
        (long Xp, long Cash, int Customers, long Escapes, int Goods) before = Standing();

        JsonNode reply = Play(fate, seconds: seconds);

        long lost = reply["customerChange"].AsLong();
        Assert.True(lost < 0);
        // Customers fall by exactly the reported change, say from 50 to 40 for -10, and the other
        // four numbers stay as they were.
        Assert.Equal(before with { Customers = before.Customers + (int)lost }, Standing());
        Assert.All(["personalCash", "xpChange", "adBonusAmt", "lootsafeid"], gain => Assert.Equal(0, reply[gain].AsLong()));

        (long, long, int, long, int) Standing()
        {
            (long, long, int, long, int) held = default;
            test.Edit(ann, player =>
                held = (player.Xp, player.Cash, player.Customers, player.Stat("thiefEscapes"), player.Items.Sum(item => (int)item.Amount))
            );
            return held;
        }
    }

    [Theory]
    [InlineData(1_000_000, 1)]
    [InlineData(0, 45)]
    public void TheEliteArePaidByTheirPlaceWhenTheSeasonIsOver(int lead, int place)
    {
        ann.Command("update rank season");
        test.Edit(ann, player => player.SetCustomers(PlayerRanks[^1].customers + lead));
        RankSeason season = GetSeasonAt(test.Now)!;
        test.Edit(ann, player => player["stats"]["seasonBest"] = player.RankIndex);
        // Her score goes straight into the season's elite table, without a round. With no lead she
        // comes 45th, behind 44 others; with a million more she is first.
        test.Server.Change(records =>
            SeasonTables.EliteOf(records, SeasonTables.Of(season)).Set(ann.Uid, PlayerRanks[^1].customers + lead)
        );

        test.Now = season.endsOnDT.AddDays(1);
        ann.Command("update rank season");
        ann.Command("update rank season");

        test.Edit(ann, player =>
        {
            Section letter = Assert.Single(player.MessagesOf("sr"));
            // The colon belongs to the check: without it a place of 21 would pass where 1 is
            // expected.
            Assert.EndsWith($":{place}", letter["text"].AsText());
            Assert.Equal(1, letter["items"]![season.eliteTitleID!].AsLong());
            Assert.All(season.eliteRewards!.Where(tier => tier.rank == 1), first =>
                Assert.Equal(place == 1, letter["items"]![first.item].AsLong() >= first.amount)
            );

            // The next season brings the same title, which is news no more.
            Assert.Single(new Grant(player, now: 0).Add(season.eliteTitleID!).Rewards);
            Assert.Empty(new Grant(player, now: 0).Add(season.eliteTitleID!).Rewards);
        });
    }

    [Theory]
    [InlineData(-365)]
    [InlineData(-31)]
    [InlineData(365)]
    public void ADateThatIsWrongAtOneStartCostsNoRankAndEndsNothingTwice(int days)
    {
        ann.Command("update rank season");
        RankSeason season = GetSeasonAt(test.Now)!;
        test.Edit(ann, player =>
        {
            // The season's best of 11 differs from what her customers give her, so a loss of
            // either value shows by itself.
            player.SetCustomers(GetCustomersForRank(9) + 3);
            player["stats"]["seasonBest"] = 11;
        });
        Contribute();

        // The server starts once with the wrong date and once with the right one again. For -365
        // the shifts are -365 and then 365, which ends at the time it began.
        foreach (int shift in (int[])[days, -days])
        {
            test.Now = test.Now.AddDays(shift);
            test.Restart(ann);
            ann.Command("refresh queue");
            ann.Command("update rank season");
        }

        Contribute();
        test.Edit(ann, player => Assert.Equal((GetCustomersForRank(9) + 3, 11), (player.Customers, player.Stat("seasonBest"))));
        GoTo(season.endsOnDT.AddDays(7));
        ann.Command("update rank season");
        Assert.Single(Prizes("CLAN_EFFORT_END"));
        test.Edit(ann, player =>
        {
            Assert.Single(player.MessagesOf("sr"), letter => letter["text"].AsText().StartsWith(season.id + ":"));
            // The true end of the season does lower her rank, to index 6. That is the drop that
            // the false dates must not have caused.
            Assert.Equal(6, player.RankIndex);
        });

        void Contribute() => test.Server.Change(records => ClanEffort.Contribute(records, records.Find(RecordKey.User(ann.Uid))!, _ => 1));
    }

    private JsonNode Result(string command, string parameters) => ann.Command(command, parameters)["payload"]!["_custom"]!;

    private JsonNode OwnRow(string table) =>
        Assert.Single(
            Result("list ranking table", $"\"mode\":\"FocusUser\",\"tableName\":\"{table}\",\"maxResults\":1,\"getRelatedClans\":false")[
                "rankings"
            ]!.AsArray()
        )!;

    /// <summary>
    /// Refreshes twice at the same moment, so that a prize paid per refresh would show up twice in
    /// Prizes.
    /// </summary>
    private void GoTo(DateTime time)
    {
        test.Now = time;
        ann.Command("refresh queue");
        ann.Command("refresh queue");
    }

    /// <summary>The first amount of each message that begins so.</summary>
    private long[] Prizes(string text)
    {
        long[] amounts = [];
        test.Edit(ann, player =>
            amounts = [
                .. player
                    .SectionsNamed(Mail.Prefix)
                    .Where(message => message["text"].AsText().StartsWith(text))
                    .Select(message => message["items"]!.AsObject().First().Value.AsLong()),
            ]
        );
        return amounts;
    }

    private JsonNode Play(
        string fate,
        string request = "mm",
        string more = "",
        int seconds = 60,
        long stolen = 0,
        GameRole role = GameRole.Thief,
        string feats = ""
    )
    {
        // The texts more and feats are raw JSON members and must begin with a comma, such as
        // ,"bet":3, as they are pasted behind the last member.
        JsonArray seats = ann.Send(ann.Frame(request, $$"""{"role":{{(int)role}},"kuki":1,"name":"Ann","mask":"mask_1"{{more}}}"""))![
            "payload"
        ]!["res"]!.AsArray();
        // The match is known by this player's uid and the ts of the first seat: u1 and 5 make
        // u1:5.
        string match = $"\"matchId\":\"{ann.Uid}:{seats[0]!["ts"]}\"";
        ann.Command("check out gadgets", match + $",\"role\":\"{role}\"");
        string players = string.Join(
            ',',
            seats.Select(seat => $$"""{"publicId":"{{seat!["uid"]}}","endState":"{{fate}}","cashStolen":{{stolen}}{{feats}}}""")
        );
        // The time between the request and the report is the length of the round for the server.
        test.Now += TimeSpan.FromSeconds(seconds);
        // The report is sent twice and the second reply returned, so the callers' checks cover a
        // repeated report as well.
        ann.Command("resolve eor", $"{match},\"players\":[{players}]");
        return Result("resolve eor", $"{match},\"players\":[{players}]");
    }
}
