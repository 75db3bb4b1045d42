namespace Server;

/// <summary>The reports that a round's gadgets were taken and brought back. Rounds against bots start no cooldown, so nothing changes.</summary>
internal static class GadgetLoans
{
    [Command("check out gadgets")]
    [Command("check in gadgets")]
    private static void Report(Call call) => call.Text("matchId");
}
