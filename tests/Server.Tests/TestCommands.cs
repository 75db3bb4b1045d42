/*
 * Adds commands for tests to call, which a TestServer is given by passing this assembly in
 * MoreCommands. Between them they cover success, refusal, a crash, and work on a player, a clan or
 * no record.
 */
namespace Server.Tests;

/// <summary>Commands of every shape that the game's own can have.</summary>
internal static class TestCommands
{
    public static readonly RecordKey Clan = new(Models.Clan, "6000001");

    [Command("spend")]
    private static void Spend(Call call)
    {
        call.Player["profile"].Add("gold", -call.Int("price", least: 0));
        call.Result["left"] = call.Player["profile"]["gold"];
        // Thrown after the gold and the result have changed, so a test can look for traces of a
        // refused call.
        if (call.Result["left"].AsLong() < 0)
            throw new Refusal("ERR_FUNDS", call.Parameters["softly"].AsBool() ? "errCode" : null);
    }

    [Command("stumble")]
    private static void Stumble(Call call)
    {
        // Changes the record before it throws, for the same reason as in Spend.
        call.Player["profile"]["gold"] = 0;
        throw new InvalidOperationException("stumbled");
    }

    [Command("name")]
    private static void Name(Call call) => call.Player["profile"]["nick"] = call.Text("nick");

    [Command("donate", Models.Clan)]
    private static void Donate(Call call)
    {
        call.Player["profile"].Add("gold", -1);
        call.Record["profile"].Add("gold", 1);
    }

    /// <summary>
    /// The clone is needed because the node still belongs to the parameters.
    /// </summary>
    [Command("echo", model: null)]
    private static void Echo(Call call) => call.Result["said"] = call.Parameters["say"]?.DeepClone();
}
