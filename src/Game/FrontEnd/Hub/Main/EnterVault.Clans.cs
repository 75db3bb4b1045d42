/*
 * Tells the player of clan changes made in his absence. For an accepted request the steps run in
 * order: mark the join as begun, fetch the clan, join it, then delete the message and show the
 * popup. The waiting modal stays up across both requests and is dismissed by whichever callback
 * ends the chain. News of a lost clan is told once and then forgotten.
 */
namespace FE;

// A clan has taken the player in, or put him out, while he was away.
public sealed partial class EnterVault
{
    /// <summary>A new level comes first.</summary>
    private bool IsTimeForClanNews => _isIdle && !Core.instance.navBars.isLevelUpDue && !Core.isScreenCovered;

    private void CheckForClanRequestAccepted()
    {
        // Joining deletes the letter, so its news must be read at once.
        if (Profile.ClanAcceptRequestMessages.Count == 0 || Profile.joiningClan || !IsTimeForClanNews || !Core.instance.isFreeForClanPopup)
            return;
        ClanAcceptRequestMessage accepted = Profile.ClanAcceptRequestMessages.Values.First();
        Core.instance.ShowCommunicatingModal();
        Profile.StartJoiningClan();
        Profile.GetClan(accepted.requestClanID ?? "", error => OnGotClan(accepted, error));
    }

    /// <summary>
    /// Static, working through Profile and Core, so the join can finish even if the hub has gone.
    /// </summary>
    private static void OnGotClan(ClanAcceptRequestMessage accepted, string? error)
    {
        if (string.IsNullOrEmpty(error))
        {
            Profile.JoinClan(refusal => OnJoinedClan(accepted, refusal));
            return;
        }
        Core.instance.Live()?.DismissCommunicatingModal();
        Profile.ClanAcceptRequestMessages.Clear();
        Debug.LogError(error);
        // Left set, this would make CheckForClanRequestAccepted refuse every later acceptance.
        Profile.joiningClan = false;
        Profile.DeleteMessage(accepted);
    }

    private static void OnJoinedClan(ClanAcceptRequestMessage accepted, string? error)
    {
        Core.instance.Live()?.DismissCommunicatingModal();
        // Other waiting acceptances leave the list as well, so several of them lead to one join.
        Profile.ClanAcceptRequestMessages.Clear();
        Profile.DeleteMessage(accepted);
        Profile.SetActivity(Party.ACTIVITY_ONLINE);
        if (!string.IsNullOrEmpty(error))
            return;
        Core.instance.Live()
            ?.ShowClanPopup(
                new Core.ClanPopupInfo(
                    Core.ClanPopupInfo.Mode.CLAN,
                    Profile.clanName ?? "",
                    fromClanBadge: Profile.clanBadge,
                    onPositive: static () => Director.instance.Live()?.OnEvent(Noteable.RequestClans),
                    onNegative: static () => { }
                )
            );
    }

    private void CheckForKickedFromClan()
    {
        if (!Profile.kickedFromClan || !IsTimeForClanNews)
            return;
        ClanDialogs.TellOfLostClan(onOk: null);
        // kickedFromClan is tested at each call, so the loss must be forgotten once told or the
        // dialog would come again.
        Profile.ForgetLostClan();
    }
}
