/*
 * Sends clan, party and friend commands as four people and checks the refusal in each reply and
 * what became of the records. The constructor founds a clan with a leader, a deputy and a member,
 * and leaves a stranger outside. Send addresses that clan by people's names, Result and RefusalIn
 * read the reply, and Image gives the clan's record as text to compare. Time stands still unless a
 * test moves Now or calls Tick, and the daily limits depend on that.
 */
namespace Server.Tests;

/// <summary>Several people in one clan, and what they may do to each other.</summary>
public sealed class ClanRulesTests : IDisposable
{
    /// <summary>
    /// The parameters of "create clan" except the name, which each caller puts in front with a
    /// comma.
    /// </summary>
    private const string Charter = """
        "clanTag":"T","clanDescription":"","minLevel":1,"private":false,"region":"WW","motif":0,"pattern":0,"colour":0
        """;

    private readonly TestServer test = new();
    /// <summary>
    /// The keys are also the words that Send replaces by ids. It heeds case, so "newLeaderID" stays
    /// whole while "leader" becomes an id. A new name here must not occur within a parameter's name
    /// or a text.
    /// </summary>
    private readonly Dictionary<string, RawClient> people = [];
    private readonly RecordKey clan;

    /// <summary>
    /// The order matters: the clan must exist before anyone joins, and the deputy must be in it
    /// before he is promoted.
    /// </summary>
    public ClanRulesTests()
    {
        foreach (string name in (string[])["leader", "deputy", "member", "stranger"])
            test.Edit(people[name] = test.SignUp(), player => player.Gain(Currency.Cash, 100_000));
        clan = RecordKey.Clan(Result(people["leader"].Command("create clan", $"\"clanName\":\"Ours\",{Charter}"))["clanID"].AsText());
        Send("deputy", "join clan");
        Send("member", "join clan");
        // Two promotions bring the deputy to the rank just below the leader. A third is refused,
        // as one of the cases below shows.
        Send("leader", "promote member", "'promoteID':deputy");
        Send("leader", "promote member", "'promoteID':deputy");
    }

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Some cases name somebody else as "userID", for instance a member who claims to be the
    /// leader. Only the sender counts. A name in quotes is sent as text, one without as a number.
    /// </summary>
    [Theory]
    [InlineData("deputy", "kick member", "'toKickID':leader", "clan_not_allowed")]
    [InlineData("deputy", "demote member", "'demoteID':deputy", "clan_not_allowed")]
    [InlineData("member", "kick member", "'userID':'leader','toKickID':deputy", "clan_not_allowed")]
    [InlineData("stranger", "kick member", "'toKickID':member", "clan_not_allowed")]
    [InlineData("leader", "kick member", "'toKickID':stranger", "clan_no_member")]
    [InlineData("leader", "promote member", "'promoteID':deputy", "clan_not_allowed")]
    [InlineData("leader", "set leader", "'newLeaderID':'stranger'", "clan_no_member")]
    [InlineData("deputy", "set leader", "'newLeaderID':'deputy'", "clan_not_allowed")]
    [InlineData("deputy", "disband clan", "", "clan_not_allowed")]
    [InlineData("leader", "accept player", "'userID':'stranger'", "clan_cannot_join")]
    [InlineData("member", "change info", "'motd':'Mine now'", "clan_not_allowed")]
    [InlineData("leader", "change info", "'motd':'Fine','desc':'<b>'", "INVALID_NAME")]
    [InlineData("leader", "change badge", "'badge2':99", "ERR_PARAM")]
    [InlineData("stranger", "leave clan", "'userID':'member'", "clan_no_member")]
    [InlineData("stranger", "create party", "", "clan_no_member")]
    public void WhatIsNotAllowedIsRefusedAndChangesNothing(string who, string command, string parameters, string refusal)
    {
        // The whole record is compared, so a half-done change shows too: with a good "motd" and a
        // bad "desc", the good one must not be kept either.
        string before = Image();
        Assert.Equal(refusal, RefusalIn(Send(who, command, parameters)));
        Assert.Equal(before, Image());
    }

    /// <summary>
    /// Names are compared without regard to case or a space at the end, so "OURS " meets "Ours".
    /// The "\\n" reaches the server as a JSON escape, that is, as a line break in the name.
    /// </summary>
    [Theory]
    [InlineData("stranger", "OURS ", "clan_name_taken")]
    [InlineData("stranger", "the magpies", "clan_name_taken")]
    [InlineData("stranger", "Theirs\\n", "INVALID_NAME")]
    [InlineData("member", "Theirs", "CLAN_ALREADY_ACCEPTED")]
    public void AClanThatIsNotFoundedCostsNothing(string who, string name, string refusal)
    {
        JsonNode reply = people[who].Command("create clan", $"\"clanName\":\"{name}\",{Charter}");
        Assert.Equal(refusal, RefusalIn(reply));
        test.Edit(people[who], player => Assert.Equal(0, player.Stat("cashSpent")));
    }

    [Fact]
    public void TheLeadPassesOnAndTheLastToLeaveFreesTheName()
    {
        Send("leader", "leave clan");
        // The lead goes to the deputy and not to the member, who has the lower rank.
        test.Server.Change(records => Assert.Equal(people["deputy"].Uid, Clan.Find(records, clan.Uid)!.Leader));
        Send("deputy", "kick member", "'toKickID':member");
        test.Edit(people["member"], player => Assert.Equal("", Clan.IdOf(player)));
        // With the member kicked, the deputy is the last one. His leaving ends the clan, so
        // joining it answers "disbanded" and its name can be taken again.
        Send("deputy", "leave clan");

        Assert.Equal("disbanded", RefusalIn(Send("member", "join clan")));
        Assert.Equal("", RefusalIn(people["stranger"].Command("create clan", $"\"clanName\":\"Ours\",{Charter}")));
    }

    /// <summary>The one who was asked first has gone, and took the request with him.</summary>
    [Fact]
    public void WhoHasAskedAsksTheNextLeaderAgain()
    {
        // In a private clan one has to ask, and the request becomes a "clr" message to the leader.
        Send("leader", "change info", "'private':true");
        Assert.Equal("", Ask());
        Send("leader", "leave clan");
        // Asking again on the same day is allowed here because nobody refused: the leader left
        // without an answer. The new request must reach the deputy, who leads now.
        Assert.Equal("", Ask());
        test.Edit(people["deputy"], player => Assert.Single(player.MessagesOf("clr")));
    }

    [Theory]
    [InlineData(false, "clan_busy")]
    [InlineData(true, "")]
    public void OnlyWhoWasRefusedDoesNotAskAgainThatDay(bool wasElsewhere, string answer)
    {
        Send("leader", "change info", "'private':true");
        Assert.Equal("", Ask());
        // In the second case the stranger founds a clan of his own while his request is still
        // open.
        string? other = wasElsewhere
            ? Result(people["stranger"].Command("create clan", $"\"clanName\":\"Brief\",{Charter}"))["clanID"].AsText()
            : null;
        long letter = 0;
        test.Edit(people["leader"], player => letter = Assert.Single(player.MessagesOf("clr"))["id"].AsLong());
        // Deleting the request is how a leader refuses. It counts against the stranger only if he
        // was free to join at that moment. If he was in another clan, he may ask again as soon as
        // he has left it.
        people["leader"].Command("delete messages", $"\"messageIds\":\"{letter}\"");
        if (other != null)
            people["stranger"].CommandOn(RecordKey.Clan(other), "leave clan");

        Assert.Equal(answer, Ask());
        // A day later the refusal has lapsed, so both cases end with a request that is accepted.
        test.Now += TimeSpan.FromDays(1);
        Assert.Equal("", Ask());
    }

    [Fact]
    public void AClanTakesItsNumberForGoodSoNobodyFoundsOneAfterTheOther()
    {
        // Five foundings a day are allowed and the sixth is refused. Disbanding gives none of them
        // back.
        Assert.Equal(["", "", "", "", "", "ERR_LIMIT"], Enumerable.Range(0, 6).Select(_ => FoundAndDisband()));
        test.Now += TimeSpan.FromDays(1);
        Assert.Equal("", FoundAndDisband());

        string FoundAndDisband()
        {
            JsonNode reply = people["stranger"].Command("create clan", $"\"clanName\":\"Brief\",{Charter}");
            people["stranger"].CommandOn(RecordKey.Clan(Result(reply)["clanID"].AsText()), "disband clan");
            // The answer to the founding is what counts. The one to the disbanding is not looked
            // at.
            return RefusalIn(reply);
        }
    }

    /// <summary>
    /// A founder is joined by generated players within a quarter of an hour. Twenty clans are
    /// founded and left in turn to show that the company does not run out.
    /// </summary>
    [Fact]
    public void WhoFoundsAClanFindsCompanyHoweverManyWereLeftBefore()
    {
        int before = MembersOfFirstClans();
        for (int founded = 1; founded <= 20; founded++)
        {
            string id = Result(people["stranger"].Command("create clan", $"\"clanName\":\"Left {founded}\",{Charter}"))["clanID"].AsText();
            for (int minute = 0; minute < 15; minute++)
                test.Tick(seconds: 60);
            // The size includes the founder, so at least three others have come.
            test.Server.Change(records => Assert.InRange(Clan.Find(records, id)!.Size, 4, 10));
            people["stranger"].CommandOn(RecordKey.Clan(id), "leave clan");
            // Five hours between foundings keep the stranger within his five a day: a sixth comes
            // 25 hours after the first.
            test.Now += TimeSpan.FromHours(5);
        }
        // The clans that were there from the start must be as large as before, so the newcomers
        // are not taken from them for good.
        Assert.Equal(before, MembersOfFirstClans());

        int MembersOfFirstClans()
        {
            int members = 0;
            // These clans have successive numbers from FirstClan on. One that had gone would make
            // this fail instead of being counted as empty.
            test.Server.Change(records =>
                members = Enumerable.Range(0, Aliases.Crews.Count).Sum(place => Clan.Find(records, $"{Ids.FirstClan + place}")!.Size)
            );
            return members;
        }
    }

    [Fact]
    public void WhoFoundsAClanFindsCompanyHoweverLongTheOthersHaveTheirs()
    {
        for (int founded = 1; founded <= 12; founded++)
        {
            // Each clan is kept here, and who is in a clan cannot found another, so each turn
            // needs somebody new.
            RawClient founder = test.SignUp();
            test.Edit(founder, player => player.Gain(Currency.Cash, 10_000));
            string id = Result(founder.Command("create clan", $"\"clanName\":\"Kept {founded}\",{Charter}"))["clanID"].AsText();
            for (int minute = 0; minute < 15; minute++)
                test.Tick(seconds: 60);
            test.Server.Change(records => Assert.InRange(Clan.Find(records, id)!.Size, 4, 10));
            // Fifteen days pass with one tick each, so the older clans live on and hold their
            // people while the next founder looks for his.
            for (int day = 0; day < 15; day++)
            {
                test.Now += TimeSpan.FromDays(1);
                test.Tick();
            }
        }
    }

    [Fact]
    public void AGiftReachesEveryMate()
    {
        people["member"].Command("purchase clan gift", $"\"clanID\":\"{clan.Uid}\"");
        // The giver gets one as well, and nobody gets two.
        Assert.All(["leader", "deputy", "member"], who => test.Edit(people[who], player => Assert.Single(player.MessagesOf("clg"))));
    }

    [Fact]
    public void NobodyOpensPartiesWithoutEnd()
    {
        // Assert.All also does the sending here, one party for each number. All are opened at the
        // same moment, so it is the limit of 100 a day that stops the next one.
        Assert.All(Enumerable.Range(0, 100), _ => Assert.Equal("", RefusalIn(Send("member", "create party"))));
        Assert.Equal("ERR_LIMIT", RefusalIn(Send("member", "create party")));
        test.Now += TimeSpan.FromDays(1);
        Assert.Equal("", RefusalIn(Send("member", "create party")));
    }

    [Fact]
    public void NobodyComesAndGoesWithoutEnd()
    {
        // Twenty joinings a day are allowed. Leaving is never what is refused here, as only the
        // answer to the joining is returned.
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal("", ComeAndGo()));
        Assert.Equal("ERR_LIMIT", ComeAndGo());
        test.Now += TimeSpan.FromDays(1);
        Assert.Equal("", ComeAndGo());

        string ComeAndGo()
        {
            string refusal = RefusalIn(Send("stranger", "join clan"));
            // This puts the stranger outside again, so that the next joining is not refused for
            // being in the clan already.
            Send("stranger", "leave clan");
            return refusal;
        }
    }

    /// <summary>Whoever has refused may still ask himself.</summary>
    [Theory]
    [InlineData(0, false, "friend_later")]
    [InlineData(0, true, "")]
    [InlineData(1, false, "")]
    public void WhoWasRefusedAsAFriendDoesNotAskAgainThatDay(int daysLater, bool isAskedHimself, string refusal)
    {
        // The first request has to succeed, or there would be nothing for the member to refuse.
        Assert.Equal("", Ask("stranger", "member"));
        people["member"].Command("ignore friend", $"\"friendID\":{people["stranger"].Uid}");
        test.Now += TimeSpan.FromDays(daysLater);
        // By asking the stranger himself, the member takes back his refusal, and the stranger's
        // request passes on the same day. Without that it is "friend_later" until a day has gone
        // by.
        if (isAskedHimself)
            Ask("member", "stranger");
        Assert.Equal(refusal, Ask("stranger", "member"));

        string Ask(string who, string whom) => RefusalIn(people[who].Command("friend request", $"\"friendID\":\"{people[whom].Uid}\""));
    }

    [Fact]
    public void NobodyKeepsGeneratedPlayersFromHearingOthers()
    {
        string[] answers =
        [
            .. Enumerable.Range(0, 21).Select(_ => RefusalIn(test.SignUp().Command("friend request", "\"friendID\":\"2000001\""))),
        ];
        Assert.All(answers, answer => Assert.Equal("", answer));
    }

    [Fact]
    public void APartyIsForClanMatesUntilItsLeaderStartsIt()
    {
        RecordKey party = OpenParty();
        // The party is the deputy's. The member may join as his clan mate, the stranger may not.
        Assert.Equal(["", "clan_no_member"], ((string[])["member", "stranger"]).Select(who => Join(party, who)));
        Assert.Equal("clan_not_allowed", RefusalIn(people["member"].CommandOn(party, "leader started")));
        people["deputy"].CommandOn(party, "leader started");
        Assert.Contains(people["member"].Inbox, push => push.Contains($"\"start\":{people["deputy"].Uid}"));
        // Once started it is shut even to the leader of the clan.
        Assert.Equal("party_started", Join(party, "leader"));

        // Kicking the deputy ends the party he leads. The member is told by a push that deletes
        // his own seat, and the clan's record must keep no trace of the party.
        Send("leader", "kick member", "'toKickID':deputy");
        Assert.Contains(people["member"].Inbox, push =>
            push.Contains($"\"{party.Uid}\"") && push.Contains($"\"member_{people["member"].Uid}\":{{\"$delete\"")
        );
        Assert.DoesNotContain("party_", Image());
    }

    [Fact]
    public void AFriendGetsTheSeatOfAGeneratedGuest()
    {
        RecordKey party = OpenParty();
        test.Server.Change(records =>
        {
            ClanParty van = ClanParty.Find(records, party.Uid)!;
            foreach (string guest in (string[])["2000001", "2000002", "2000003"])
                van.Seat(records.Find(RecordKey.User(guest))!, []);
            // The deputy and three guests fill the van, yet the clan's record counts one user:
            // generated guests are left out, so the party still looks open to mates.
            Assert.Equal((true, 1), (van.IsFull, records.Find(clan)!["party_1"]["userCount"].AsLong()));
        });
        // Only the push that the next joining causes is to be found below.
        people["deputy"].Inbox.Clear();
        Assert.Equal("", Join(party, "member"));
        test.Server.Change(records =>
            Assert.Equal(
                [people["deputy"].Uid, people["member"].Uid, "2000001", "2000002"],
                ClanParty.Find(records, party.Uid)!.Members.Order()
            )
        );
        // A client seats the one who comes on the place of the one who goes.
        string push = Assert.Single(people["deputy"].Inbox, push => push.Contains("member_2000003"));
        // The one who goes must be written before the one who comes. The lower bound of 0 also
        // fails if he is missing.
        Assert.InRange(push.IndexOf("member_2000003"), 0, push.IndexOf($"member_{people["member"].Uid}"));
    }

    /// <summary>
    /// The party outlives a gap of 6 seconds if its leader is back by then. If not, it is gone
    /// after 16, although the member is still in it.
    /// </summary>
    [Theory]
    [InlineData(false, "party_gone")]
    [InlineData(true, "")]
    public void ALeaderWhoHangsUpIsWaitedForNoLongerThanABrokenLineTakes(bool returns, string refusal)
    {
        RecordKey party = OpenParty();
        Join(party, "member");
        // The server drops the connection without any word from the deputy, as when a line breaks.
        test.Server.Forget(people["deputy"].Peer);
        test.Tick(6);
        if (returns)
        {
            // A new connection alone is not all: the deputy also syncs, as a client does when it
            // comes back.
            people["deputy"].Connect(test.Server);
            people["deputy"].Command("vq8sync");
        }
        test.Tick(10);

        Assert.Equal(refusal, Join(party, "leader"));
    }

    /// <summary>
    /// Opens a party led by the deputy. Until he has taken his own seat nobody else can join, so
    /// the member is told "party_gone" first. The two calls run from left to right, and the test
    /// relies on that.
    /// </summary>
    private RecordKey OpenParty()
    {
        var party = new RecordKey(Models.Party, Result(Send("deputy", "create party"))["partyID"].AsText());
        Assert.Equal(("party_gone", ""), (Join(party, "member"), Join(party, "deputy")));
        return party;
    }

    private string Join(RecordKey party, string who) =>
        RefusalIn(people[who].CommandOn(party, "join party", "\"reset\":0,\"dataJSON\":{}"));

    /// <summary>
    /// Without a result an empty object stands in, so reading a missing member gives null and does
    /// not throw.
    /// </summary>
    private static JsonNode Result(JsonNode reply) => reply["payload"].Member("_custom") ?? new JsonObject();

    /// <summary>
    /// A refusal can come in one of three places, and the first that is there counts. With none of
    /// them the text is empty, which the tests take for success.
    /// </summary>
    private static string RefusalIn(JsonNode reply) => (reply["error"] ?? Result(reply)["result"] ?? Result(reply)["errCode"]).AsText();

    /// <summary>Single quotes stand for double ones, and a person's name for his id.</summary>
    private JsonNode Send(string who, string command, string parameters = "") =>
        people[who]
            .CommandOn(clan, command, people.Aggregate(parameters.Replace('\'', '"'), (text, one) => text.Replace(one.Key, one.Value.Uid)));

    /// <summary>
    /// The stranger asks to be let into the clan. The request goes through his own record and names
    /// the clan, unlike the commands of Send, which are addressed to the clan itself.
    /// </summary>
    private string Ask() => RefusalIn(people["stranger"].Command("request clan invite", $"\"clanID\":\"{clan.Uid}\""));

    private string Image()
    {
        string image = "";
        // The record is written in its stored format, so two equal images mean that nothing in it
        // has changed.
        test.Server.Change(records => image = System.Text.Encoding.UTF8.GetString(RecordFormat.Write(records.Find(clan)!)));
        return image;
    }
}
