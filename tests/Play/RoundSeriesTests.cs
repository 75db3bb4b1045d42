/*
 * Plays series of watched court rounds and reads one JSON object from each line of output. Two
 * series whose seeds overlap must agree where they overlap.
 */
using System.Text.Json.Nodes;

namespace Play;

public sealed class RoundSeriesTests
{
    [Fact]
    public void ASeriesOfRoundsIsFreeOfErrorsAndEachSeedGivesItsRoundWhateverCameBefore()
    {
        List<JsonObject> first = Play(seed: 1, count: 4);
        List<JsonObject> second = Play(seed: 2, count: 3);

        Assert.Equal(4, first.Count);
        Assert.All(first, round => Assert.Equal(0, (int)round["errors"]!));
        Assert.Equal(4, first.Select(round => (double)round["seconds"]!).Distinct().Count());
        // Rounds take successive seeds, 1 to 4 here and 2 to 4 there, so the first series without
        // its head must equal the second.
        Assert.Equal(first.Skip(1).Select(round => round.ToJsonString()), second.Select(round => round.ToJsonString()));
    }

    private static List<JsonObject> Play(int seed, int count)
    {
        var run = HeistRun.Of("--headless", "--round", "court", "--role", "watch", "--rounds", $"{count}", "--seed", $"{seed}");
        Assert.True(run.Code == 0, run.Errors);
        List<JsonObject> rounds =
        [
            .. run.Output.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => JsonNode.Parse(line)!.AsObject()),
        ];
        // Whole JSON texts are compared later, so these two measurements have to go. Remove also
        // proves that they were there.
        Assert.All(rounds, round => Assert.True(round.Remove("realSeconds") && round.Remove("kbPerFrame")));
        return rounds;
    }
}
