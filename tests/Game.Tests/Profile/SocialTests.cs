/*
 * Plays one signed-in player's PlayerProfile against the server behind SignedInPlayer and asserts
 * on what the profile then holds: clans, clan gifts, parties, friends and ranking tables. Await
 * turns a call that answers through a callback into one that returns a value, by running the stage
 * until the answer is there; Search, Join, Table and Found are built on it. Pass moves the shared
 * Clock ahead, which is how generated players and daily limits get their hours without a wait.
 * Tests that need her as a leader begin with Found, the others join a clan out of a search.
 */
using Server;
using Vq8;
using static Heist.PlayerProfile;

namespace Heist.Tests;

/// <summary>One player alone, with the real profile and server, meets everything that the game has for many.</summary>
public sealed class SocialTests : IDisposable
{
    /// <summary>
    /// The same motif 1, pattern 2 and colour 3 that Found writes into its charter, so
    /// ChangeClanInfo gets a valid badge and the edit leaves it as it was.
    /// </summary>
    private static readonly int[] Badge = [1, 2, 3];

    private readonly SignedInPlayer ann = new();

    /// <summary>
    /// xUnit makes a new instance for each test and each row of a theory, so she climbs to level 8
    /// afresh each time. That level opens some clans to her, but the first test needs the last clan
    /// of the search to stay out of her reach.
    /// </summary>
    public SocialTests() => ann.ReachLevel(8);

    private PlayerProfile Profile => ann.Profile;

    public void Dispose() => ann.Dispose();

    [Fact]
    public void SheFindsAClanJoinsItIsWelcomedOnceAndIsStillInItAfterARestart()
    {
        List<CachedClan> clans = Search("");
        Assert.Equal(40, clans.Count);
        Assert.All(clans, clan =>
            Assert.True(RegexHelper.IsValidNickName(clan.name, true) && RegexHelper.IsValidDescription(clan.description))
        );
        // Neither a closed door nor her level may stand in the way here, or Join would give back
        // an error code where the test expects null.
        CachedClan open = clans.First(clan => !clan.isPrivate && clan.minLevel <= Profile.Level);
        // Typed in capitals, the name must still find the clan, and that clan alone.
        Assert.Equal(open.clanID, Assert.Single(Search(open.name.ToUpperInvariant())).clanID);

        // The refusal must leave no trace: no clan, no id, and no claim that she was thrown out of
        // one.
        Assert.Equal("clan_low_level", Join(clans[^1].clanID));
        Assert.Equal((false, "", false), (Profile.inClan, Profile.clanID, Profile.kickedFromClan));
        Assert.Null(Join(open.clanID));
        // The restart stands between the join and the asserts, so they show that the membership
        // outlives the session in which it was made.
        ann.Restart();

        // The search counted the members before she came in, so the profile must hold one more: a
        // clan found with 12 has 13 now.
        Assert.Equal((true, open.name, open.numMembers + 1), (Profile.inClan, Profile.clanName, Profile.clanMemberProfiles!.Count));
        Assert.Equal(ClanMemberLevel.LEADER_MEMBER_LVL, Profile.GetMemberLevel(int.Parse(open.leader)));
        // The third number of a badge is an index into ClanColours, and the suit colour found
        // there is what she wears as a member.
        Assert.Equal(Constants.ClanColours[open.badge[2]].Suit, Profile.SuitColour);
        // Leaving and coming back is the case in which a second welcome gift could arise; the
        // Assert.Single below allows one over both joins.
        Assert.Null(Await<string?>(done => Profile.LeaveClan(error => done(error))));
        Assert.Null(Join(open.clanID));
        Assert.Single(Profile.ClanJoinGiftMessages);
    }

    [Fact]
    public void AGeneratedLeaderAcceptsHerInTimeAndHerMatesSendGifts()
    {
        // The level must fit, so that the refusal can be for nothing but the closed door.
        CachedClan closed = Search("").First(clan => clan.isPrivate && clan.minLevel <= Profile.Level);
        Assert.Equal("clan_private", Join(closed.clanID));
        Assert.True(Await<bool>(done => Profile.RequestClanInvite(closed.clanID, closed.leader, (success, _) => done(success))));
        // Nobody in the test accepts her. The generated leader does so while the stage runs, and
        // has 25 seconds of stage time for it.
        ann.Stage.RunUntil(() => Profile.ClanAcceptRequestMessages.Count > 0, seconds: 25);

        // The same call that gave "clan_private" now succeeds, since she has been accepted. It
        // must also use up the request and end the state of joining.
        Assert.Null(Join(closed.clanID));
        Assert.Equal((true, true, false), (Profile.inClan, Profile.clanLoaded, Profile.joiningClan));
        Assert.Empty(Profile.clanRequestIDs);
        // One hour brings exactly one gift; Assert.Single fails on none as well as on two.
        Pass(TimeSpan.FromHours(1));
        Assert.Equal(closed.clanID, Assert.Single(Profile.ClanGiftMessages.Values).giftClanID);
    }

    [Fact]
    public void AsALeaderSheTakesApplicantsAndAFailedDisbandingLeavesHerTheClan()
    {
        Found();
        // Four minutes are enough for one applicant and too short for a second.
        Pass(TimeSpan.FromMinutes(4));
        string applicant = Assert.Single(Profile.ClanRequestMessages.Values).requestPlayerID;
        Assert.Null(Await<string?>(done => Profile.AcceptClanJoinRequest(applicant, error => done(error))));
        // The charter of Found says private and region WW, so the values given here differ from
        // the old ones and the next assert can tell that the edit arrived.
        Assert.Null(Await<string?>(done => Profile.ChangeClanInfo("New.", "Hello", 0, false, "EU", Badge, error => done(error))));
        // The two members are she and the applicant whom she has just let in.
        Assert.Equal(("Hello", "EU", false, 2), (Profile.clanMOTD, Profile.clanRegion, Profile.clanPrivate, Profile.clanMembers.Count));

        // Handing over the lead is what makes the disbanding fail: she is a plain member by then.
        // The refused call must not have taken her out of the clan on her own side.
        Assert.Null(Await<string?>(done => Profile.SetClanLeader(applicant, error => done(error))));
        Assert.Equal("clan_not_allowed", Await<string?>(done => Profile.DisbandClan(error => done(error))));
        Assert.True(Profile.inClan);

        // The server's records are changed directly here, as when someone else ends the clan. Her
        // profile hears of it in the second that the stage then runs, and clears the id that this
        // line still reads.
        ann.Server.Change(records => Clan.Find(records, Profile.clanID!)!.Disband());
        ann.Stage.Run(1);
        Assert.Equal((true, true, ""), (Profile.kickedFromClan, Profile.clanDisbanded, Profile.clanID));
    }

    /// <summary>All that she hears of him is that he is in the clan no more.</summary>
    [Fact]
    public void WhoComesAndGoesAtOnceIsNotListedAmongTheMembers()
    {
        Found();
        // Both steps happen within one change of the records, so the stage gets no chance to run
        // between his coming and his going.
        ann.Server.Change(records =>
        {
            Clan own = Clan.Find(records, Profile.clanID!)!;
            Server.Record guest = records.Find(RecordKey.User($"{Ids.FirstGenerated}"))!;
            // A generated player may already sit in another clan, and he is taken out of it before
            // he is admitted here. If he has none, the null check skips the step.
            Clan.Of(records, guest)?.Dismiss(guest.Key.Uid);
            own.Admit(guest);
            own.Dismiss(guest.Key.Uid);
        });
        ann.Stage.Run(1);
        Assert.Equal([Profile.PublicIdAsInt], Profile.clanMembers);
    }

    [Fact]
    public void AClanThatIsGoneDoesNotHoldUpTheStart()
    {
        // Her stored record now points to a clan that cannot be found, so the restart has to end
        // without one and tell her that it was disbanded.
        ann.Edit(player => player["clan"]["id"] = "6999999");
        ann.Restart();

        Assert.Equal((true, true, false), (Profile.clanDisbanded, Profile.kickedFromClan, Profile.inClan));
        ann.Stage.TakeErrors();
    }

    [Fact]
    public void GiftsCostTheirPriceAndStopAtTheLimitOfTheDay()
    {
        Found();
        ann.Give("gold", 10_000);
        // Gold and cash are added up, so the test holds whichever of the two the price is taken
        // from.
        int before = Profile.gold + Profile.cash;
        for (int i = 0; i < Constants.GameGlobals.clanMaxDailyGifts; i++)
            Assert.Null(Await<string?>(done => Profile.PurchaseClanGift(error => done(error))));
        int after = Profile.gold + Profile.cash;

        Assert.Equal("ERR_LIMIT", Await<string?>(done => Profile.PurchaseClanGift(error => done(error))));
        ann.Stage.TakeErrors();
        // The gifts together must have cost something, and the refused one nothing: the sum is
        // still what it was before that attempt.
        Assert.Equal((true, after), (after < before, Profile.gold + Profile.cash));
        Assert.Equal(Constants.GameGlobals.clanMaxDailyGifts, Profile.ClanGiftMessages.Count);
        // Once the reset time has passed, the same purchase that gave ERR_LIMIT goes through
        // again.
        Pass(TimeSpan.FromHours(Constants.GameGlobals.clanDailyGiftResetTimeHrs));
        Assert.Null(Await<string?>(done => Profile.PurchaseClanGift(error => done(error))));
    }

    [Fact]
    public void HerMatesFillHerPartyRideIntoTheMatchAndGoWhenSheGoes()
    {
        // The party is filled by her mates, so the clan needs at least three members besides her.
        Join(Search("").First(clan => !clan.isPrivate && clan.minLevel <= Profile.Level && clan.numMembers >= 3).clanID);
        string id = Await<string>(done => Profile.clanData!.Execute("create party", null, (_, reply, _) => done(reply["partyID"].Text)));
        var persona = MatchPersona.GetLocalPersona(GameRole.Thief, MatchPersona.NO_SEAT);
        Party party = Profile.Party;
        Assert.True(Await<bool>(done => party.JoinParty(id, reset: true, persona, success => done(success))));
        Assert.True(party.isPartyLeader(Profile.publicID) && Profile.PartyIsJoinable(id));

        ann.Stage.RunUntil(() => party.UserCount == MAX_PLAYERS_PER_PARTY, seconds: 30);
        ann.Stage.Run(1);
        Assert.True(Profile.PartyIsJoinable(id));
        // Kept from before the change of equipment. Without the later check that "t_vest" was
        // missing here, the wait for it could succeed at once and prove nothing.
        string packed = string.Concat(party.Members[Profile.publicID].Values);
        Matchmaking.matchRole = GameRole.Thief;
        ann.Edit(player => StarterKit.Issue(player, "t_vest"));
        // The edit changes her stored equipment; this call is what carries it to her entry in the
        // party.
        party.UpdateEquipped();
        ann.Stage.RunUntil(() => string.Concat(party.Members[Profile.publicID].Values).Contains("t_vest"));
        Assert.DoesNotContain("t_vest", packed);
        party.StartGame(_ => { });
        // While the start is under way a party cannot be left. The message names both the refused
        // call and the one in progress.
        Assert.Equal("LeaveParty: StartGame", Assert.Throws<InvalidOperationException>(() => party.LeaveParty(_ => { })).Message);
        ann.Stage.RunUntil(() => party.started);

        // The persona writes its own fields into the object that is open here, and EndObject
        // closes it just before sending, so the order of these calls makes the request.
        Json request = new Json().BeginObject().Name("op").Value(id);
        persona.Write(request);
        List<ParseNode> answer = Await<List<ParseNode>>(done =>
            ServerMessenger.instance!.Send("mm", request.EndObject(), (_, nodes) => done(nodes))
        );
        List<ParseNode>[] seats = [.. ParseNode.Member(answer, "res").List!.Select(seat => seat.List).OfType<List<ParseNode>>()];
        // The first argument is the larger set: whoever is in the party must have a seat, while
        // the match may seat others too.
        Assert.Subset(Column("uid").ToHashSet(), party.Members.Keys.ToHashSet());
        // Five different values in a column mean that no two of the five seats share a player, a
        // name, a mask or an index.
        Assert.All(["uid", "name", "mask", "idx"], name => Assert.Equal(5, Column(name).Distinct().Count()));

        Assert.True(Await<bool>(done => party.LeaveParty(success => done(success))));
        Assert.Equal((false, 0, 0), (party.inParty, Profile.PartiesByID.Count, Profile.PartiesByCreator.Count));

        IEnumerable<string> Column(string name) => seats.Select(seat => ParseNode.Member(seat, name).Text);
    }

    [Fact]
    public void AMateWhoseInvitationSheIgnoresGivesUp()
    {
        Join(Search("").First(clan => !clan.isPrivate && clan.minLevel <= Profile.Level).clanID);
        ann.Stage.RunUntil(() => Profile.PartiesByID.Keys.Any(Profile.PartyIsJoinable), seconds: 400);
        // The key is the id of whoever made the party. It is read now, because the entry will be
        // gone after the wait.
        string host = Assert.Single(Profile.PartiesByCreator).Key;

        Pass(TimeSpan.FromMinutes(3));

        Assert.Equal((0, Party.ACTIVITY_ONLINE), (Profile.PartiesByID.Count, Profile.ClanMemberActivities[host].activity));
    }

    [Fact]
    public void GeneratedPlayersAnswerAndAskForFriendship()
    {
        List<string> codes = [];
        Profile.OnErrorCodeReceived += codes.Add;
        // One id that exists, one that nobody has, and her own. The two bad ones must give their
        // errors in this order and leave no request behind.
        foreach (string id in (string[])["2000007", "4711", Profile.publicID])
            Profile.SendFriendRequest(id, Profile.nick);
        ann.Settle();
        Assert.Equal(["friend_unknown", "friend_self"], codes);
        Assert.Equal(["2000007"], Profile.FriendRequestsSent.Keys);

        // Within two hours the request she sent is answered and one stranger asks her, which is
        // why both lists are empty at the end.
        Pass(TimeSpan.FromHours(2));
        (int asker, string name) = Assert.Single(Profile.FriendRequestIDs);
        Profile.AcceptFriendRequest(asker);
        ann.Settle();
        Dictionary<int, PlayerPublicProfile> friends = Await<Dictionary<int, PlayerPublicProfile>?>(done =>
            Profile.GetFriends(Profile.FriendListIDs, false, (_, found) => done(found))
        )!;

        Assert.Equal([2000007, asker], friends.Keys);
        Assert.Equal((name, 0, 0), (friends[asker].Nickname, Profile.FriendRequestIDs.Count, Profile.FriendRequestsSent.Count));
    }

    [Theory]
    [InlineData("ThiefEscaped")]
    [InlineData("CashCareerStolen")]
    [InlineData("seasonElite")]
    [InlineData("seasonThievesContained")]
    [InlineData("EFFORT")]
    public void EveryTableIsFullInOrderAndGrows(string table)
    {
        // Moves on to a Tuesday: Sunday is 0 and gives 9 % 7 = 2 days, Wednesday is 3 and gives 6,
        // Tuesday itself gives 0. The 20 hours added further down then end on Tuesday or Wednesday
        // and cannot run over the turn of a week.
        Pass(TimeSpan.FromTicks(TimeSpan.TicksPerDay * ((9 - (int)Clock.UtcNow.DayOfWeek) % 7)));
        Dictionary<string, ParseNode> reply = Table(table, RankingView.Top, 30);
        List<ParseNode>[] rows = Objects(reply, "rankings");
        long[] scores = [.. rows.Select(row => (long)ParseNode.Member(row, "score").value!)];

        Assert.Equal(30, rows.Length);
        Assert.Equal(scores.OrderDescending(), scores);
        // Rankings and users are two separate lists of the reply and must name the same players in
        // the same order.
        Assert.Equal(
            rows.Select(row => ParseNode.Member(row, "id").Text),
            Objects(reply, "users").Select(user => ParseNode.Member(user, "uid").Text)
        );
        Assert.Empty(Objects(Table(table, RankingView.FocusUser, 5), "rankings"));
        Pass(TimeSpan.FromHours(20));
        Assert.NotEqual(scores[0], (long)ParseNode.Member(Objects(Table(table, RankingView.Top, 1), "rankings")[0], "score").value!);
    }

    /// <summary>
    /// Nodes without a list of their own are dropped, so a count taken from the result counts
    /// objects only. A name that the reply lacks throws.
    /// </summary>
    private static List<ParseNode>[] Objects(Dictionary<string, ParseNode> reply, string name) =>
        [.. reply[name].List!.Select(node => node.List).OfType<List<ParseNode>>()];

    private Dictionary<string, ParseNode> Table(string name, RankingView view, int size) =>
        Await<Dictionary<string, ParseNode>>(done => Profile.RetrieveRankingTable(name, view, size, true, (_, _, reply) => done(reply)));

    /// <summary>
    /// The answers go into a list, so null counts as an answer too, and a callback that fires
    /// within ask itself is not missed. The half second after the first answer gives a second one
    /// time to show up, on which Assert.Single fails.
    /// </summary>
    private T Await<T>(Action<Action<T>> ask)
    {
        List<T> answers = [];
        ask(answers.Add);
        ann.Stage.RunUntil(() => answers.Count > 0);
        ann.Stage.Run(0.5f);
        return Assert.Single(answers);
    }

    /// <summary>
    /// The second before the jump lets what is under way finish at the old time; the second after
    /// it lets what has fallen due happen before the profile settles.
    /// </summary>
    private void Pass(TimeSpan time)
    {
        ann.Stage.Run(1);
        Clock.UtcNow += time;
        ann.Stage.Run(1);
        ann.Settle();
    }

    private List<CachedClan> Search(string text) =>
        Await<List<CachedClan>?>(done => Profile.GetClans(text, "", 0, 50, true, (_, _, clans) => done(clans)))!;

    /// <summary>
    /// The clan is loaded first and joined from within that callback. What GetClan reports is
    /// ignored, so the result is JoinClan's alone: null for success, otherwise an error code.
    /// </summary>
    private string? Join(string clanId) =>
        Await<string?>(done =>
        {
            Profile.StartJoiningClan();
            Profile.GetClan(clanId, _ => Profile.JoinClan(error => done(error)));
        });

    /// <summary>
    /// Leaves her as the sole member and leader of a private clan. She is given just the price, the
    /// charter goes straight to the server, and the profile then loads the clan by the id in the
    /// reply.
    /// </summary>
    private void Found()
    {
        ann.Give("cash", Constants.GameGlobals.clanCreateCost);
        const string Charter =
            "'clanName':'Anns Lot','clanTag':'ANN','clanDescription':'','minLevel':3,'private':true,'region':'WW','motif':1,'pattern':2,'colour':3";
        string id = ann.Send("create clan", Charter).Reply["clanID"].Text;
        Profile.StartJoiningClan();
        Assert.Null(Await<string?>(done => Profile.GetClan(id, error => done(error))));
        Assert.True(Profile.inClan);
    }
}
