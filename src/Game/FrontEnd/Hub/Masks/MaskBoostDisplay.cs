/*
 * Rotates a single line through a mask's dodge name and its boosts. Configure rebuilds the list
 * and calls ShowNext, which fades an entry in and out and is called again when that sequence
 * completes. The round goes on until OnDisable or another Configure kills it.
 */
using static Heist.Constants;

namespace FE;

/// <summary>One line that tells, in turn, a mask's way of dodging and each of its boosts.</summary>
public sealed class MaskBoostDisplay : Component
{
    public Group _maskBoostFader = null!;
    public Image _maskBoostIcon = null!;
    public Label _maskBoostDesc = null!;
    public Label _maskBoostValue = null!;
    public float _boostGapDelay = 2;
    public float _boostFadeSpeed = 0.15f;
    public Ease _boostFadeEase;
    public Sprite _spriteBoostName = null!;
    public BoostIcons _looks = null!;

    private readonly List<SalesPopupFeatureItem.StatDisplayItem> maskBoosts = [];
    private Sequence? _maskScrollTweener;
    private int _maskScrollerIndex;

    public void Configure(Commodity commodity)
    {
        // The cast throws for any commodity that is not a mask.
        var mask = (ThiefMask)commodity;
        _maskScrollTweener?.Kill();
        maskBoosts.Clear();
        maskBoosts.Add(new(_spriteBoostName, mask.dodgeName, ""));
        maskBoosts.AddRange(_looks.Describe(mask));

        (_maskBoostFader.Object.Active, _maskScrollerIndex) = (true, -1);
        ShowNext();
    }

    protected override void OnDisable() => _maskScrollTweener?.Kill();

    private void ShowNext()
    {
        // Configure starts the index at -1, so the first entry is 0; three entries run 0, 1, 2, 0.
        // The dodge name is always in the list, so the divisor is at least 1.
        _maskScrollerIndex = (_maskScrollerIndex + 1) % maskBoosts.Count;
        (_maskBoostIcon.Sprite, _maskBoostDesc.Text, _maskBoostValue.Text) = maskBoosts[_maskScrollerIndex];
        // A lone entry stays fully visible and needs no sequence.
        _maskBoostFader.Alpha = maskBoosts.Count == 1 ? 1 : 0;
        if (maskBoosts.Count == 1)
            return;
        _maskScrollTweener = new Sequence(this)
            .Insert(0, _maskBoostFader.FadeTo(1, _boostFadeSpeed).Eased(_boostFadeEase))
            .Insert(_boostGapDelay, _maskBoostFader.FadeTo(0, _boostFadeSpeed).Eased(_boostFadeEase))
            .OnComplete(ShowNext);
    }
}
