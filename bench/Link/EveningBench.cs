using System.Diagnostics;
using System.Net.WebSockets;
using System.Text.Json.Nodes;
using Server.Tests;

namespace Bench;

/// <summary>
/// Fifty busy and lucky players, five behind each router, and all of them come in the same second: does anybody meet one of the limits that
/// the server program sets to a stranger? Whoever is refused or cut off ends it with an error.
/// </summary>
internal static class EveningBench
{
    private const int Routers = 10;
    private const int Friends = 5;
    private const int Rounds = 3;
    private const int Purchases = 10;
    private const int Pages = 40;

    /// <summary>From one match to the next, for who always wins at once and lingers nowhere.</summary>
    private static readonly TimeSpan QuickestRound = TimeSpan.FromSeconds(50);

    [Bench("evening")]
    private static void Run()
    {
        using var folder = new ScratchFolder("evening");
        string fixture = Path.Combine(folder.Path, "player.json");
        File.WriteAllText(fixture, """{"tutorial": 1, "level": 10, "customers": 150, "inSeason": true}""");
        (Process server, Uri address) = ServerProgram.Start(folder.Path, "--player", fixture, "--queue", "0");
        try
        {
            int[] paid = Task.WhenAll(Enumerable.Range(0, Routers * Friends).Select(n => Play(address, $"203.0.113.{n / Friends}"))).Result;
            Console.WriteLine($"{paid.Length} players, {paid.Sum()} of {Rounds * paid.Length} rounds paid; nobody was refused or cut off");
        }
        finally
        {
            ServerProgram.Kill(server);
        }
    }

    /// <summary>Gives the number of rounds that were paid.</summary>
    private static async Task<int> Play(Uri address, string router)
    {
        await using RawLine line = await RawLine.SignUp(address, router);
        using ClientWebSocket room = await RawPeer.EnterRoom(address, line.Secret, "none", router);
        using var web = new HttpClient { BaseAddress = new UriBuilder(address) { Scheme = "http" }.Uri };
        web.DefaultRequestHeaders.Add("X-Forwarded-For", router);
        for (int i = 0; i < Pages; i++)
            await web.GetStringAsync("/terms");

        int paid = 0;
        for (int round = 0; round < Rounds; round++)
        {
            JsonArray seats = (await line.Ask("mm", """{"name":"","mask":"","avtr":"","role":1,"kuki":0}"""))["res"]!.AsArray();
            var played = Task.Delay(QuickestRound);
            for (int i = 0; i < Purchases; i++)
            {
                await Command("list ranking table", """ "mode":"Top","tableName":"HeadShots","maxResults":100,"getRelatedClans":true """);
                JsonNode purchase = await Command("vq8 iap begin", """ "sku":"gold_pinch" """);
                string receipt = $""" "evid":"{purchase["evid"]}","sku":"gold_pinch","receipt":"r","price":1,"currency":"GBP" """;
                await Command("vq8 iap finish", receipt);
            }
            await played;
            string report = string.Join(',', seats.Select(seat => $$"""{"publicId":"{{seat!["uid"]}}","endState":"Headshot"}"""));
            string match = $"{seats[0]!["uid"]}:{seats[0]!["ts"]}";
            paid += (long)(await Command("resolve eor", $""" "matchId":"{match}","players":[{report}] """))["personalCash"]! > 0 ? 1 : 0;
        }
        return paid;

        async Task<JsonNode> Command(string id, string parameters) =>
            (await line.Ask(id, $$"""{ {{line.Address}},"_custom":{ {{parameters}} } }"""))["_custom"]!;
    }
}
