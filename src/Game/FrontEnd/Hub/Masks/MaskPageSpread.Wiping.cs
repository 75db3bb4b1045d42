namespace FE;

// A spread comes and goes through a window that widens or narrows, while its pages stand still.
public sealed partial class MaskPageSpread
{
    public Element _contentRoot = null!;
    public MaskPageWiper? _wiper;

    /// <summary>The time and the easing of a turn without a wiper.</summary>
    public float _turnTime = 0.5f;
    public Easing.Func _pageTurnEaseFunc = Easing.Func.Sine;
    public Easing.Ease _pageTurnEaseType = Easing.Ease.InOut;

    private Element? _thisRect;
    private Vector2 _initialContentPosition;
    private float _contentWidth;

    public void WipeShow(bool fromLeft, float startDistance, Action? onShow) =>
        StartRoutine(Wipe(shown => ApplyWipe(!fromLeft, shown), startDistance, onShow));

    public void WipeHide(bool fromLeft, float startDistance, Action? onHide)
    {
        foreach (MaskStamp stamp in _newStamps.Keys)
            stamp.HideNewBadge(quick: true);
        StartRoutine(Wipe(gone => ApplyWipe(fromLeft, MathF.Max(1 - gone, 0)), startDistance, onHide));
    }

    public void PeekShow(bool fromLeft, float distance) => ApplyWipe(!fromLeft, Maths.Clamp01(distance / _contentWidth));

    public void PeekHide(bool fromLeft, float distance) => ApplyWipe(fromLeft, Maths.Clamp01(1 - distance / _contentWidth));

    /// <summary>Leaves this share of the spread in view, at the side away from the one that the wipe comes from.</summary>
    public void ApplyWipe(bool fromLeft, float fraction)
    {
        Measure();
        float shift = (fromLeft ? 1 : -1) * MathF.Max(1 - fraction, 0) * _contentWidth / 2;
        _thisRect!.SetExtent(0, _contentWidth * fraction);
        _thisRect.AnchoredPosition = _thisRect.AnchoredPosition with { X = shift };
        _contentRoot.AnchoredPosition = _initialContentPosition - new Vector2(shift, 0);
    }

    /// <summary>The time at which a turn has come so far.</summary>
    public float EstimateTime(float distance)
    {
        Measure();
        if (Ridders.TrySolve(time => Eased(time) * _contentWidth - distance, 0, _turnTime, tolerance: 0.001f, out float solution))
            return solution;
        Debug.LogErrorf(
            "Solution is not bracketed within interval. Desired solution for fn_({0},{1}) = {2}",
            _pageTurnEaseFunc,
            _pageTurnEaseType,
            distance
        );
        return distance / _contentWidth * _turnTime;
    }

    private void Measure()
    {
        if (_thisRect != null)
            return;
        _thisRect = Object.Get<Element>()!;
        (_initialContentPosition, _contentWidth) = (_contentRoot.AnchoredPosition, _thisRect.Rect.Width);
    }

    private float Eased(float time) => Easing.GetFunction(_pageTurnEaseFunc, _pageTurnEaseType)!(time, _turnTime, 0, 1);

    private IEnumerator Wipe(Action<float> apply, float startDistance, Action? onDone)
    {
        for (float time = EstimateTime(startDistance); _wiper != null ? !_wiper.Idle : time < _turnTime; time += Clock.Delta)
        {
            apply(_wiper != null ? _wiper._wipeAmount : Eased(time));
            yield return null;
        }
        apply(1);
        onDone?.Invoke();
    }
}
