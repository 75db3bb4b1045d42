/*
 * Feeds the text of round replies to RoundResolution and checks what is kept of them. Read parses
 * the text and passes on the top-level members by name, as ProcessServerResponse expects them.
 */
using FE;
using Vq8;

namespace Heist.Tests;

public sealed class RoundResolutionTests
{
    /// <summary>
    /// A missing safe gives -1, which differs from safe 0. 2.0 is taken as 2, and the number 1 as
    /// true.
    /// </summary>
    [Theory]
    [InlineData("{}", -1, false)]
    [InlineData("""{"lootsafeid":0,"noRankLoss":true}""", 0, true)]
    [InlineData("""{"lootsafeid":2.0,"noRankLoss":1}""", 2, true)]
    [InlineData("""{"lootsafeid":-3,"noRankLoss":false}""", -3, false)]
    public void NumbersAndFlagsAreTakenInAnyForm(string reply, int safe, bool noRankLoss)
    {
        RoundResolution.ServerResponse response = Read(reply);

        Assert.Equal((safe, noRankLoss), (response.lootSafeID, response.noRankLoss));
    }

    [Fact]
    public void WhatMakesNoSenseIsLeftOut()
    {
        using var player = new SignedInPlayer();

        RoundResolution.ServerResponse response = Read(
            """
            {"thiefRewards":[7,{"playerId":5,"xp":1,"xpChange":2,"fastestThiefReward":{"nothing":4},"mostCashReward":{"t_fizz":4}}],
             "eliteRankings":[{"id":"a","score":0},{"score":3},{"id":"b","score":9}],"eliteUsers":[]}
            """
        );

        RoundResolution.ThiefReward reward = Assert.Single(response.thiefRewards);
        // The bare 7 is no reward and is skipped. A numeric player ID becomes empty text, and the
        // unknown prize "nothing" is dropped while t_fizz keeps its 4.
        Assert.Equal(
            ("", 2, 0, 4),
            (reward.playerId, reward.xpChange, reward.fastestThiefRewards.Count, reward.mostCashRewards.Values.Single())
        );
        // A score of 0 and an entry without an ID are both left out.
        Assert.Equal([new("b", 9)], response.eliteRanks!);
        Assert.Empty(response.eliteUsers!);
    }

    private static RoundResolution.ServerResponse Read(string json) =>
        RoundResolution.ProcessServerResponse(
            ParseNode.Members(Parse.Tree(json)[0].List!).ToDictionary(member => member.Name, member => member.Value)
        );
}
