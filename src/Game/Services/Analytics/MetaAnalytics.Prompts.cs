/*
 * Sends small events for answers to prompts, for terms and privacy choices, for promo codes and
 * house adverts, and for goals reached. Most methods build one payload and send it at once.
 * Challenge lists from a reply go through OnNotifiedChallenges to HandlePlayerGoalsMet, which
 * achievements share. Sponsors' goal events go through ReportVantorGoalEvent, which adds the
 * common campaign fields before sending.
 */
using CorvaneVantorSDK;

namespace Heist;

// The player's answers to the game's questions, challenges met, and sponsors' goals.
public sealed partial class MetaAnalytics
{
    /// <summary>
    /// The keys under which a reply holds its challenge lists; ResolveChallenges visits them in
    /// this order.
    /// </summary>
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

    /// <summary>
    /// Sends one event per advert, with its place in the sequence counted from 0.
    /// </summary>
    public static void OnSetPopInAds(IEnumerable<HouseAdDefinition> ads)
    {
        foreach ((int index, HouseAdDefinition ad) in ads.Index())
        {
            AnalyticsPayload payload = Fields("hadID", $"had_{ad.id}").With("hadRole", ad.role.ToString()).With("hadIndex", index);
            // The product is the last part of the screen path, so "shop/offers/abc" gives "abc".
            // An advert without a screen action gives UNKNOWN.
            payload.Add("productID", ad.actions.GetValueOrDefault("screen")?.Split('/')[^1] ?? UNKNOWN);
            // Negative times are raised to 0, so they are reported as the Unix epoch, as is the
            // end time below.
            payload.Add("beginTime", FromUnixTime(Math.Max(0, ad.activeFrom)));
            payload.Add("endTime", FromUnixTime(Math.Max(0, ad.activeTo)));
            SendEvent("setPopInAd", payload);
        }
    }

    public static void ResolveChallenges(Dictionary<string, ParseNode>? reply)
    {
        // Each list is handled by itself, so one reply can cause up to three events. A null reply
        // passes null each time, which sends nothing.
        foreach (string name in ChallengeLists)
            OnNotifiedChallenges(reply?.GetValueOrDefault(name).List);
    }

    public static void OnNotifiedChallenges(List<ParseNode>? challenges) => HandlePlayerGoalsMet("challenge", challenges);

    public static void OnNotifiedAchievements(List<ParseNode>? achievements) => HandlePlayerGoalsMet("ACHIEVEMENT", achievements);

    public static void HandlePlayerGoalsMet(string eventName, List<ParseNode>? goals)
    {
        // One event is sent however many goals are given: a list of three yields amount 1 and the
        // first goal's text. A null or empty list does not match the pattern and is skipped.
        if (goals is [var first, ..])
            SendEvent(eventName, Fields("amount", 1).With("keys", first.Text));
    }

    /// <summary>
    /// Writes the common fields into the caller's payload, so pass one made for this event and not
    /// shared with another.
    /// </summary>
    public static void ReportVantorGoalEvent(string eventName, AnalyticsPayload payload) =>
        SendEvent(eventName, payload.With(AddCommonVantorPayload));

    public static void ReportVantorGoalStart() => ReportVantorGoalEvent("vantorStartGoal", []);

    public static void ReportVantorShowGoalPopup() => ReportVantorGoalEvent("vantorShowGoalPopup", []);

    public static void ReportVantorClaimReward(VantorCampaign? campaign) =>
        ReportVantorGoalEvent("vantorClaimReward", DescribeCampaign(campaign));

    /// <param name="alternative">Gold was given in place of the prize.</param>
    public static void ReportVantorRewardClaimed(VantorCampaignReward? reward, bool alternative) =>
        ReportVantorGoalEvent("vantorRewardClaimed", DescribeCampaign(reward?.campaign).With("vantorAlternativeReward", alternative));

    /// <summary>
    /// A missing campaign is sent as an empty ID, so the claim is still reported.
    /// </summary>
    private static AnalyticsPayload DescribeCampaign(VantorCampaign? campaign) => Fields("vantorCampaignId", campaign?.id ?? "");
}
