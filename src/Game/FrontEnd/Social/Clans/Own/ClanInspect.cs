/*
 * Runs the clan screen from its invocation to its dismissal: it switches tabs, joins and leaves
 * the chat, counts gifts and reacts when the clan or its challenge changes. PerformInvoke sets the
 * tabs up and opens the profile tab; PerformDismiss leaves the chat and closes the popups. In
 * between, OnPlayerProfileUpdated handles changes of the profile, and OnStep polls for what has to
 * wait, such as the join message or a clan that is gone. The tabs change through Switch, which
 * keeps mode and the visible content in step.
 */
namespace FE;

/// <summary>The screen of a player who is in a clan. This file shows its tabs and follows the profile.</summary>
public sealed partial class ClanInspect : UiScreen
{
    public Animator mainAnimator = null!;
    public ClanProfileTab clanProfileTab = null!;
    public ClanChatTab clanChatTab = null!;
    public ClanEditTab clanEditTab = null!;
    public ClanLeaderboardTab clanLeaderboardTab = null!;
    public ClanGiftPopupV2 clanGiftPopup = null!;
    public ClanGiftPopup giftPurchase = null!;
    public UITab profileTab = new();
    public UITab chatTab = new();
    public UITab editTab = new();
    public UITab leaderboardTab = new();
    public SceneObject editTabHolderActive = null!;
    public SceneObject editTabHolderInactive = null!;
    public SceneObject commonButtons = null!;

    /// <summary>
    /// The count for which the popup was last set up. UpdateGiftPopup compares against it, so that
    /// a profile update with the same number does not raise the popup again.
    /// </summary>
    private int lastClanGiftCount;

    /// <summary>The challenge of the week that the tabs show.</summary>
    private string? challenge;

    public enum Mode
    {
        NONE,
        PROFILE,
        CHAT,
        EDIT,
        LEADERBOARD,
    }

    public Mode mode { get; private set; }

    /// <summary>From its invocation to its dismissal.</summary>
    public bool isOpen { get; private set; }

    /// <summary>The clan's gifts that have not been read, as last counted.</summary>
    public int giftsWaiting { get; private set; }

    private static PlayerProfile Profile => PlayerProfile.instance;

    private static bool IsLeader => Profile.inClan && Profile.clanLeader == Profile.publicID;

    public void ShowProfileTab() => Switch(Mode.PROFILE);

    public void ShowChatTab() => Switch(Mode.CHAT);

    public void ShowEditTab()
    {
        // A second tap on the open tab must not run Configure again, and a player who is not the
        // leader does not get in.
        if (mode == Mode.EDIT || !IsLeader)
            return;

        clanEditTab.Configure();
        Switch(Mode.EDIT);
    }

    public void ShowLeaderboardTab()
    {
        if (mode == Mode.LEADERBOARD)
            return;

        clanLeaderboardTab.Configure();
        Switch(Mode.LEADERBOARD);
    }

    public void OnClaimClanGifts() => eventListener?.OnEvent(Noteable.Inbox);

    public void UpdateTopTabs()
    {
        clanEditTab.Object.Active = editTabHolderActive.Active = IsLeader;
        editTabHolderInactive.Active = !IsLeader;
        // Leadership can pass to someone else while the edit tab is open; the former leader is
        // then moved to the profile tab.
        if (mode == Mode.EDIT && !IsLeader)
            ShowProfileTab();
    }

    public void UpdateGiftPopup()
    {
        // Unread gifts of both kinds count if they belong to the current clan: two clan gifts and
        // one join gift make 3. The popup is set up for 3, and a later update that still finds 3
        // stops at the check below.
        giftsWaiting =
            Profile.ClanGiftMessages.Values.Count(gift => gift.Read == 0 && gift.giftClanID == Profile.clanID)
            + Profile.ClanJoinGiftMessages.Values.Count(gift => gift.Read == 0 && gift.giftClanID == Profile.clanID);
        if (giftsWaiting < 1 || giftsWaiting == lastClanGiftCount)
            return;

        lastClanGiftCount = giftsWaiting;
        clanGiftPopup.Setup(giftsWaiting, null);
    }

    public void Show() => Animate(show: true);

    public void Hide() => Animate(show: false);

    public void OnShown()
    {
        OnInvoked();
        UpdateGiftPopup();
    }

    public void OnHidden() => ResetDismissedComponents();

    public override bool OnBackButtonPressed(bool applicationBackButton) => ClosePopups();

    public override void OnPlayerProfileUpdated(PlayerProfile profile)
    {
        base.OnPlayerProfileUpdated(profile);
        if (Core.instance.Live() is not { ready: true })
            return;

        // Taken before CheckIfKickedFromClan, so that the branch below goes by the membership with
        // which the update arrived.
        bool wasInClan = profile.inClan;
        Debug.Log($"On Player Profile Changed  inclan:{wasInClan}  clanloaded:{profile.clanLoaded}");
        profile.CheckIfKickedFromClan();
        if (profile.kickedFromClan)
        {
            clanProfileTab.OnKickedFromClan();
            // Leave sets leftClan and opens the clan list itself, so the notice is kept for a loss
            // that the player did not ask for.
            if (!clanProfileTab.leftClan)
                ClanDialogs.TellOfLostClan(onOk: ClanDialogs.RequestClans);
            profile.ForgetLostClan();
        }
        else if (wasInClan && profile.clanLoaded)
        {
            UpdateTopTabs();
            UpdateGiftPopup();
            clanChatTab.ShowClan();
            giftPurchase.UpdateItemDisplay();
            // PerformInvoke and ShowNewWeek store the challenge that is shown, so this holds once
            // for a change and not at each later update.
            if (isOpen && challenge != profile.currentClanEffortGlobal)
                ShowNewWeek();
        }
    }

    /// <summary>
    /// leftClan is cleared first, since a value left from an earlier visit would silence the notice
    /// of a kick.
    /// </summary>
    protected override void PerformInvoke()
    {
        (isOpen, clanProfileTab.leftClan) = (true, false);
        UpdateTopTabs();
        clanProfileTab.Object.Active = clanChatTab.Object.Active = clanEditTab.Object.Active = clanLeaderboardTab.Object.Active = true;
        challenge = Profile.currentClanEffortGlobal;
        clanProfileTab.Configure();
        clanChatTab.Configure();
        ShowProfileTab();
        Profile.SetActivity(Party.ACTIVITY_ONLINE);
        clanChatTab.JoinChat();
        Profile.RefreshTransactionQueue(null);
        Show();
    }

    protected override void PerformDismiss()
    {
        isOpen = false;
        clanChatTab.LeaveChat();
        clanGiftPopup.OnContinue();
        ClosePopups();
        Hide();
    }

    protected override void OnStep()
    {
        if (!isOpen)
            return;

        // The flag stays set until the chat can take a message, so the join message is held back
        // rather than lost, and is posted once.
        if (Profile.justJoinedClan && clanChatTab.CanPostMessage())
        {
            clanChatTab.PostJoinMessage();
            Profile.justJoinedClan = false;
        }
        if (IsThereATouch())
            clanGiftPopup.OnContinue();
        // The check rests while a modal is up, so the player is not sent to the clans from under
        // an open dialog.
        if (!isInvoking && string.IsNullOrEmpty(Profile.clanID) && !Core.instance.isShowingModal)
            LeaveLostClan();
    }

    /// <summary>Scores and places belong to a week's challenge, and are asked for anew with it.</summary>
    private void ShowNewWeek()
    {
        challenge = Profile.currentClanEffortGlobal;
        Profile.clanDirty = true;
        clanProfileTab.Configure();
        // If the leaderboard is not the open tab it can wait, because ShowLeaderboardTab
        // configures it on opening.
        if (mode == Mode.LEADERBOARD)
            clanLeaderboardTab.Configure();
    }

    /// <summary>The way back leads here also when the clan was lost while another screen was open.</summary>
    private void LeaveLostClan()
    {
        if (Profile.kickedFromClan)
            OnPlayerProfileUpdated(Profile);
        else
            ClanDialogs.RequestClans();
    }

    private void Switch(Mode wanted)
    {
        // Each tab button and its content get the same comparison with mode, so the wanted pair
        // goes on and the other three go off.
        mode = wanted;
        profileTab.Toggle(clanProfileTab.content.Active = mode == Mode.PROFILE);
        chatTab.Toggle(clanChatTab.content.Active = mode == Mode.CHAT);
        editTab.Toggle(clanEditTab.content.Active = mode == Mode.EDIT);
        leaderboardTab.Toggle(clanLeaderboardTab.content.Active = mode == Mode.LEADERBOARD);
        commonButtons.Active = mode != Mode.EDIT;
    }

    /// <summary>True when one was open.</summary>
    private bool ClosePopups()
    {
        ClanChangeMembership membership = clanProfileTab.clanChangeMembership;
        if (giftPurchase.Object.Active)
            giftPurchase.Hide();
        if (membership.Object.Active)
            membership.Hide();
        return giftPurchase.Object.Active || membership.Object.Active;
    }

    private void Animate(bool show)
    {
        TakeSpeed(mainAnimator);
        mainAnimator.SetBool(ShowParam, show);
    }
}
