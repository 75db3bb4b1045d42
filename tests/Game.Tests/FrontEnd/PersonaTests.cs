/*
 * Sends personas through matchmaking to the server and back, reads a damaged one, and seats others
 * in the van. Each test signs in a fresh player. Ask posts a persona and runs the stage until the
 * callback has delivered a valid match, while Written turns a persona into its JSON text so that
 * two can be compared whole. The seating tests need no server answer: they feed Person's results
 * to a SeatingPlan and record its events as text.
 */
using System.Text.Json.Nodes;
using FE;
using Server;
using Vq8;
using Record = Server.Record;

namespace Heist.Tests;

public sealed class PersonaTests : IDisposable
{
    private readonly SignedInPlayer player = new();

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData(GameRole.Thief)]
    [InlineData(GameRole.Sniper)]
    public void ThePlayerComesBackFromTheServerAsHeWentButBoostedOnce(GameRole role)
    {
        // The quotes and the ë must survive escaping both ways, and seventeen mods are enough for
        // the index to pass 15.
        MatchPersona sent = MatchPersona.GetLocalPersona(role, MatchPersona.NO_SEAT) with
        {
            name = "Zoë \"Z\"",
            cookie = 77,
            health = 100,
            boostOneType = "HealthIncrease",
            boostOneValue = 10,
            gearMods = [.. Enumerable.Range(0, 17).Select(i => $"mod {i}")],
        };
        MatchResponse match = Ask(sent);

        MatchPersona back = match.personas.Single(seat => !seat.ai);
        // 100 plus the boost of 10 gives 110, and a second application would go beyond it. Health
        // is then set back to 100, so that the comparison of the whole text covers every other
        // written member.
        Assert.Equal(110, back.health);
        Assert.Equal(Written(sent), Written(back with { health = 100 }));
        // The index in a mod's key is hexadecimal: 15 is written as F and 16 as 10.
        Assert.Contains("\"midF\":\"mod 15\",\"mid10\":\"mod 16\"", Written(sent));
        Assert.Equal($"{sent.publicID}:{back.timeStamp}", match.matchID);
    }

    [Fact]
    public void EveryLineUpHasItsOwnIdOneSniperAndNoMaskNameOrPlaceTwice()
    {
        HashSet<string> ids = [];
        for (int i = 0; i < 30; i++)
        {
            // The roles alternate, so the one sniper of the line-up is the player in half of the
            // rounds and a bot in the others.
            MatchResponse match = Ask(MatchPersona.GetLocalPersona(i % 2 == 0 ? GameRole.Thief : GameRole.Sniper, MatchPersona.NO_SEAT));
            Assert.True(ids.Add(match.matchID));
            Assert.True(Assert.Single(match.personas, seat => seat.role == GameRole.Sniper).rifleDamage > 0);
            Assert.Equal([0, 1, 2, 3, 4], match.personas.Select(seat => seat.index).Order());
            Assert.Distinct(match.personas.Select(seat => seat.maskID));
            Assert.Distinct(match.personas.Select(seat => seat.name));
            Assert.Equal(4, match.personas.Count(seat => seat is { botDef: not null, health: > 0, stamina: > 0 }));
        }
    }

    [Fact]
    public void AtTheTopOneMeetsManyPeopleAsTheLeaguesKnowThem()
    {
        player.ReachLevel(Constants.PlayerLevels.Count - 1);
        player.Edit(record => record.SetCustomers(Constants.PlayerRanks[^1].customers));
        // Twelve line-ups of four bots give at most 48 seats. At least 16 different people must
        // remain once repeated IDs are dropped.
        MatchPersona[] met =
        [
            .. Enumerable
                .Range(0, 12)
                .SelectMany(_ => Ask(MatchPersona.GetLocalPersona(GameRole.Thief, MatchPersona.NO_SEAT)).personas)
                .Where(seat => seat.ai)
                .DistinctBy(seat => seat.publicID),
        ];

        Assert.InRange(met.Length, 16, int.MaxValue);
        Assert.All(met, seat => Assert.InRange(seat.level, 30, int.MaxValue));
        // A bot's seat must agree with the stored record of the same ID, so the name, mask, level
        // and rank shown in the van match those in the server's records.
        player.Server.Change(records => Assert.All(met, seat =>
            {
                Record known = records.Find(RecordKey.User(seat.publicID))!;
                Assert.Equal((known.Nick, known.WornMask, known.Level, known.RankIndex), (seat.name, seat.maskID, seat.level, seat.rank));
            }));
    }

    [Fact]
    public void AnotherPlayersBadDataCostsOnlyTheBadMembers()
    {
        var member = new MatchPersona();
        // Values that cannot be read fall back without an error: "high" gives level 0, "NaN" gives
        // a leak rate of 0 and "nobody" leaves the seat human. The two values of 3e38 would add up
        // to more than a float can hold, and JSON has no way to write infinity.
        member.Read(
            new Dictionary<string, string>
            {
                ["lvl"] = "high",
                ["leak"] = "NaN",
                ["gdl7"] = "1",
                ["gxx0"] = "1",
                ["gdl1x"] = "3",
                ["xtr0"] = "2",
                ["aiDef"] = "nobody",
                ["heal"] = "90",
                ["adln"] = "3e38",
                ["bst1t"] = "AdrenalineIncrease",
                ["bst1v"] = "3e38",
            }
        );

        Assert.Equal((0, 0f, 3, 90, false), (member.level, member.moneyLeakRate, member.gadgetInfo[1].level, member.health, member.ai));
        Assert.DoesNotContain("xtr", Written(member));
        // He stands in everybody's report of the round, and what the server cannot read is paid to nobody.
        Assert.Equal(90, JsonNode.Parse($"{{{Written(member)}}}")!["heal"]!.GetValue<int>());
        // Only these two keys are reported, in the order in which they were read; xtr0 is dropped
        // silently.
        Assert.Collection(player.Stage.TakeErrors(), error => Assert.Contains("gdl7", error), error => Assert.Contains("gxx0", error));
    }

    /// <summary>
    /// Thieves fill the seats in the order 0, 1, 3, 2. Unless the player snipes, seat 1 is kept for
    /// him, so the others get 0, 3 and 2 whenever he arrives. A sniper is announced with seat -1.
    /// </summary>
    [Theory]
    [InlineData(false, "you=1 a=0 b=3 sniper=-1 c=2")]
    [InlineData(true, "a=0 b=1 c=3 d=2")]
    public void ThievesTakeTheVansSeatsInAFixedOrder(bool snipes, string expected)
    {
        var plan = new SeatingPlan();
        List<string> seated = [];
        plan.OnPersonaAdded += (persona, seat) => seated.Add($"{persona.name}={seat}");
        plan.ClearSeating(snipes);
        // The expected text also sets the order of arrival, because the names are cut out of it.
        foreach (string name in expected.Split(' ').Select(entry => entry.Split('=')[0]))
            plan.OnMatchPersonaAdded(Person(name));

        plan.OnMatchPersonaAdded(Person("one too many"));
        Assert.Equal(expected, string.Join(' ', seated));
        Assert.Equal(2, player.Stage.TakeErrors().Length);
    }

    [Fact]
    public void APartyMemberWhoIsNotInTheLineUpLeavesHisSeatToAnother()
    {
        var plan = new SeatingPlan();
        List<string> news = [];
        plan.OnPersonaAdded += (persona, seat) => news.Add($"+{persona.name}{seat}");
        plan.OnPersonaUpdated += (persona, seat) => news.Add($"={persona.name}{seat}");
        plan.OnPersonaRemoved += seat => news.Add($"-{seat}");
        plan.ClearSeating(localSniper: false);
        plan.OnJoinParty(Person("a"));
        plan.OnJoinParty(Person("b"));

        // a and b hold seats 0 and 3 from the party. The line-up lacks a, so seat 0 is vacated, b
        // is updated where he sits, and c takes the seat that a left.
        plan.FinaliseSeating([Person("b"), Person("c")]);
        plan.OnMatchPersonaAdded(Person("b"));
        plan.OnMatchPersonaAdded(Person("c"));
        Assert.Equal("+a0 +b3 -0 =b3 +c0", string.Join(' ', news));
    }

    private static string Written(MatchPersona persona)
    {
        var json = new Json();
        persona.Write(json);
        return json.ToString();
    }

    /// <summary>
    /// Only "you" gets the signed-in player's ID, which is how the plan can tell him from the rest;
    /// the others use their name as ID.
    /// </summary>
    private MatchPersona Person(string name) =>
        new()
        {
            name = name,
            publicID = name == "you" ? player.Profile.publicID : name,
            role = name == "sniper" ? GameRole.Sniper : GameRole.Thief,
        };

    private MatchResponse Ask(MatchPersona persona)
    {
        MatchResponse match = default;
        Matchmaking.CreateBotMatch(persona, (_, answer) => match = answer);
        player.Stage.RunUntil(() => match.valid);
        return match;
    }
}
