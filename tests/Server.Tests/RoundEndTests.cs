/*
 * Plays rounds for one signed-up player and compares what they changed in her record with amounts
 * worked out beforehand. Each match is written straight into the records, without a queue, and is
 * then told of by the commands a client would send: a note while the round runs and a final report
 * when she ends it for herself. How she goes decides which of these are sent and what happens to
 * the server in between. The worth is read as a difference from the starting values, and read
 * again after repeated commands to show that nothing is paid twice.
 */
using Heist;

namespace Server.Tests;

/// <summary>
/// Every way to end a round, and what it is worth. The numbers are worked out by hand from the tables: 1,500 in each thief's bag, thieves of
/// level 3, one decoy shot down, a player in the running season.
/// </summary>
public sealed class RoundEndTests : IDisposable
{
    private const int Stars = 150;
    private const int Purse = 10_000;

    private readonly TestServer test = new() { Now = new DateTime(2027, 1, 20, 12, 0, 0) };
    private readonly RawClient ann;
    /// <summary>
    /// The index is the seat: thieves at 0 to 3, the sniper at 4. The fates in a test follow the
    /// same order.
    /// </summary>
    private readonly GameRole[] roles = [GameRole.Thief, GameRole.Thief, GameRole.Thief, GameRole.Thief, GameRole.Sniper];
    /// <summary>
    /// Makes each match id of a test a new one.
    /// </summary>
    private int matches;

    public RoundEndTests()
    {
        ann = test.SignUp();
        var fixture = new PlayerFixture
        {
            Level = 10,
            Customers = Stars,
            Cash = Purse,
            Tutorial = 1,
            InSeason = true,
        };
        // The start is set after signing up, since the fixture is applied to the record that this
        // created.
        test.Server.Change(records => fixture.Apply(records, records.Find(RecordKey.User(ann.Uid))!));
        test.Edit(ann, player => player["stats"]["seasonBest"] = 20);
    }

    public void Dispose() => test.Dispose();

    /// <param name="fates">Of the four thieves: Escaped, Killed, shot in the Head, Arrested; a dash for one who still ran. A thief's own is the first.</param>
    /// <param name="cash">The change of the purse, less the stake of the bet.</param>
    /// <param name="feats">Escapes, or thieves stopped, that have been counted; also as points towards the progression safe.</param>
    /// <param name="won">What came from the bookie by mail.</param>
    [Theory]
    // A thief.
    [InlineData("Thief", "EEEE", "stays", 0, 1500, 110, 3, true, 1, 0)]
    [InlineData("Thief", "EEEK", "stays", 0, 1500, 110, 2, true, 1, 0)]
    [InlineData("Thief", "EKAE", "stays", 1, 1500 - 500, 110, 2, true, 1, 1000)]
    [InlineData("Thief", "E---", "leaves", 1, 1500 - 500, 110, 2, true, 1, 1000)]
    [InlineData("Thief", "EE--", "vanishes", 5, 1500 - 500, 110, 2, true, 1, 1000)]
    [InlineData("Thief", "E---", "is thrown out", 1, 1500 - 500, 110, 2, true, 1, 1000)]
    [InlineData("Thief", "KEEE", "stays", 1, 150 - 500, 20, -1, false, 0, 0)]
    [InlineData("Thief", "AEEE", "stays", 5, 150 - 500, 20, -1, false, 0, 0)]
    [InlineData("Thief", "H---", "leaves", 5, 150 - 500, 20, -1, false, 0, 0)]
    [InlineData("Thief", "K---", "vanishes", 5, 150 - 500, 20, -1, false, 0, 0)]
    [InlineData("Thief", "K---", "is thrown out", 1, 150 - 500, 20, -1, false, 0, 0)]
    [InlineData("Thief", "-EEE", "leaves", 5, -500, 0, -1, false, 0, 0)]
    [InlineData("Thief", "----", "vanishes", 5, -500, 0, -1, false, 0, 0)]
    [InlineData("Thief", "-KEK", "is thrown out", 5, 0, 0, 0, false, 0, 0)]
    [InlineData("Thief", "----", "loses the server", 5, 0, 0, 0, false, 0, 0)]
    [InlineData("Thief", "----", "vanishes before the server", 5, -500, 0, -1, false, 0, 0)]
    [InlineData("Thief", "----", "never plays", 1, 0, 0, 0, false, 0, 0)]
    // A sniper.
    [InlineData("Sniper", "KKKH", "stays", 2, 1480 - 500, 190, 6, true, 4, 1500)]
    [InlineData("Sniper", "KAKH", "leaves", 2, 1480 - 500, 190, 6, true, 4, 1500)]
    [InlineData("Sniper", "KKKH", "vanishes", 2, 1480 - 500, 190, 6, true, 4, 1500)]
    [InlineData("Sniper", "KHEK", "stays", 2, 1155 - 500, 150, 4, true, 3, 1500)]
    [InlineData("Sniper", "KEKE", "stays", 11, 700 - 500, 100, 2, true, 2, 1000)]
    [InlineData("Sniper", "EEHE", "stays", 11, 505 - 500, 70, 1, false, 1, 0)]
    [InlineData("Sniper", "EEEE", "stays", 11, 50 - 500, 20, 0, false, 0, 0)]
    [InlineData("Sniper", "KKK-", "leaves", 2, -500, 0, 0, false, 0, 0)]
    [InlineData("Sniper", "KKK-", "vanishes", 2, -500, 0, 0, false, 0, 0)]
    [InlineData("Sniper", "KKK-", "is thrown out", 2, 0, 0, 0, false, 0, 0)]
    public void WhatWasDecidedBeforeAPlayerWentCountsInFull(
        string role,
        string fates,
        string way,
        int bet,
        int cash,
        int xp,
        int stars,
        bool safe,
        int feats,
        int won
    )
    {
        // As a thief she takes the first seat, so the first letter of the fates is her own. As the
        // sniper she has none among the letters.
        int own = role == "Thief" ? 0 : 4;
        string match = Issue(own, bet);
        // The safe's goal is set to her role, so that what she does in this round gives points
        // towards it.
        test.Edit(ann, player => player["progressionSafe"]["goalType"] = (int)Enum.Parse<Constants.GoalType>(role));
        // Read after the fixture, whose level may bring experience of its own.
        long xpBefore = Read(player => player.Xp);
        ann.Command("check out gadgets", $"{match},\"role\":\"{role}\"");
        // A round of a minute is long enough to be paid, as the test of quick rounds below shows
        // with 60 seconds each.
        test.Now = test.Now.AddMinutes(1);

        // The note leaves open fates open. For "E---" it tells of one escape and three times None,
        // and if she then vanishes, this is all the server has to judge by.
        if (way != "never plays")
            ann.Command("note round", $"{match},{Report(own, fates, hasGone: false)}");
        // The final report closes every fate. For a thief's "E---" the three dashes become arrests
        // that are marked as unknown.
        if (way is "stays" or "leaves")
            ann.Command("resolve eor", $"{match},{Report(own, fates, hasGone: true)}");
        // The server ends the round here, not the player. With her fate still open this costs
        // nothing, not even the stake, while a thief who was already killed pays as usual.
        if (way == "is thrown out")
            test.Server.InMaintenance = true;
        if (way == "vanishes before the server")
        {
            // She is gone, and the ticks have passed, before the server stops. That is the
            // difference from "loses the server": here she pays the stake of 500 and a star, there
            // nothing.
            test.Server.Forget(ann.Peer);
            test.Tick(20);
        }
        // It is off for two nights.
        for (int night = 0; way.EndsWith("the server") && night < 2; night++)
            test.Restart(ann, () => test.Now = test.Now.AddHours(10));

        // Neither asking again nor the next match pays or charges anything more.
        ann.Command("close round");
        // Checked once after the first closing, and again after the repeated commands, so that a
        // double payment shows up as a difference.
        AssertWorth();
        ann.Command("close round");
        if (way is "stays" or "leaves")
            ann.Command("resolve eor", $"{match},{Report(own, fates, hasGone: true)}");
        ann.Send(ann.Frame("bmm", """{"role":2,"kuki":1,"name":"Ann","mask":"mask_1"}"""));
        AssertWorth();

        void AssertWorth()
        {
            // All values are compared at once, so a failure shows the whole outcome. The feats
            // stand twice, for the player's statistics and for the points of the safe. The win is
            // not in the cash: for "EKAE" the purse changes by 1500 - 500 and the mail brings
            // 1000.
            Assert.Equal(
                (cash, xp, stars, safe, feats, feats, won),
                (
                    Read(player => player.Cash) - Purse,
                    Read(player => player.Xp) - xpBefore,
                    Read(player => player.Customers) - Stars,
                    Read(player => SafeSlot.All(player).Count(slot => slot.Safe is not null)) == 1,
                    Read(player => player.Stat("thiefEscapes") + player.Stat("thievesContained")),
                    Read(player => player["progressionSafe"]["points"].AsLong()),
                    Read(player =>
                        player
                            .MessagesOf("tb")
                            .Where(letter => letter["text"].AsText() == "BET_WON_MESSAGE")
                            .Sum(letter => letter["items"]!["cash"].AsLong())
                    )
                )
            );
        }
    }

    /// <summary>A foreign client could tell of four headshots as soon as a round may be over.</summary>
    [Theory]
    [InlineData(16, 4)]
    [InlineData(60, 10)]
    public void NobodyWinsByTheMinute(int secondsEach, int paid)
    {
        // Ten rounds, each reported as won right after its time. At 16 seconds each only 4 of them
        // count, at 60 seconds all 10.
        for (int round = 0; round < 10; round++)
        {
            string match = Issue(own: 4, bet: 0);
            test.Now = test.Now.AddSeconds(secondsEach);
            ann.Command("resolve eor", $"{match},{Report(4, "HHHH", hasGone: true)}");
        }
        // Four thieves for each paid round: 16 for the quick ones, 40 for the others.
        Assert.Equal(4 * paid, Read(player => player.Stat("thievesContained")));
    }

    /// <summary>
    /// The record is at hand only inside the edit, so the value is carried out through a local.
    /// </summary>
    private long Read(Func<Record, long> value)
    {
        long read = 0;
        test.Edit(ann, player => read = value(player));
        return read;
    }

    /// <summary>
    /// Gives back the match id as a JSON member, ready to be put at the head of a command's
    /// arguments.
    /// </summary>
    private string Issue(int own, int bet)
    {
        // Only her own seat has a bet; the others carry 0.
        JsonArray seats =
        [
            .. roles.Select(
                (role, index) =>
                    new JsonObject
                    {
                        ["uid"] = Uid(index, own),
                        ["role"] = (int)role,
                        ["lvl"] = 3,
                        ["mony"] = 1500,
                        ["bet"] = index == own ? bet : 0,
                    }
            ),
        ];
        // The first match of a test ends in ":1", the next in ":2".
        string id = $"{ann.Uid}:{++matches}";
        // The breaks are counted in the same change that saves the match, so the number stored is
        // the one at its issue.
        test.Server.Change(records =>
            new IssuedMatch(id, IsSolo: false, seats, records.Now) { BreaksBefore = OpenRounds.CountBreaks(records) }.Save(
                records.Find(RecordKey.User(ann.Uid))!
            )
        );
        return $"\"matchId\":\"{id}\"";
    }

    /// <summary>
    /// The other seats get made-up ids, such as 2000003 for index 3.
    /// </summary>
    private string Uid(int index, int own) => index == own ? ann.Uid : $"200000{index}";

    /// <summary>As the client tells it.</summary>
    /// <param name="hasGone">He ends the round for himself, so nobody's fate stays open.</param>
    private string Report(int own, string fates, bool hasGone)
    {
        // A thief has left if her own fate is a dash, the sniper if any thief still ran. So "E---"
        // is no quitting for a thief, but "KKK-" is for the sniper.
        bool hasLeft = own == 0 ? fates[0] == '-' : fates.Contains('-');
        return $"\"players\":[{string.Join(',', roles.Select((_, index) => Seat(index)))}]";

        string Seat(int index)
        {
            // In a final report a dash becomes the outcome that is bad for the one who tells it: a
            // thief calls the rest arrested, the sniper calls them escaped. "KKK-" thus ends in
            // Escaped for the last thief. The sniper's own seat is always None.
            GamePlayerEndState fate =
                index == 4
                    ? GamePlayerEndState.None
                    : fates[index] switch
                    {
                        'E' => GamePlayerEndState.Escaped,
                        'K' => GamePlayerEndState.Killed,
                        'H' => GamePlayerEndState.Headshot,
                        'A' => GamePlayerEndState.Arrested,
                        _ when !hasGone => GamePlayerEndState.None,
                        _ => own == 0 ? GamePlayerEndState.Arrested : GamePlayerEndState.Escaped,
                    };
            // The guess is marked by isFateUnknown, which is 1 only for a dash in a final report.
            // The playing times run from 40 to 44, one for each seat.
            return $$"""
                {"publicId":"{{Uid(index, own)}}","endState":"{{fate}}","cashStolen":1500,"playTime":{{40
                    + index}},"gadgetsUsed":5,"decoysShotDown":1,
                "didQuit":{{(index == own && hasLeft ? 1 : 0)}},"isFateUnknown":{{(hasGone && index < 4 && fates[index] == '-' ? 1 : 0)}}}
                """;
        }
    }
}
