namespace Heist;

// The player's answers to the game's questions, challenges met, and sponsors' goals.
public sealed partial class MetaAnalytics
{
    private static readonly string[] ChallengeLists = ["newChallenges", "stndChallenges", "specChallenges"];

    public static void OnUserReviewRequested(bool agreed, int requests) =>
        SendEvent("reviewPrompt", Fields("uiOK", agreed).With("amount", requests));

    public static void OnUserBlackMarketPrompt(bool agreed) => SendEvent("blackmarketPrompt", Fields("uiOK", agreed));

    public static void OnClanJoinPrompt(bool clickGo) => SendEvent("clanJoinPrompt", Fields("uiOK", clickGo));

    public static void OnTermsOfService(string action) => SendEvent("tosPrompt", Fields("UIAction", action));

    public static void OnAcceptTermsOfService() => OnTermsOfService("ok");

    public static void OnReadTermsOfService() => OnTermsOfService("read");

    public static void GDPROptOut() => SendEvent("gdpr", Fields("optOut", GDPRHelper.OptedOut));

    public static void GDPRTermsVersion() => SendEvent("gdpr", Fields("termsVersion", GDPRHelper.AcceptedTermsVersion));

    public static void OnRedeemPromoCode(string code, string? error) =>
        SendEvent("promoCodeRedeem", Fields("promoCode", code).With("error", Or(error, NONE)));

    public static void ResolveChallenges(Dictionary<string, ParseNode>? reply)
    {
        foreach (string name in ChallengeLists)
            OnNotifiedChallenges(reply?.GetValueOrDefault(name).List);
    }

    public static void OnNotifiedChallenges(List<ParseNode>? challenges) => HandlePlayerGoalsMet("challenge", challenges);

    public static void OnNotifiedAchievements(List<ParseNode>? achievements) => HandlePlayerGoalsMet("ACHIEVEMENT", achievements);

    public static void HandlePlayerGoalsMet(string eventName, List<ParseNode>? goals)
    {
        if (goals is [var first, ..])
            SendEvent(eventName, Fields("amount", 1).With("keys", first.Text));
    }

    public static void ReportVantorGoalEvent(string eventName, AnalyticsPayload payload) =>
        SendEvent(eventName, payload.With(AddCommonVantorPayload));

    public static void ReportVantorGoalStart() => ReportVantorGoalEvent("vantorStartGoal", []);

    public static void ReportVantorShowGoalPopup() => ReportVantorGoalEvent("vantorShowGoalPopup", []);
}
