/*
 * Reports what happens in the player's clan, one event for each action. The handlers build their
 * fields with InClan or Application, which extend the common payload from Here, add what is
 * special to the action and pass it to SendEvent. Creating a clan is the exception: it is reported
 * as a purchase through ReportInGameCommerce.
 */
namespace Heist;

// The player's life in a clan.
public sealed partial class MetaAnalytics
{
    public static void OnClanJoin(string? clanID, string? error) => SendEvent("clanJoin", InClan(clanID).With("error", Or(error, "NULL")));

    public static void OnApplyToJoinClan(string? clanID, string? leaderID) => SendEvent("clanApplyJoin", Application(clanID, leaderID));

    public static void OnClanAcceptJoinRequest(string? clanID, string? leaderID, string? userID) =>
        SendEvent("clanAcceptJoin", Application(clanID, leaderID).With("memberID", MemberNumber(userID)));

    public static void OnDeclineClanApplication(IEnumerable<ClanRequestMessage> declined)
    {
        PlayerProfile profile = PlayerProfile.instance;
        // Each declined request gets its own event, and an empty list sends none. Clan and leader
        // come from the player's own profile, the applicant from the request.
        foreach (ClanRequestMessage request in declined)
        {
            SendEvent(
                "clanDeclineJoin",
                Application(profile.clanID, profile.clanLeader).With("memberID", MemberNumber(request.requestPlayerID))
            );
        }
    }

    public static void OnSetClanLeader(string? clanID, string? newLeaderUID) =>
        SendEvent("clanNewLeader", InClan(clanID).With("leaderID", newLeaderUID));

    public static void OnLeaveClan(string? clanID) => SendEvent("clanLeave", InClan(clanID));

    public static void OnKickClanMember(string? clanID, int memberID) => SendEvent("clanKick", InClan(clanID).With("memberID", memberID));

    public static void OnPromoteClanMember(string? clanID, int memberID) =>
        SendEvent("clanPromote", InClan(clanID).With("memberID", memberID));

    public static void OnDemoteClanMember(string? clanID, int memberID) =>
        SendEvent("clanDemote", InClan(clanID).With("memberID", memberID));

    public static void OnDisbandClan(string? clanID) => SendEvent("clanDisband", InClan(clanID));

    /// <summary>
    /// Creating and joining share the event "clanPartyJoin"; only its "partyCreator" field tells
    /// them apart.
    /// </summary>
    public static void OnCreateClanParty(string? clanID, string? partyID) => OnCreateOrJoinClanParty(clanID, partyID, true);

    public static void OnJoinClanParty(string? clanID, string? partyID) => OnCreateOrJoinClanParty(clanID, partyID, false);

    public static void OnCreateClan(string? clanID)
    {
        // Any payment model other than Gold is reported as cash.
        string currency = Constants.GameGlobals.clanCreateCurrency == Constants.PaymentModel.Gold ? "gold" : "cash";
        AnalyticsProduct spent = new AnalyticsProduct().AddVirtualCurrency(currency, Constants.GameGlobals.clanCreateCost);
        // The clan itself is entered as the one item received, so that the purchase has goods to
        // set against its cost.
        ReportInGameCommerce(true, "clan", "buy clan", spent, new AnalyticsProduct().AddItem("clan", "Clan", 1));
    }

    private static void OnCreateOrJoinClanParty(string? clanID, string? partyID, bool creator) =>
        SendEvent("clanPartyJoin", InClan(clanID).With("partyID", partyID).With("partyCreator", creator));

    private static AnalyticsPayload InClan(string? clanID) => Here().With("clanID", NormaliseClanID(clanID));

    /// <summary>
    /// Sends the clan id as it was given, while InClan puts it through NormaliseClanID first.
    /// </summary>
    private static AnalyticsPayload Application(string? clanID, string? leaderID) =>
        Here().With("clanID", clanID).With("leaderID", leaderID);

    /// <summary>
    /// Null, empty, non-numeric or out-of-range text gives 0, so the event still goes out: "123"
    /// becomes 123, "12a" becomes 0.
    /// </summary>
    private static long MemberNumber(string? id) => long.TryParse(id, out long number) ? number : 0;
}
