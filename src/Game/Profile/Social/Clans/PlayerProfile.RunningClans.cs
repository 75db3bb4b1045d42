/*
 * Sends the commands with which a clan is run: its profile, its members, its leader, gifts and
 * challenge rewards. Commands on members and on the clan as a whole go through CommandClan, which
 * folds the dataset's error and the server's refusal into one and runs the success step before the
 * callback. Edits of the profile go through ChangeClan, which adds the player's token. Success
 * does not write the mirrored profile fields here; they change when the clan's sections arrive in
 * OnClanSectionChange.
 */
namespace Heist;

// What leaders and members do in their clan. Each callback gets the error, which is null or empty after a success.
public sealed partial class PlayerProfile
{
    public delegate void ChangeClanInfoDelegate(string? error);

    public delegate void ChangeClanBadgeDelegate(string? error);

    public delegate void KickClanMemberDelegate(string? error);

    public delegate void PromoteClanMemberDelegate(string? error);

    public delegate void DemoteClanMemberDelegate(string? error);

    public delegate void DisbandClanDelegate(string? error);

    public delegate void ChangeClanLeaderDelegate(string? error);

    public delegate void AcceptClanJoinRequestDelegate(string? error);

    public delegate void PurchaseClanGiftDelegate(string? error);

    /// <summary>
    /// Compares each argument with the mirrored value and sends just the differences, so the clan's
    /// profile should have been loaded before a screen offers its values for editing.
    /// </summary>
    public void ChangeClanInfo(
        string? description,
        string? MOTD,
        int minLevel,
        bool isPrivate,
        string? region,
        int[] badgeInfo,
        ChangeClanInfoDelegate? callback
    ) =>
        ChangeClan(
            "change info",
            json =>
            {
                if (description != clanDescription)
                    json.Name("desc").Value(description);
                if (MOTD != clanMOTD)
                    json.Name("motd").Value(MOTD);
                // Zero or less is not sent: with a stored minimum of 5, passing 0 leaves 5 in
                // force, while passing 8 sends 8.
                if (minLevel > 0 && minLevel != clanMinLevel)
                    json.Name("minlvl").Value(minLevel);
                if (isPrivate != clanPrivate)
                    json.Name("private").Value(isPrivate);
                if (region != clanRegion)
                    json.Name("region").Value(region);
                WriteChangedBadge(json, badgeInfo);
            },
            error => callback?.Invoke(error)
        );

    public void ChangeClanBadge(int[] badgeInfo, ChangeClanBadgeDelegate? callback) =>
        ChangeClan("change badge", json => WriteChangedBadge(json, badgeInfo), error => callback?.Invoke(error));

    /// <summary>
    /// He leaves clanMembers when his section is deleted from the mirror, in RemoveClanMember, and
    /// not on this success.
    /// </summary>
    public void KickClanMember(int memberID, KickClanMemberDelegate? callback) =>
        CommandClan(
            "kick member",
            json => json.Name("userID").Value(publicID).Name("toKickID").Value(memberID),
            onSuccess: () => MetaAnalytics.OnKickClanMember(clanID, memberID),
            error => callback?.Invoke(error)
        );

    /// <summary>
    /// The new level is seen through GetMemberLevel once the member's section has changed; nothing
    /// is set here.
    /// </summary>
    public void PromoteMember(int memberID, PromoteClanMemberDelegate? callback) =>
        CommandClan(
            "promote member",
            json => json.Name("userID").Value(publicID).Name("promoteID").Value(memberID),
            onSuccess: () => MetaAnalytics.OnPromoteClanMember(clanID, memberID),
            error => callback?.Invoke(error)
        );

    public void DemoteMember(int memberID, DemoteClanMemberDelegate? callback) =>
        CommandClan(
            "demote member",
            json => json.Name("userID").Value(publicID).Name("demoteID").Value(memberID),
            onSuccess: () => MetaAnalytics.OnDemoteClanMember(clanID, memberID),
            error => callback?.Invoke(error)
        );

    public void DisbandClan(DisbandClanDelegate? callback)
    {
        // Saved for the report, because ForgetClan empties clanID first.
        string? id = clanID;
        CommandClan(
            "disband clan",
            json => json.Name("userID").Value(publicID).Name("userToken").Value(_userData.token),
            onSuccess: () =>
            {
                ForgetClan();
                MetaAnalytics.OnDisbandClan(id);
            },
            error => callback?.Invoke(error)
        );
    }

    /// <summary>
    /// The token of the player's own record goes along with the command. clanLeader keeps its old
    /// value until the clan's profile section comes in changed.
    /// </summary>
    public void SetClanLeader(string newLeaderUID, ChangeClanLeaderDelegate? callback) =>
        CommandClan(
            "set leader",
            json => json.Name("newLeaderID").Value(newLeaderUID).Name("userToken").Value(_userData.token),
            onSuccess: () => MetaAnalytics.OnSetClanLeader(clanID, newLeaderUID),
            error => callback?.Invoke(error)
        );

    public void AcceptClanJoinRequest(string userID, AcceptClanJoinRequestDelegate? callback) =>
        CommandClan(
            "accept player",
            json =>
            {
                // Here "userID" is the applicant, unlike in the commands above, where it is the
                // player himself; he goes as "leaderID".
                json.Name("userID").Value(userID).Name("leaderID").Value(publicID).Name("leaderToken").Value(_userData.token);
                json.Name("maxMembers").Value(Constants.GameGlobals.clanMaxMembers);
            },
            onSuccess: () => MetaAnalytics.OnClanAcceptJoinRequest(clanID, publicID, userID),
            error => callback?.Invoke(error)
        );

    /// <summary>
    /// No clan command is sent: declining means deleting the application messages. A null callback
    /// is replaced by one that does nothing.
    /// </summary>
    public void DeclineClanJoinRequest(List<ClanRequestMessage> declined, DeleteMessageCallback? callback)
    {
        MetaAnalytics.OnDeclineClanApplication(declined);
        DeleteMessages(declined, callback ?? (() => { }));
    }

    /// <param name="rewardsCallback">Gets "place:item:amount,…"; it is not called when the server names no rewards.</param>
    public void GetClanChallengeRewards(Action<string> rewardsCallback) =>
        Ask("get clan challenge rewards", IfRefused.Unnoticed, null, (error, reply) =>
        {
            // A failure is only logged, so a caller whose callback stays silent cannot tell it
            // from a reply without rewards.
            LogIfFailed(error);
            if (reply.TryGetValue("rewards", out ParseNode rewards))
                rewardsCallback(rewards.Text);
        });

    public void PurchaseClanGift(PurchaseClanGiftDelegate callback) =>
        Ask(
            "purchase clan gift",
            IfRefused.Answered,
            json =>
            {
                // The ids of all members now in the list go out, each as a text.
                WriteIds(json.Name("memberIDs"), clanMembers);
                json.Name("clanID").Value(clanID);
            },
            (datasetError, reply) =>
            {
                string? error = ClanErrorOf(datasetError, reply);
                // The purchase is reported only when neither the dataset nor the reply names an
                // error, and before the caller hears of it.
                if (error == null)
                    ReportClanGift(reply);
                callback(error);
            }
        );

    /// <summary>The reply's "result", unless that says that all went well.</summary>
    private static string? RefusalIn(Dictionary<string, ParseNode> reply) =>
        reply.GetValueOrDefault("result").Text is not ("" or "OK") and string result ? result : null;

    /// <summary>
    /// The dataset's error goes first, and only without one is the reply searched for a refusal.
    /// Null means success, so a "result" of "OK", an empty one and a missing one all count as such.
    /// </summary>
    private static string? ClanErrorOf(string? datasetError, Dictionary<string, ParseNode> reply) =>
        LogIfFailed(datasetError) ? datasetError : RefusalIn(reply);

    /// <summary>
    /// The success step runs before the callback, so a caller told that he has left or disbanded
    /// the clan already finds the local state cleared.
    /// </summary>
    private void CommandClan(string command, Dataset.FillParamsCallback parameters, Action onSuccess, Action<string?> callback) =>
        _clanData.Send(command, IfRefused.Answered, parameters, (datasetError, reply) =>
        {
            string? error = ClanErrorOf(datasetError, reply);
            if (error == null)
                onSuccess();
            callback(error);
        });

    /// <summary>
    /// The token is written ahead of the changes. A refusal in the reply is handed to GetErrorCode
    /// with the popup switched on, while the callback gets the dataset's error.
    /// </summary>
    private void ChangeClan(string command, Dataset.FillParamsCallback changes, Action<string?> callback) =>
        _clanData.Send(
            command,
            IfRefused.Answered,
            json => changes(json.Name("token").Value(_userData.token)),
            (error, reply) =>
            {
                LogIfFailed(error);
                GetErrorCode(reply, showPopup: true);
                callback(error);
            }
        );

    /// <summary>
    /// With a stored badge of 3, 5, 1 and a new one of 3, 7, 1, only "badge1" is written, as 7.
    /// While no badge is known, null differs from each number and all layers are sent. badgeInfo
    /// must hold at least NUM_BADGE_LAYERS numbers.
    /// </summary>
    private void WriteChangedBadge(Json json, int[] badgeInfo)
    {
        for (int layer = 0; layer < NUM_BADGE_LAYERS; layer++)
        {
            if (badgeInfo[layer] != clanBadge?[layer])
                json.Name($"badge{layer}").Value(badgeInfo[layer]);
        }
    }

    /// <summary>
    /// Runs after the purchase has succeeded, so problems here are logged and do not reach the
    /// caller. Without a gift id that names a known bundle, nothing is reported.
    /// </summary>
    private void ReportClanGift(Dictionary<string, ParseNode> reply)
    {
        if (!reply.TryGetValue("giftID", out ParseNode giftID))
        {
            Debug.LogError("Server did not report gift ID");
        }
        else if (giftID.Text == "" || Constants.FetchBundle(giftID.Text) is not { } bundle)
        {
            Debug.LogErrorf("Unknown bundle '{0}'", giftID.Text);
        }
        else
        {
            // A missing cost is logged, but the purchase is still reported, with the amounts as
            // the call left them.
            if (!TryGetServerReportedCost(reply, out int cashSpent, out int goldSpent))
                Debug.LogError("Server did not report amount spent");
            MetaAnalytics.OnBuyItem(bundle, blackmarket: false, cashSpent, goldSpent);
        }
    }
}
