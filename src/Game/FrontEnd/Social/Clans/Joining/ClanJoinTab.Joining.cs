/*
 * Takes the selected clan from the click to membership. A private clan gets a request through
 * Apply, while an open one passes through CheckRoom, OnClanBound, OnJoined and HandOver, each
 * reached from the one before. The wait dialog that CheckRoom opens stays up along this whole
 * chain, so any new way out of it must call EndWait too.
 */
using FE;

namespace Heist;

// Into an open clan the player walks: is there room, mirror it, join it, wait until it lists him. To a private one he applies.
public sealed partial class ClanJoinTab
{
    /// <summary>
    /// Seconds for both waits of HandOver together.
    /// </summary>
    private const float HAND_OVER_PATIENCE = 15;

    public void OnJoinClicked()
    {
        // An unanswered order may have founded him a clan of his own.
        if (selectedClan.Live()?.cachedClan is not { } clan || !OrderWait.MayOrder())
            return;

        if (clan.isPrivate)
            Apply(clan);
        else
            CheckRoom(clan);
    }

    /// <summary>
    /// Both refusals are decided from the profile, before the wait dialog opens or anything is
    /// sent.
    /// </summary>
    private static void Apply(CachedClan clan)
    {
        if (Profile.numClanRequestsSent > Constants.GameGlobals.clanMaxJoinRequestsSent)
        {
            ClanDialogs.Refuse(TextHelper.GetStoreText("CLAN_EXCEED_MAX_REQUESTS"));
        }
        else if (Profile.clanRequestIDs.Contains(clan.clanID))
        {
            ClanDialogs.Refuse(TextHelper.GetStoreText("CLAN_ALREADY_APPLIED"));
        }
        else
        {
            ClanDialogs.Wait();
            Profile.RequestClanInvite(clan.clanID, clan.leader, OnApplied);
        }
    }

    private static void OnApplied(bool success, string? error)
    {
        ClanDialogs.EndWait();
        if (success)
            ClanDialogs.Tell(TextHelper.GetStoreText("CLAN_REQUEST_SENT"), TextHelper.GetStoreText("CLAN_REQUEST_SENT_MESSAGE"));
        else
            TellOfRefusal(error!);
    }

    private static void TellOfRefusal(string error) =>
        ClanDialogs.Refuse(TextHelper.GetStoreText("CLAN_ERROR_JOIN_TITLE"), Profile.TransformJoinErrorMessage(error), error);

    private void CheckRoom(CachedClan clan)
    {
        // Stops a second click while the answer is awaited. A failure below enables the button
        // again; otherwise Select(null) in OnJoined sets its state.
        joinButton.Interactable = false;
        ClanDialogs.Wait();
        Profile.userData!.Send(
            "check full",
            IfRefused.Answered,
            json => json.Name("clanID").Value(clan.clanID),
            (error, reply) =>
            {
                // There are two kinds of failure: the call itself, and an error code within the
                // reply. GetErrorCode is told to show a popup for the latter, so only the former
                // is told of below.
                if (string.IsNullOrEmpty(error) && Profile.GetErrorCode(reply, showPopup: true) == "")
                {
                    Profile.StartJoiningClan();
                    Profile.GetClan(clan.clanID, syncError => OnClanBound(clan, syncError));
                    return;
                }

                ClanDialogs.EndWait();
                joinButton.Interactable = true;
                if (!string.IsNullOrEmpty(error))
                    TellOfRefusal(error);
            }
        );
    }

    private void OnClanBound(CachedClan clan, string? error)
    {
        Debug.Log("clan: fetched the dataset " + error);
        // The profile may already place the player in this clan. Then there is nothing to join and
        // the chain goes on as a success.
        if (Profile.inClan && Profile.clanID == clan.clanID)
            OnJoined(null);
        else
            Profile.JoinClan(OnJoined);
    }

    private void OnJoined(string? error)
    {
        bool hasJoined = string.IsNullOrEmpty(error);
        // If the tab is gone or not running, HandOver cannot be started here, so the dialog is
        // closed at once even though the join succeeded.
        if (hasJoined && IsAlive && IsRunning)
            StartRoutine(HandOver());
        else
            ClanDialogs.EndWait();
        if (!hasJoined)
            TellOfRefusal(error!);
        Select(null);
    }

    private IEnumerator HandOver()
    {
        // One deadline for both waits: if loading takes 9 s, 6 s are left for the member list.
        // When it passes, the routine goes on all the same, so the dialog does not stay up for
        // good.
        float giveUp = Clock.RealTime + HAND_OVER_PATIENCE;
        yield return Wait.Until(() => (Profile.clanLoaded && !Profile.joiningClan) || Clock.RealTime > giveUp);
        // A null member list counts as not listing the player, so the loop goes on until he
        // appears or time is up.
        while (Profile.clanMemberProfiles?.ContainsKey(Profile.PublicIdAsInt) != true && Clock.RealTime <= giveUp)
        {
            yield return null;
            Profile.GetClanMemberPublicProfiles(null);
        }

        ChatSwitchboard.ResetIfConnected();
        yield return null;
        ClanDialogs.EndWait();
        ClanDialogs.RequestClans();
    }
}
