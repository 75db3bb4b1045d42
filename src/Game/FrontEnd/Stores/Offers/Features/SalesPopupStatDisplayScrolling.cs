/*
 * Shows the stats one after another on a single line, in an endless round. ShowNextMaskBoost
 * writes one stat, moves the index on and starts a fade in and out whose end calls it again.
 * Disabling kills the sequence, and enabling starts it anew with the next stat.
 */
namespace FE;

/// <summary>One line that shows the stats in turn.</summary>
public sealed class SalesPopupStatDisplayScrolling : SalesPopupStatDisplay
{
    private const float FadeSeconds = 0.15f;
    private const float ShownUntil = 2.5f;

    public Group _statBoostFader = null!;
    public Image _statBoostIcon = null!;
    public Label _statBoostDesc = null!;
    public Label _statBoostValue = null!;
    public Ease _boostFadeEase = Ease.OutQuad;

    private Sequence? _statScrollTweener;
    private int _statScrollerIndex;
    private List<SalesPopupFeatureItem.StatDisplayItem> _statBoosts = [];

    public override void Show(List<SalesPopupFeatureItem.StatDisplayItem> stats)
    {
        Object.Active = true;
        (_statBoosts, _statScrollerIndex) = (stats, 0);
        ShowNextMaskBoost();
    }

    protected override void OnEnable() => ShowNextMaskBoost();

    protected override void OnDisable() => KillTweens();

    private void ShowNextMaskBoost()
    {
        // Show and OnEnable can both lead here while a sequence runs; two at once would fight over
        // the fader and skip stats.
        KillTweens();
        _statBoostFader.Alpha = 0;
        // With no stats the line stays transparent and no sequence is started.
        if (_statBoosts.Count == 0)
            return;
        // The index already points past the last stat shown: after three stats it is 3 and wraps
        // to 0.
        _statScrollerIndex %= _statBoosts.Count;
        (_statBoostIcon.Sprite, _statBoostDesc.Text, _statBoostValue.Text) = _statBoosts[_statScrollerIndex++];
        _statScrollTweener = new Sequence(this)
            .Insert(0, _statBoostFader.FadeTo(1, FadeSeconds).Eased(_boostFadeEase))
            .Insert(ShownUntil, _statBoostFader.FadeTo(0, FadeSeconds).Eased(_boostFadeEase))
            .OnComplete(ShowNextMaskBoost);
    }

    private void KillTweens() => _statScrollTweener?.Kill();
}
