namespace Server;

/// <summary>What the help pages report.</summary>
internal static class HelpCommands
{
    [Command("on open faq")]
    private static void OpenFaq(Call call) => call.Player["profile"].Add("faqViews", 1);
}
