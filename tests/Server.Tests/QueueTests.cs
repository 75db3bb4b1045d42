/*
 * Tests how the server seats waiting players into matches of five. Requests enter through the
 * Lobby helpers, time passes only through Host.Tick, and the outcome is read from the answers each
 * client received. A full set of players is seated on the next tick; otherwise bots fill the free
 * seats after QueueSeconds. People who left, other regions and incomplete parties are the cases
 * that must not be mixed in.
 */
using static Server.Tests.Lobby;

namespace Server.Tests;

public sealed class QueueTests : IDisposable
{
    private readonly Lobby lobby = new();

    public void Dispose() => lobby.Dispose();

    [Fact]
    public void FivePeopleAreSeatedAtOnceAndASecondSniperWaits()
    {
        RawClient[] five =
        [
            .. new[] { GameRole.Sniper, GameRole.Thief, GameRole.Thief, GameRole.Thief, GameRole.Thief }.Select(role =>
                lobby.Ask(role, ""","g0":"Claimed","gid0":"Claimed" """)
            ),
        ];
        RawClient rival = lobby.Ask(GameRole.Sniper);
        lobby.Host.Tick();

        JsonArray seats = Seats(five[0]);
        // Everyone has to be shown the same table, so one copy can be checked for all.
        Assert.All(five, person => Assert.Equal(seats.ToJsonString(), Seats(person).ToJsonString()));
        Assert.Equal(five.Select(person => person.Uid), seats.Select(seat => seat!["uid"].AsText()));
        // Seats are listed in the order of asking, but their idx may come in any order; it only
        // has to use 0 to 4 once each.
        Assert.Equal([0, 1, 2, 3, 4], seats.Select(seat => seat!["idx"].AsLong()).Order());
        // The names sent along with the requests must not reach the other players.
        Assert.DoesNotContain("Claimed", seats.ToJsonString());
        Assert.Empty(Answers(rival));
    }

    [Fact]
    public void WhenTheTimeIsUpBotsTakeTheFreeSeatsAndRegionsStayApart()
    {
        RawClient first = lobby.Ask(GameRole.Thief);
        // One second short of the limit, so that the next tick ends the wait of the first player
        // but not of the one abroad.
        lobby.Host.Tick(QueueSeconds - 1);
        RawClient second = lobby.Ask(GameRole.Sniper);
        RawClient abroad = lobby.Ask(GameRole.Thief, ""","reg":2""");
        Assert.Empty(Answers(first));

        lobby.Host.Tick();
        // Two people leave three of five seats to bots; the player abroad later sits with four.
        Assert.Equal((MatchOf(first), 3), (MatchOf(second), Bots(first)));
        Assert.All(Seats(first), seat => Assert.Matches(@"^(\[.+\])?$", seat!["clntg"].AsText()));
        lobby.Host.Tick(QueueSeconds);
        Assert.Equal(4, Bots(abroad));
    }

    [Theory]
    [InlineData("cancels")]
    [InlineData("cancels first")]
    [InlineData("reconnects")]
    [InlineData("is home when his request comes")]
    public void WhoHasLeftTheVanTakesNoSeat(string how)
    {
        RawClient stays = lobby.Ask(GameRole.Thief);
        RawClient leaves = lobby.Arrive();
        string request = Request(leaves, GameRole.Thief);
        // Made after the request and so numbered higher, even in the case where it is sent first.
        string cancellation = leaves.Frame("cm", $$"""{"kuki":{{Cookie}}}""");
        JsonNode? answer = null;
        // The last two ways send just the request here and take their own step further down.
        foreach (
            string frame in how switch
            {
                "cancels" => [request, cancellation],
                "cancels first" => [cancellation, request],
                _ => (string[])[request],
            }
        )
        {
            answer = leaves.Send(frame);
        }

        if (how == "reconnects")
        {
            lobby.Host.Server.Forget(leaves.Peer);
            leaves.Connect(lobby.Host.Server);
            // The same old request on a new connection must not put him back in the queue.
            answer = leaves.Send(request);
        }
        if (how == "is home when his request comes")
            leaves.Command("close round");
        lobby.Host.Tick(QueueSeconds);

        Assert.Equal(4, Bots(stays));
        // The refusal may come as a separate answer or as the reply to the last frame sent, so
        // both places are searched.
        Assert.Equal("EAGAIN", (Answers(leaves).SingleOrDefault() ?? answer!["payload"]!)["errCode"].AsText());
    }

    [Fact]
    public void APartyIsSplitOnlyWhenAMateNeverAsks()
    {
        RawClient[] mates = [lobby.Arrive(), lobby.Arrive()];
        string party = Gather(mates);
        RawClient[] strangers = [lobby.Ask(GameRole.Thief), lobby.Ask(GameRole.Thief), lobby.Ask(GameRole.Thief, party)];
        mates[0].Send(Request(mates[0], GameRole.Thief, party));
        lobby.Host.Tick(QueueSeconds);
        // Three people and two bots: the waiting mate was not used to fill a seat, and naming his
        // party gave the third stranger no claim to it.
        Assert.Equal(2, Bots(strangers[2]));
        Assert.Empty(Answers(mates[0]));

        lobby.Ask(GameRole.Thief);
        mates[1].Send(Request(mates[1], GameRole.Thief, party));
        lobby.Host.Tick();
        Assert.Equal((MatchOf(mates[0]), 1), (MatchOf(mates[1]), Bots(mates[0])));

        mates[0].Send(Request(mates[0], GameRole.Thief, party));
        // His mate does not ask this time, so he is seated without him once twice the usual wait
        // is over; the second answer proves it.
        lobby.Host.Tick(2 * QueueSeconds);
        Assert.Equal(2, Answers(mates[0]).Length);
    }

    [Fact]
    public void OneWhoLostHisRoomGetsHisNewsAgainInTheHub()
    {
        RawClient person = lobby.Ask(GameRole.Thief);
        lobby.Host.Tick(QueueSeconds);
        // Being seated is enough to mark the connection as in a round, which holds back news until
        // the round is closed.
        Assert.True(person.Peer.InRound);
        person.Command("close round");
        Assert.False(person.Peer.InRound);
    }

    /// <summary>Gives what a request says of their party.</summary>
    private string Gather(RawClient[] mates)
    {
        string party = "";
        // The party id can be returned below because Change has run this function by the time it
        // returns.
        lobby.Host.Server.Change(records =>
        {
            Record[] players = [.. mates.Select(mate => records.Find(RecordKey.User(mate.Uid))!)];
            var made = ClanParty.Open(records, Clan.Of(records, players[0])!, mates[0].Uid);
            // Two more members join ahead of the mates; their records must already exist.
            foreach (string guest in (string[])["2000001", "2000002"])
                made.Seat(records.Find(RecordKey.User(guest))!, []);
            Array.ForEach(players, player => made.Seat(player, []));
            party = $",\"op\":\"{made.Id}\"";
        });
        return party;
    }

    private static int Bots(RawClient person) => Seats(person).Count(seat => seat!["ai"].AsLong() != 0);
}
