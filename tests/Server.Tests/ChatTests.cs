/*
 * Sends chat frames from raw clients to a test server and reads what arrives in their inboxes. The
 * constructor makes a clan of a leader and a member, and a stranger outside it, and subscribes all
 * three to the clan's channel. Say and Publish send, while Heard and Words collect what a client
 * has received since its inbox was last cleared. Chat frames ask for no reply, so a refusal shows
 * only as a line that nobody gets.
 */
using System.Text.Json.Nodes;

namespace Server.Tests;

/// <summary>Who is heard on a channel, and under which name.</summary>
public sealed class ChatTests : IDisposable
{
    private const string General = "general_1";

    private readonly TestServer test = new();
    private readonly RawClient leader;
    private readonly RawClient member;
    private readonly RawClient stranger;
    private readonly RecordKey clan;

    public ChatTests()
    {
        leader = test.SignUp();
        member = test.SignUp();
        stranger = test.SignUp();
        // Founding a clan costs cash.
        test.Edit(leader, player => player.Gain(Currency.Cash, 100_000));
        test.Edit(member, player => player["profile"]["nick"] = "Robin");
        JsonNode founded = leader.Command(
            "create clan",
            """ "clanName":"Ours","clanTag":"T","clanDescription":"","minLevel":1,"private":false,"region":"WW","motif":0,"pattern":0,"colour":0 """
        );
        clan = RecordKey.Clan(founded["payload"]!["_custom"]!["clanID"].AsText());
        member.CommandOn(clan, "join clan");
        // The member has joined by now, so his subscription counts. The stranger's is sent as
        // well, to show that asking for the channel is not enough to hear it.
        foreach (RawClient client in (RawClient[])[leader, member, stranger])
            Subscribe(client, Ours);
    }

    private string Ours => $"clan_{clan.Uid}";

    public void Dispose() => test.Dispose();

    [Fact]
    public void OnlyMembersSpeakAndHearAlsoAfterAKick()
    {
        Say(stranger, "Let me in");
        Say(leader, "One");
        // Nobody subscribes again after this, so membership has to be checked for each line and
        // not only at the subscription.
        leader.CommandOn(clan, "kick member", $"\"toKickID\":{member.Uid}");
        Say(leader, "Two");
        Say(member, "Still here");

        Assert.Equal(["One", "Two"], Words(leader));
        Assert.Equal(["One"], Words(member));
        Assert.Empty(Words(stranger));
    }

    [Fact]
    public void AVanIsClosedToClanMatesWhoAreNotInIt()
    {
        // The leader also has to join the party he has created before he may talk in its van.
        string party = leader.CommandOn(clan, "create party")["payload"]!["_custom"]!["partyID"].AsText();
        leader.CommandOn(new RecordKey(Models.Party, party), "join party", "\"reset\":true,\"dataJSON\":{}");
        Subscribe(leader, $"van_{party}");
        Subscribe(member, $"van_{party}");
        Say(leader, "Just us", $"van_{party}");

        Assert.Equal(["Just us"], Words(leader));
        Assert.Empty(Words(member));
    }

    [Fact]
    public void TheServerSetsWhoSpeaksAndCutsWhatIsTooLong()
    {
        // The first part has 6 characters, so 499 stand before the emoji, which takes two more. A
        // cut at 500 would halve it, so it goes entirely and 499 remain. The line break becomes a
        // space.
        string said = "a:\"b\"\n" + new string('x', 493) + "😀 and more";
        Publish(
            member,
            Ours,
            new()
            {
                ["cat"] = "userChat",
                ["msg"] = said,
                ["name"] = "The boss",
                ["pid"] = leader.Uid,
                ["mask"] = "mask_99",
                ["vip"] = 1,
            }
        );

        JsonNode record = Assert.Single(Heard(leader));
        // The name, id and vip sent along were false: the server puts in those of the player who
        // holds the connection.
        Assert.Equal(("Robin", member.Uid, 0), (record["name"].AsText(), record["pid"].AsText(), record["vip"].AsLong()));
        Assert.NotEqual("mask_99", record["mask"].AsText());
        Assert.Equal("a:\"b\" " + new string('x', 493), record["msg"].AsText());
    }

    [Theory]
    [InlineData(false, "kicked")]
    [InlineData(false, "promoted")]
    [InlineData(false, "leave")]
    [InlineData(false, "partyStart")]
    [InlineData(true, "kicked")]
    [InlineData(true, "newBoss")]
    [InlineData(true, "nonsense")]
    public void ANoticeThatIsNotTrueIsNotPassedOn(bool byLeader, string category)
    {
        // None of this has happened: the member is still in the clan, was given no rank, and
        // started no party. "nonsense" is no notice at all.
        Publish(
            byLeader ? leader : member,
            Ours,
            new()
            {
                ["cat"] = category,
                ["pid"] = member.Uid,
                ["party"] = "7000001",
            }
        );

        Assert.Empty(Heard(leader));
    }

    [Fact]
    public void OneWhoHasLeftSaysSoOnce()
    {
        member.CommandOn(clan, "leave clan");
        // He is no longer a member, yet this one notice is let through, still under his name. The
        // second finds nothing left to announce.
        Publish(member, Ours, new() { ["cat"] = "leave" });
        Publish(member, Ours, new() { ["cat"] = "leave" });

        Assert.Equal("Robin", Assert.Single(Heard(leader))["name"].AsText());
    }

    [Fact]
    public void WhoComesAndGoesWithoutEndDoesNotFillTheClansTalk()
    {
        for (int visit = 0; visit < 20; visit++)
        {
            member.CommandOn(clan, "leave clan");
            Publish(member, Ours, new() { ["cat"] = "leave" });
            member.CommandOn(clan, "join clan");
            Subscribe(member, Ours);
        }

        // No time passes between the visits, so of 20 notices only the six that may come at once
        // are passed on, as with spoken lines.
        Assert.Equal(6, Heard(leader).Length);
    }

    [Fact]
    public void AFloodIsThrottledAndTheClansLinesOutliveTheServer()
    {
        // Six lines may come at once, so "0" to "5" pass and the other 14 are dropped. Three
        // seconds later there is room for one more, which "later" takes and "too soon" does not
        // get.
        for (int line = 0; line < 20; line++)
            Say(member, $"{line}");
        test.Tick(seconds: 3);
        Say(member, "later");
        Say(member, "too soon");

        test.Restart(leader);
        // What was heard live is thrown away, so the words below can only come from the history
        // that the restarted server sends on subscription.
        leader.Inbox.Clear();
        Subscribe(leader, Ours);

        Assert.Equal(["0", "1", "2", "3", "4", "5", "later"], Words(leader));
    }

    [Fact]
    public void GeneratedPlayersTalkLittleAndDoNotRepeatThemselvesWithinAnHour()
    {
        // Without history only new lines arrive. That matters after the restart too, where old
        // lines sent again would count as repeats.
        Subscribe(stranger, General, history: 0);
        // 360 steps of 10 seconds make one hour. The restart about half-way shows that the server
        // still knows then what was said before.
        for (int step = 0; step < 360; step++)
        {
            test.Tick(seconds: 10);
            if (step != 180)
                continue;
            test.Restart(stranger);
            Subscribe(stranger, General, history: 0);
        }

        Assert.InRange(Words(stranger).Length, 30, 60);
        Assert.Distinct(Words(stranger));
    }

    [Fact]
    public void AClanThatTalkedByAClockAheadTalksOnByTheRightOne()
    {
        // The clan he joins is not open to a beginner, so he is first given the experience of
        // level 40.
        test.Edit(stranger, player => player.GainXp(Heist.Constants.GetExperienceForPlayerLevel(40)));
        stranger.CommandOn(RecordKey.Clan($"{Ids.FirstClan}"), "join clan");
        // The second turn takes the clock back, so the clan's last lines then lie about 30 days in
        // the future. They must not keep it silent until that time comes.
        foreach (int days in (int[])[30, -30])
        {
            test.Now += TimeSpan.FromDays(days);
            test.Restart(stranger);
            stranger.Command("vq8sync");
            stranger.Inbox.Clear();
            Subscribe(stranger, $"clan_{Ids.FirstClan}", history: 0);
            // 5000 steps of 10 seconds are almost 14 hours, ample time for somebody to speak.
            for (int step = 0; step < 5000; step++)
                test.Tick(seconds: 10);
            Assert.Contains(Words(stranger), static words => words != "");
        }
    }

    /// <summary>
    /// With two dollar signs only double braces insert a value, so the single ones stay as JSON.
    /// </summary>
    private static void Send(RawClient client, JsonObject payload) =>
        client.Send($$"""{"id":"chat","index":1,"noreply":true,"payload":{{payload.ToJsonString()}}}""");

    private static void Subscribe(RawClient client, string channel, int history = 50) =>
        Send(
            client,
            new()
            {
                ["op"] = "subscribe",
                ["channel"] = channel,
                ["history"] = history,
            }
        );

    private static void Publish(RawClient client, string channel, JsonObject record) =>
        Send(
            client,
            new()
            {
                ["op"] = "publish",
                ["channel"] = channel,
                ["record"] = record,
            }
        );

    /// <summary>
    /// One frame can carry several lines. They are put in one row in the order of arrival, history
    /// and live lines alike.
    /// </summary>
    private static JsonNode[] Heard(RawClient client) =>
        [
            .. client
                .Inbox.SelectMany(frame => JsonNode.Parse(frame).Member("payload").Member("lines").Elements())
                .Select(line => line!["record"]!),
        ];

    private static string[] Words(RawClient client) => [.. Heard(client).Select(record => record["msg"].AsText())];

    private void Say(RawClient client, string words, string? channel = null) =>
        Publish(client, channel ?? Ours, new() { ["cat"] = "userChat", ["msg"] = words });
}
