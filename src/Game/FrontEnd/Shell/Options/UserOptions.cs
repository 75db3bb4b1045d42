/*
 * Turns the player's clicks into changes of the profile or of the consent setting, then redraws
 * its labels from them through OnPlayerProfileUpdated. Other clicks go on to the navigation bars,
 * the game services or the event listener. Switching the account is the one long path: a waiting
 * sign, the server's answer, then either a fresh start from the boot scene or an error. OnStart
 * sets what is fixed for the screen's life, and PerformInvoke refreshes the rest at each showing.
 */
namespace FE;

/// <summary>The options: sound, privacy, and what can be done with the account.</summary>
public sealed class UserOptions : PlainScreen
{
    public Label musicLabel = null!;
    public Label soundLabel = null!;
    public Label vibrationLabel = null!;
    public Label optOutText = null!;
    public Label PlayerIDText = null!;
    public Label BuildVersionText = null!;
    public SceneObject profilesButton = null!;
    public SceneObject offersInfoTip = null!;
    public Button vantorHistoryButton = null!;

    /// <summary>There is no support desk behind these, so their group is never shown.</summary>
    public SceneObject supportGroup = null!;
    public SceneObject viewTicketsRoot = null!;
    public SceneObject raiseTicketRoot = null!;
    public Button supportButton = null!;
    public SupportDeskBadge supportBadge = null!;

    private static PlayerProfile player => PlayerProfile.instance;

    /// <summary>
    /// Needs a living Meta.Instance: OnStart and OnClickProfiles throw without one.
    /// </summary>
    private static GooglePlayServicesHelper gameServices => Meta.Instance!.googlePlayServices;

    /// <summary>Opens the address that a text holds.</summary>
    public static void OpenURL(string volume, string key) => NavBars.OpenURL(TextHelper.GetText(volume, key));

    /// <summary>
    /// The new state is the opposite of what IsOn reads from the volume. The labels are redrawn
    /// here at once, without waiting for a profile update from elsewhere.
    /// </summary>
    public void ToggleMusic()
    {
        player.SetMusicEnabled(!IsOn(player.musicVolume));
        OnPlayerProfileUpdated(player);
    }

    public void ToggleSound()
    {
        player.SetSfxEnabled(!IsOn(player.sfxVolume));
        OnPlayerProfileUpdated(player);
    }

    public void ToggleVibration()
    {
        player.SetVibrationEnabled(!player.vibrationEnabled);
        OnPlayerProfileUpdated(player);
    }

    /// <summary>
    /// The consent lives in GDPRHelper and not in the profile. It is flipped first, so both the
    /// redrawn label and the analytics call come after the new value is set.
    /// </summary>
    public void ToggleOptOut()
    {
        GDPRHelper.OptOut(!GDPRHelper.OptedOut);
        OnPlayerProfileUpdated(player);
        MetaAnalytics.GDPROptOut();
    }

    public void OnClickPrivacy() => OpenURL(TextHelper.Options, "PRIVACY_POLICY_LINK");

    public void OnClickReview() => player.LaunchReview(false);

    public void OnClickRename() => Core.instance.Live()?.navBars.OnRenameButton();

    /// <summary>
    /// The player's choice comes back through SwitchAccount, which also has to cope with no choice
    /// at all.
    /// </summary>
    public void OnClickProfiles() => gameServices.ShowSaveGamesUI(SwitchAccount);

    public void OnVantorButtonPressedd() => Core.instance.ShowVantorHistoryPopup();

    public void PurchaseHistory() => eventListener.OnEvent(Noteable.PurchaseHistory);

    public void ShowOffersInfo() => offersInfoTip.Active = true;

    public void HideOffersInfo() => offersInfoTip.Active = false;

    public void OnClickReadHelp() { }

    public void OnClickViewHelpRequests() { }

    public void OnClickRaiseHelpRequest() { }

    /// <summary>
    /// Shown only when the feature is on in the constants and the player has an id for it. Without
    /// a profile the id is null, and the button is hidden.
    /// </summary>
    public void UpdateVantorHistoryButton() =>
        vantorHistoryButton.Object.Active = Constants.GameGlobals.vantorEnabled && !string.IsNullOrEmpty(player.Live()?.vantorUserId);

    /// <summary>
    /// One of the three is enough: a purchase, VIP, or a viewed FAQ. A missing purchase history
    /// makes its comparison false and leaves the other two to decide.
    /// </summary>
    public void UpdateSupportButtons(PlayerProfile profile) =>
        viewTicketsRoot.Active = raiseTicketRoot.Active = profile.IAPHistoryEntries?.Count > 0 || profile.VIP || profile.faqViews > 0;

    /// <summary>
    /// Safe to repeat, as it only writes labels and the history button. Without a profile the old
    /// texts stay.
    /// </summary>
    public override void OnPlayerProfileUpdated(PlayerProfile profile)
    {
        if (profile == null)
            return;
        TextHelper.SetOptionsText(musicLabel, IsOn(profile.musicVolume) ? "MUSIC_ON" : "MUSIC_OFF");
        TextHelper.SetOptionsText(soundLabel, IsOn(profile.sfxVolume) ? "SOUND_ON" : "SOUND_OFF");
        TextHelper.SetOptionsText(vibrationLabel, profile.vibrationEnabled ? "VIBRATION_ON" : "VIBRATION_OFF");
        TextHelper.SetOptionsText(optOutText, GDPRHelper.OptedOut ? "OPT_OUT" : "OPT_IN");
        UpdateVantorHistoryButton();
        PlayerIDText.Text = profile.publicID ?? "";
    }

    public override void ResetDismissedComponents()
    {
        // The reset trigger is set only while the button is visible in the scene.
        if (supportButton.Object.ActiveInWorld)
            supportButton.Object.Get<Animator>()?.SetTrigger("Reset");
        base.ResetDismissedComponents();
    }

    /// <summary>
    /// True only when a rename was under way and has been cancelled by this press. In any other
    /// case the screen leaves the key alone and returns false.
    /// </summary>
    public override bool OnBackButtonPressed(bool applicationBackButton)
    {
        if (Core.instance == null || !Core.instance.navBars.isRenaming)
            return false;
        Core.instance.navBars.CancelRename();
        return true;
    }

    protected override void OnStart()
    {
        BuildVersionText.Text = BuildVersion.gameVersion;
        gameServices.DialogTitleText = TextHelper.GetGeneralText("GPS_DIALOG_TITLE");
        gameServices.SaveGameDescriptionText = TextHelper.GetGeneralText("GPS_SAVE_GAME_DESCRIPTION");
        // Read once at the start: a later sign-in to the game services does not bring the button
        // up on this screen.
        profilesButton.Active = gameServices.Authenticated;
        OnPlayerProfileUpdated(player);
        HideOffersInfo();
        supportBadge.CheckBadge(force: true);
        viewTicketsRoot.Active = raiseTicketRoot.Active = true;
        supportGroup.Active = false;
    }

    /// <summary>
    /// The badge and labels are refreshed before the base class starts the show animation, so the
    /// screen does not come in with old values. Force is needed because the count may be unchanged
    /// while the button's state is not.
    /// </summary>
    protected override void PerformInvoke()
    {
        supportBadge.CheckBadge(force: true);
        OnPlayerProfileUpdated(player);
        base.PerformInvoke();
    }

    /// <summary>
    /// float.Epsilon is the smallest positive float, so 0 is off and a volume as low as 0.01 is on.
    /// </summary>
    private static bool IsOn(float volume) => volume > float.Epsilon;

    /// <summary>
    /// Does nothing when no account was chosen or the player is in that account already.
    /// </summary>
    private static void SwitchAccount(string? userId)
    {
        if (userId == null || userId == player.publicID)
            return;
        // ShowSmallModal writes the sign's handle here, and the callback captures this same
        // variable so that it can take that very sign down.
        int notice = 0;
        Core.instance.ShowSmallModal(ref notice, new ModalParams(ModalType.Status, Message: TextHelper.GetGeneralText("COMMUNICATING")));
        player.SwitchAccount(userId, hasSwitched =>
        {
            Debug.Info($"account switched: {hasSwitched}");
            // Comes before the outcome is looked at, so the sign goes on success and failure
            // alike.
            Core.instance.Live()?.DismissSmallModal(ref notice);

            // What fails last is only the note that this is his account from now on: he is in it all the same.
            if (hasSwitched || player.publicID == userId)
            {
                // The other account's profile and purchases go with it.
                GameData.Instance!.Object.Destroy();
                Scenes.Load(Director.bootScene);
            }
            else
            {
                // The player stays in his old account, on this screen, with a dialog to confirm.
                Requests.ShowError(Dataset.SERVER_FAULT);
            }
        });
    }
}
