/*
 * Checks how raw ranking replies become rows, users and clans, and how reward tiers, the season's
 * clock and elite places are worked out. The layout tests go through Page, which parses JSON text
 * and hands its top-level members to a RankingPage by name, so that malformed replies can be tried
 * without a server sending them. The remaining tests call static functions with their own values.
 */
using FE;
using Vq8;

namespace Heist.Tests;

/// <summary>What the rankings make of replies and numbers that our own server does not happen to send.</summary>
public sealed class RankingTests : IDisposable
{
    private readonly SignedInPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void RowsAreNumberedFromTheOffsetAndJoinedWithTheirLatestNamedRecord()
    {
        RankingPage page = Page(
            """
            {"offset":20,
             "rankings":[{"score":9,"id":"42"},7,{"id":"fake Bob","score":8},{"id":"43","score":7},{"id":"44"}],
             "users":[{"uid":"42","profile":{"nick":"Old"}},{"uid":"43","profile":{"nick":""}},{"uid":"44","clan":{"id":"5"}},
                      {"uid":"42","profile":{"nick":"New","customers":0,"seasonElite":2,"vipLevel":2,"title":""}}]}
            """
        );

        // The bare 7 is skipped without using up a place, so the four rows run from 21 to 24. A
        // missing score counts as 0.
        Assert.Equal([new("42", 9, 21), new("fake Bob", 8, 22), new("43", 7, 23), new("44", 0, 24)], page.Rows);
        // The later entry for 42 wins. An empty nick, an entry without a profile and an ID that is
        // not among the users all give no user.
        Assert.Equal(["New", null, null, null], page.Rows.Select(row => page.UserOf(row)?.Nickname));
        PlayerPublicProfile user = page.UserOf(page.Rows[0])!.Value;
        Assert.Equal((-1, 0, -1L, false, true, ""), (user.Level, user.Rank, user.MaskID, user.IsElite, user.VIP, user.Title));
    }

    [Fact]
    public void TheTwoLayoutsOfAClanAreReadWithWhateverIsWrongInThem()
    {
        RankingPage page = Page(
            """
            {"users":[{"uid":"7"},{"uid":8,"profile":{"name":"No id"}}],
             "clanList":[{"clanID":"7","numMembers":"1x","profile":{"any":{"name":"Larks","private":"1","badge1":"4","badge2":5}}},{"profile":3}]}
            """
        );

        // Only one of the two users is taken as a clan, and its missing badge is read as three
        // zeros.
        Assert.Equal([0, 0, 0], Assert.Single(page.RankedClans()).Value.badgeInfo);
        CachedClan[] listed = [.. page.RelatedClans];
        // "1x" is no number and gives 0, while the text "1" counts as true. The entry whose
        // profile is 3 stays in the list with an empty ID.
        Assert.Equal(("Larks", 0, true, ""), (listed[0].name, listed[0].numMembers, listed[0].isPrivate, listed[1].clanID));
        Assert.Equal([0, 4, 5], listed[0].badge);
    }

    /// <summary>
    /// A tier starts one place after the prior one: 3 and 10 give "4-10", and 10 and 11 give just
    /// "11". The last tier is open-ended, and without a prior tier only the rank itself is shown.
    /// </summary>
    [Theory]
    [InlineData(3, 10, true, "4-10")]
    [InlineData(10, 11, true, "11")]
    [InlineData(25, 100, false, "26+")]
    [InlineData(null, 5, true, "5")]
    public void ATierNamesThePlacesThatItPays(int? prior, int rank, bool hasNext, string text) =>
        Assert.Equal(text, RankSeasonReward.RangeText(prior, rank, hasNext));

    /// <summary>
    /// 30 hours are shown as one day and six hours, but exactly 24 still as hours. At 73 hours the
    /// date of the end is shown instead, and a past end gives bare zeros.
    /// </summary>
    [Theory]
    [InlineData(30, "Season ends: 01:06:00:00")]
    [InlineData(-1, "00:00:00")]
    [InlineData(24, "Season ends: 24:00:00")]
    [InlineData(73, "Season ends: 1/18/2027")]
    public void TheSeasonsClockBecomesADateWhenThereIsLongToGo(int hours, string text)
    {
        var now = new DateTime(2027, 1, 15, 12, 0, 0, DateTimeKind.Utc);
        Assert.Equal(text, SeasonLeaderboards.FormatSeasonEnd(now.AddHours(hours), now));
    }

    [Theory]
    [InlineData("c", 43)]
    [InlineData("d", RankingScreen.NOT_IN_TABLE)]
    public void ThePlaceAmongTheEliteCountsFromTheSlicesOffset(string id, int place)
    {
        var round = new RoundResolution.RoundData { eliteTableOffset = 40, eliteRanks = [new("a", 3), new("b", 2), new("c", 1)] };
        // c is third in a slice that starts after 40 places, hence 43.
        Assert.Equal(place, RankSeasonEOR.ElitePlaceIn(round, id));
    }

    private static RankingPage Page(string json)
    {
        var nodes = new Stack<ParseNode>();
        Parse.Text(json, (byte[] text, ref ParsePos end) => Parse.Term(nodes, text, ref end));
        return new RankingPage(ParseNode.Members(nodes.Pop().List!).ToDictionary(member => member.Name, member => member.Value));
    }
}
