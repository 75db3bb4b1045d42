namespace FE;

/// <summary>Stands in: the vault hub, so far only the choice of a role for a round against bots.</summary>
public sealed class EnterVault : PlainScreen
{
    /// <summary>The round's result has arrived, and the hub has not been shown since.</summary>
    public static bool isEOR;

    static EnterVault() => World.ShuttingDown += () => isEOR = false;

    public void OnClickThief() => Play(GameRole.Thief, Noteable.SelectedThiefRoleSOLO);

    public void OnClickSniper() => Play(GameRole.Sniper, Noteable.SelectedSniperRoleSOLO);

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
        EOR.EndLoading();
        Core.instance.backgroundCameraRig.Live()?.ShowBackground();
        Core.instance.navBars.UpdateCurrency(currentCash: true);
        Director.instance!.PreloadInterstitials();
        base.PerformInvoke();
    }

    private void Play(GameRole role, Noteable choice)
    {
        (Matchmaking.matchRole, Matchmaking.soloMode) = (role, true);
        eventListener.OnEvent(choice);
    }
}
