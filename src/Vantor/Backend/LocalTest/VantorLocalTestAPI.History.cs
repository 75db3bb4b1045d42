/*
 * Keeps the campaigns each user has claimed and answers the calls that read or change them.
 * Entries arrive through Claim. An in-game reward then passes two marks in its entry: the first
 * notification about it sets the time of confirmation, and ClaimInGameRewards sets the time of the
 * claim, after which no more notifications are made for it. Calls name their requirements to
 * Simulate and leave the work to a delegate given to Then.
 */
using static CorvaneVantorSDK.VantorConnectInternal;

namespace CorvaneVantorSDK;

public sealed partial class VantorLocalTestAPI
{
    /// <summary>Oldest first. Notifications are made from it, and the steps of an in-game reward are marked in its entries.</summary>
    private readonly Dictionary<string, List<VantorCampaignHistory>> _campaignHistoryByUserId = [];

    public async Task<VantorAPIResponse<List<VantorCampaignHistory>>> RequestCampaignHistory(string? userId)
    {
        // The dictionary lookup throws on a null id, so this check must not run before HasUserId
        // has passed.
        var hasHistory = new Requirement(
            () => HistoryOf(userId!).Count > 0,
            VantorConnectResponseCode.IUserDoesNotExist,
            "User doesn't exist (hasn't claimed a reward yet)."
        );
        VantorLocalTestAPIResponse answer = await Simulate(
            Describe(nameof(RequestCampaignHistory), userId),
            VantorAPIRequestType.Single,
            HasUserId(userId),
            hasHistory
        );
        // This is the stored list and no copy: a caller who keeps it sees later claims appear in
        // it and ClearRewards empty it.
        return answer.Then(() => HistoryOf(userId!));
    }

    public async Task<VantorAPIResponse<bool>> ClearRewards(string? userId)
    {
        VantorLocalTestAPIResponse answer = await Simulate(
            Describe(nameof(ClearRewards), userId),
            VantorAPIRequestType.Single,
            HasUserId(userId)
        );
        return answer.Then(() =>
        {
            // Empties the stored list in place and leaves its key. For a user without history this
            // clears only a temporary list.
            HistoryOf(userId!).Clear();
            return true;
        });
    }

    public async Task<VantorAPIResponse<bool>> RefreshRedemptions(string? userId)
    {
        VantorLocalTestAPIResponse answer = await Simulate(
            Describe(nameof(RefreshRedemptions), userId),
            VantorAPIRequestType.Single,
            HasUserId(userId)
        );
        // Nothing changes in the history here; confirming a redemption is left to
        // NotifyOfUnpaidRewards.
        return answer.Then(() => true);
    }

    public async Task<VantorAPIResponse<bool>> RequestRedemptionEmail(string? userId, string? campaignId, string? emailAddress)
    {
        // The campaign must be in this user's history, so being on offer is not enough. The
        // address only has to be more than white space, and success means no more than that these
        // checks passed.
        VantorLocalTestAPIResponse answer = await Simulate(
            Describe(nameof(RequestRedemptionEmail), userId, And(nameof(campaignId), campaignId) + And(nameof(emailAddress), emailAddress)),
            VantorAPIRequestType.Single,
            HasUserId(userId),
            new(() => FindHistory(userId!, campaignId) != null, VantorConnectResponseCode.EInvalidCampaignId, "Invalid campaign ID"),
            new(() => !string.IsNullOrWhiteSpace(emailAddress), VantorConnectResponseCode.EInvalidEmailAddress, "Invalid email address")
        );
        return answer.Then(() => true);
    }

    public async Task<VantorAPIResponse<string>> RequestQRCode(string? userId, IVantorReward? reward, bool generateCode)
    {
        // The reward's id is the id of its campaign. It only has to be present and is not looked
        // up in the history.
        string further = And("campaignId", reward?.id) + And(nameof(generateCode), ReturnValues.StringifyBool(generateCode));
        VantorLocalTestAPIResponse answer = await Simulate(
            Describe(nameof(RequestQRCode), userId, further),
            VantorAPIRequestType.Single,
            HasUserId(userId),
            HasCampaign(!string.IsNullOrEmpty(reward?.id))
        );
        return answer.Then(() => generateCode ? TestQRCode : null);
    }

    public async Task<VantorAPIResponse<List<VantorNotificationData>>> RequestNotifications(
        string? userId,
        IEnumerable<VantorNotificationType>? typeFilter,
        VantorAPIRequestType requestType
    )
    {
        string description = Describe(nameof(RequestNotifications), userId, AndAll("types", typeFilter?.Select(type => type.ToString())));
        VantorLocalTestAPIResponse answer = await Simulate(description, requestType, HasUserId(userId));
        // Rewards are the one kind of notification made here, so a filter that keeps them out
        // leads to an empty list. It also leaves the entries unconfirmed, because
        // NotifyOfUnpaidRewards, which marks them, is not called.
        bool wantsRewards = DoesFilterAllowItem(
            typeFilter,
            VantorNotificationType.IN_GAME_REWARD,
            EqualityComparer<VantorNotificationType>.Default
        );
        return answer.Then(() => wantsRewards ? NotifyOfUnpaidRewards(userId!) : []);
    }

    public async Task<VantorAPIResponse<bool>> ClaimInGameRewards(string? userId, IEnumerable<string>? campaignIds)
    {
        string description = Describe(nameof(ClaimInGameRewards), userId, AndAll(nameof(campaignIds), campaignIds));
        VantorLocalTestAPIResponse answer = await Simulate(description, VantorAPIRequestType.Concurrent, HasUserId(userId));
        return answer.Then(() =>
        {
            // Null ids count as none. Unknown ids and rewards already claimed are passed over,
            // which keeps the earlier claim time, and the answer is true all the same.
            foreach (string campaignId in campaignIds ?? [])
            {
                if (FindHistory(userId!, campaignId) is { inGameRewardForRedemptionClaimed: false } entry)
                    Writable(entry)?.SetInGameRewardForRedemptionClaimTimestamp(Clock.UtcNow.Ticks);
            }
            return true;
        });
    }

    /// <summary>The lists are handed out as they are, so a caller may have put anything into them.</summary>
    private static VantorCampaignHistoryInternal? Writable(VantorCampaignHistory entry)
    {
        // The setters exist on the internal type, so any other entry gives a warning and null, and
        // the callers' ?. then skips the marking.
        if (entry is not VantorCampaignHistoryInternal)
            Log.Warning("History item has incorrect underlying type.");
        return entry as VantorCampaignHistoryInternal;
    }

    /// <summary>
    /// For an unknown user the list is new and not stored, so anything added to it would be lost.
    /// Claim therefore creates the stored list itself before adding.
    /// </summary>
    private List<VantorCampaignHistory> HistoryOf(string userId) => _campaignHistoryByUserId.GetValueOrDefault(userId) ?? [];

    private VantorCampaignHistory? FindHistory(string userId, string? campaignId) =>
        HistoryOf(userId).Find(entry => entry.id == campaignId);

    /// <summary>No shop confirms a redemption here, so the first notification does.</summary>
    private List<VantorNotificationData> NotifyOfUnpaidRewards(string userId)
    {
        List<VantorNotificationData> notifications = [];
        foreach (VantorCampaignHistory entry in HistoryOf(userId))
        {
            // An unclaimed reward is announced again on each request, until ClaimInGameRewards
            // marks it.
            if (entry.inGameRewardForRedemption is not { } reward || entry.inGameRewardForRedemptionClaimed)
                continue;
            VantorNotificationData notification = CreateNotification(reward);
            notifications.Add(notification);
            // The time is taken from the notification, so entry and notification agree. Later
            // notifications carry a newer time, while the entry keeps its first.
            if (!entry.redemptionConfirmed && notification.data is VantorInGameRewardNotificationData data)
                Writable(entry)?.SetRedemptionConfirmedTimestamp(data.redemptionConfirmedTimestamp);
        }
        return notifications;
    }
}
