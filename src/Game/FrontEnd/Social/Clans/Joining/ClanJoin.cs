/*
 * Shows one of two tabs, for finding a clan or for founding one. PerformInvoke activates and
 * configures both and then opens the join tab; from there Switch moves between them, with mode as
 * the record of which is shown. Profile updates refresh the price in the create tab.
 */
namespace FE;

/// <summary>The screen of a player without a clan: he finds one, or founds one.</summary>
public sealed class ClanJoin : StoreScreen
{
    private const float DISMISS_DELAY = 0.1f;

    public ClanJoinTab clanJoinTab = null!;
    public ClanCreateTab clanCreateTab = null!;
    public UITab joinTab = new();
    public UITab createTab = new();

    public enum Mode
    {
        NONE,
        JOIN,
        CREATE,
    }

    public Mode mode { get; private set; }

    public void ShowJoinTab() => Switch(Mode.JOIN);

    public void ShowCreateTab() => Switch(Mode.CREATE);

    public override void ResetDismissedComponents() => StartRoutine(FinishDismissal());

    public override void OnPlayerProfileUpdated(PlayerProfile profile)
    {
        base.OnPlayerProfileUpdated(profile);
        UpdateContents();
    }

    protected override void UpdateContents() => clanCreateTab.ShowPrice();

    protected override void PerformInvoke()
    {
        base.PerformInvoke();
        // Both tab objects are switched on here. Switch hides and shows only their content.
        clanJoinTab.Object.Active = clanCreateTab.Object.Active = true;
        clanJoinTab.Configure();
        clanCreateTab.Configure();
        ShowJoinTab();
    }

    protected override void PerformDismiss()
    {
        base.PerformDismiss();
        // Without this a screen dismissed in JOIN would still be in JOIN when invoked again, and
        // ShowJoinTab would return early.
        mode = Mode.NONE;
    }

    private void Switch(Mode wanted)
    {
        // Choosing the open tab again must not run InitDisplay a second time.
        if (mode == wanted)
            return;

        mode = wanted;
        joinTab.Toggle(clanJoinTab.content.Active = mode == Mode.JOIN);
        createTab.Toggle(clanCreateTab.content.Active = mode == Mode.CREATE);
        if (mode == Mode.CREATE)
            clanCreateTab.InitDisplay();
    }

    private IEnumerator FinishDismissal()
    {
        yield return Wait.Seconds(DISMISS_DELAY);
        OnDismissed();
    }
}
