/*
 * Prepares the hub whenever the screen is invoked, and starts a solo round as thief or sniper by
 * setting the matchmaking state and raising the event for the chosen role.
 */
namespace FE;

/// <summary>Stands in: the vault hub, so far only the choice of a role for a round against bots.</summary>
public sealed partial class EnterVault : PlainScreen
{
    public void OnClickThief() => Play(GameRole.Thief, Noteable.SelectedThiefRoleSOLO);

    public void OnClickSniper() => Play(GameRole.Sniper, Noteable.SelectedSniperRoleSOLO);

    /// <summary>
    /// Reports the press as handled in every case, even when no quit dialog opens.
    /// </summary>
    public override bool OnBackButtonPressed(bool applicationBackButton)
    {
        if (!applicationBackButton && !Core.instance.isShowingModal)
            ShowQuitModal();
        return true;
    }

    protected override void PerformInvoke()
    {
        isEOR = false;
        PlayerProfile.customMap = null;
        if (Core.instance.spinner.isShowing)
            Core.instance.spinner.Hide();
        LoadingBar.Hide(LoadingBar.Mode.FAKE_LOADING_META);
        Core.instance.backgroundCameraRig.Live()?.ShowBackground();
        Core.instance.navBars.UpdateCurrency(currentCash: true);
        Director.instance!.PreloadInterstitials();
        base.PerformInvoke();
    }

    /// <summary>
    /// The role and solo mode are set before the event, so whatever it starts finds them in place.
    /// </summary>
    private void Play(GameRole role, Noteable choice)
    {
        (Matchmaking.matchRole, Matchmaking.soloMode) = (role, true);
        eventListener.OnEvent(choice);
    }
}
