namespace Server;

/// <summary>What the help pages, the tutorial and the request for a review report.</summary>
internal static class HelpCommands
{
    /// <summary>The gates are the bits of a signed 32-bit number.</summary>
    private const int LastGate = 30;

    [Command("on open faq")]
    private static void OpenFaq(Call call) => call.Player["profile"].Add("faqViews", 1);

    [Command("clear tutorial gate")]
    private static void ClearGate(Call call)
    {
        Section tutorials = call.Player["tutorials"];
        tutorials["clearedB"] = tutorials["clearedB"].AsLong() | 1L << (int)call.Int("id", 0, LastGate);
    }

    [Command("requested review")]
    private static void NoteReview(Call call)
    {
        call.Int("agreed", 0, 1);
        call.Player["reviews"].Add("requests", 1);
    }

    [Command("dev clear review")]
    private static void ClearReview(Call call) => call.Player["reviews"]["requests"] = 0;
}
