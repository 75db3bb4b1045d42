namespace Server;

/// <summary>What the help pages and the tutorial report.</summary>
internal static class HelpCommands
{
    /// <summary>The gates are the bits of a signed 32-bit number.</summary>
    private const int LastGate = 30;

    [Command("on open faq")]
    private static void OpenFaq(Call call) => call.Player["profile"].Add("faqViews", 1);

    [Command("clear tutorial gate")]
    private static void ClearGate(Call call) => call.Player.ClearGates(1L << (int)call.Int("id", 0, LastGate));
}
