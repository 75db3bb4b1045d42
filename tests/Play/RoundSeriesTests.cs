using System.Text.Json.Nodes;

namespace Play;

public sealed class RoundSeriesTests
{
    [Fact]
    public void A_series_of_rounds_is_free_of_errors_and_the_same_every_time()
    {
        List<JsonObject> first = Play(), second = Play();

        Assert.Equal(4, first.Count);
        Assert.All(first, round => Assert.Equal(0, (int)round["errors"]!));
        Assert.Equal(4, first.Select(round => (double)round["seconds"]!).Distinct().Count());
        Assert.Equal(first.Select(round => round.ToJsonString()), second.Select(round => round.ToJsonString()));
    }

    private static List<JsonObject> Play()
    {
        HeistRun run = HeistRun.Of("--headless", "--round", "court", "--role", "watch", "--rounds", "4", "--seed", "1");
        Assert.True(run.Code == 0, run.Errors);
        List<JsonObject> rounds = [.. run.Output.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => JsonNode.Parse(line)!.AsObject())];
        Assert.All(rounds, round => Assert.True(round.Remove("realSeconds") && round.Remove("kbPerFrame")));
        return rounds;
    }
}
