/*
 * Builds the JSON parameters that a storm sends with one command, and guesses better as replies
 * come in. Make fills each parameter known so far from a numbered source, often lays a sample over
 * the guesses and may spoil one value. Learn then reads the reply, takes in the parameter that a
 * refusal names and remembers the sources that got through. The two share lastSources, so Learn
 * must hear of a reply before Make runs again.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Heist;

namespace Server.Tests;

/// <summary>
/// Makes up the parameters of one command. It knows none at first: the server's refusals name them, and where a value was taken from
/// when the command last succeeded is where it looks most often.
/// </summary>
internal sealed class Guesswork(string command, Random dice, IReadOnlyList<StormPlayer> crowd)
{
    /// <summary>
    /// Integer and Text must both answer for 0 to 9; their last arms take whatever their other arms
    /// leave.
    /// </summary>
    private const int Sources = 10;

    /// <summary>
    /// Each entry is JSON text that Spoil parses, so a string needs its own escaped quotes.
    /// 4294967297 is 2^32 + 1, which would become 1 if it were cut to 32 bits.
    /// </summary>
    private static readonly string[] Nonsense =
    [
        "null",
        "-1",
        "-2147483648",
        "2147483647",
        "4294967297",
        "9223372036854775807",
        "1e300",
        "0.5",
        "true",
        "\"\"",
        "\"1\"",
        "\"-1:x::\"",
        "\"'; DROP TABLE records; --\"",
        $"\"{new string('é', 900)}\"",
        "[]",
        "[-1,9223372036854775807]",
        "[[null],{}]",
        "[\"\",\"\"]",
        "{}",
        "{\"a\":{}}",
    ];

    private static readonly string[] Words =
    [
        "Thief",
        "Sniper",
        "HeadShots",
        "EFFORT",
        "WW",
        "1:2:3",
        "thief_gadget_1",
        "sniper_gadget_2",
        "",
    ];

    private readonly OrderedDictionary<string, ParameterKind> kinds = [];
    private Dictionary<string, int> lastSources = [];
    private Dictionary<string, int> goodSources = [];

    public int Accepted { get; private set; }

    public JsonObject Make(StormPlayer player, bool hostile)
    {
        JsonObject parameters = [];
        lastSources = [];
        // One length, 1 to 3, serves all the arrays of a call, so that lists which belong together
        // match.
        int length = dice.Next(1, 4);
        foreach ((string name, ParameterKind kind) in kinds)
        {
            // A source that worked is kept three times in four; otherwise a new one is drawn, so
            // the search goes on even after a success.
            int source = lastSources[name] = goodSources.TryGetValue(name, out int good) && dice.Next(4) > 0 ? good : dice.Next(Sources);
            parameters[name] = kind switch
            {
                ParameterKind.Integer => Integer(player, source),
                ParameterKind.Text => Text(player, source),
                ParameterKind.Texts => new JsonArray([.. Enumerable.Range(0, length).Select(_ => (JsonNode)Text(player, source))]),
                _ => new JsonArray([.. Enumerable.Range(0, length).Select(_ => (JsonNode)Integer(player, source))]),
            };
        }
        if (dice.Next(4) > 0)
        {
            // A sample replaces a guess of the same name. The clone is needed because a JsonNode
            // can have only one parent, and the value still belongs to the sample.
            foreach ((string name, JsonNode? value) in Samples.For(command, player, dice.Pick(crowd)!, dice))
                parameters[name] = value?.DeepClone();
        }
        if (hostile && parameters.Count > 0)
            Spoil(parameters, parameters.GetAt(dice.Next(parameters.Count)).Key);
        return parameters;
    }

    public void Learn(JsonNode? result, bool accepted, bool hostile)
    {
        if (accepted)
            Accepted++;
        // Spoiled calls teach no sources. Make starts a new dictionary each time, so the one kept
        // here is not changed later.
        if (accepted && !hostile)
            goodSources = lastSources;
        if (!Enum.TryParse(result.Member("expected").AsText(), out ParameterKind kind))
            return;
        string name = result.Member("parameter").AsText();
        // A known parameter's kind only moves up in the order of the enum, and not on the word of
        // a spoiled call, whose refusal may be about the nonsense.
        if (!kinds.TryAdd(name, kind) && kind > kinds[name] && !hostile)
            kinds[name] = kind;
    }

    private void Spoil(JsonObject parameters, string name)
    {
        // One time in eight the parameter goes missing. Otherwise it gets a freshly parsed node;
        // "null" parses to a C# null, which is stored as a JSON null.
        if (dice.Next(8) == 0)
            parameters.Remove(name);
        else
            parameters[name] = JsonNode.Parse(dice.Pick(Nonsense)!);
    }

    private long Integer(StormPlayer player, int source) =>
        source switch
        {
            < 3 => dice.Next(2),
            < 6 => dice.Next(1, 5),
            6 => long.Parse(dice.Pick(crowd)!.Line.Uid, CultureInfo.InvariantCulture),
            7 => SectionNumber(dice.Pick(crowd)!),
            _ => SectionNumber(player),
        };

    private string Text(StormPlayer player, int source) =>
        source switch
        {
            0 => dice.Pick(Constants.Commodities.Keys),
            1 => dice.Pick(Constants.ProductBundles.Keys),
            2 => Held(player, "productId"),
            3 => Held(dice.Pick(crowd)!, "productId"),
            4 => Held(player, "offerID"),
            5 => dice.Pick(crowd)!.Line.Uid,
            6 => dice.Pick([.. crowd.Select(other => other.Clan), player.Line.Token, player.Line.Uid]),
            7 => dice.Pick(dice.Pick(crowd)!.Told.Values),
            8 => dice.Pick(Words),
            _ => $"Name{dice.Next(1000)}",
        } ?? "";

    private string? Held(StormPlayer owner, string key) =>
        dice.Pick(owner.Mirror.Values.Select(section => section[key]).OfType<JsonNode>())?.AsText();

    /// <summary>
    /// Reads the number after the first underscore of a random section name: "bg_12_a" gives 12,
    /// and a part that is no number gives 0. The owner's mirror must have at least one name with an
    /// underscore.
    /// </summary>
    private long SectionNumber(StormPlayer owner) =>
        long.TryParse(
            dice.Pick(owner.Mirror.Keys.Where(name => name.Contains('_')))!.Split('_')[1],
            CultureInfo.InvariantCulture,
            out long number
        )
            ? number
            : 0;
}
