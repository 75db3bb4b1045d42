/*
 * Cuts the camera to the case in which a safe is opened, and back. CutToGacha darkens the picture,
 * places the camera by the window's shape and sets it moving before the picture returns;
 * ReturnFromCut undoes this, faded or at once. Both work through _inGatchaCut, IsAtGacha and the
 * shared fade. GachaCaseSelector hands the opening itself to one of two cases, and BeginContainer
 * has to come before OpenContainer or Hurry.
 */
namespace FE;

// The cut to the case in which a safe is opened, and back.
public sealed partial class Director
{
    public GachaBriefcase _gachaBriefcase = null!;
    public GachaBriefcase _premiumGachaCase = null!;

    // A wide window goes from the plain origin to the wide end, any other from the wide origin to the plain end.
    public CameraData _camDataGachaOrigin = null!;
    public CameraData _camDataGachaOriginWideMode = null!;
    public CameraData _camDataGachaEnd = null!;
    public CameraData _camDataGachaEndWideMode = null!;
    public float _widescreenRatioThreshold = 2;

    private GachaCaseSelector _gachaSelector = null!;
    private bool _inGatchaCut;

    public bool IsInCut => _inGatchaCut || _videoMain.isSlaved;

    /// <summary>The picture is the case's: from the dark of the cut to it until the dark of the cut back.</summary>
    public bool IsAtGacha { get; private set; }

    /// <summary>
    /// Width over height: 2400 by 1080 gives 2.22 and is wide at a threshold of 2, while 1920 by
    /// 1080 gives 1.78 and is not.
    /// </summary>
    public bool WideScreenDetected() => (float)Screen.Width / Screen.Height >= _widescreenRatioThreshold;

    public CameraData FindGatchaOrigin() => WideScreenDetected() ? _camDataGachaOrigin : _camDataGachaOriginWideMode;

    public CameraData FindGatchaEnd() => WideScreenDetected() ? _camDataGachaEndWideMode : _camDataGachaEnd;

    public void CutToGacha(Action? onFadingUp, Action? onCutComplete) => StartRoutine(DoCutToGacha(onFadingUp, onCutComplete));

    /// <summary>
    /// Moves the camera without a fade and leaves _inGatchaCut alone; the overload with callbacks
    /// clears that flag first.
    /// </summary>
    public void ReturnFromCut()
    {
        IsAtGacha = false;
        _videoMain.SnapTo(FindReferenceCamera(feState));
    }

    public void ReturnFromCut(bool instant, Action? onFadingUp, Action? onReset)
    {
        // Read before the flag is cleared, because IsInCut depends on it.
        bool wasInCut = IsInCut;
        _inGatchaCut = false;
        if (wasInCut && !instant)
        {
            StartRoutine(DoReturnFromCut(onFadingUp, onReset));
            return;
        }

        if (wasInCut)
            ReturnFromCut();
        // With no fade to wait for, both callbacks run before the method returns, even if there
        // was no cut to return from.
        onFadingUp?.Invoke();
        onReset?.Invoke();
    }

    private IEnumerator DoCutToGacha(Action? onFadingUp, Action? onCutComplete)
    {
        _inGatchaCut = true;
        FadeOut(DefaultFadeSpeed);
        yield return UntilFadeEnds();
        IsAtGacha = true;
        _videoMain.SnapTo(FindGatchaOrigin());
        // The move begins in the dark, ahead of the hold, so the camera is already under way when
        // the picture comes up.
        _videoMain.ExecuteMove(FindGatchaEnd());
        yield return Wait.Seconds(_feDefinition._fadeHold);
        FadeIn(DefaultFadeSpeed);
        onFadingUp?.Invoke();
        onCutComplete?.Invoke();
    }

    private IEnumerator DoReturnFromCut(Action? onFadingUp, Action? onReset)
    {
        FadeOut(DefaultFadeSpeed);
        yield return UntilFadeEnds();
        ReturnFromCut();
        yield return Wait.Seconds(_feDefinition._fadeHold);
        FadeIn(DefaultFadeSpeed);
        onFadingUp?.Invoke();
        yield return UntilFadeEnds();
        onReset?.Invoke();
    }

    private void OnGachaOverlayModeChange(GachaDisplayMode mode)
    {
        // Fading shows the overlay's root and Completed hides it; other modes leave it as it is.
        if (mode is GachaDisplayMode.Fading or GachaDisplayMode.Completed)
            _gachaRoot!.Active = mode == GachaDisplayMode.Fading;
    }

    /// <summary>Chooses by a safe's flavour which of the two cases presents it.</summary>
    private sealed class GachaCaseSelector(GachaBriefcase _standard, GachaBriefcase _premium) : IGachaContainer
    {
        private GachaBriefcase? _selected;

        public void ConcealCases() => _standard.Object.Active = _premium.Object.Active = false;

        public void HideApparatus()
        {
            _standard.HideApparatus();
            _premium.HideApparatus();
        }

        public void ShowApparatus()
        {
            _standard.ShowApparatus();
            _premium.ShowApparatus();
        }

        public void ResetContainer(bool instant)
        {
            _standard.ResetContainer(false);
            _premium.ResetContainer(false);
        }

        public void BeginContainer(Constants.CommodityQuality quality, GachaFlavour flavour)
        {
            // A range test on the enum's order: a flavour inserted between Premium and Seasonal1
            // would count as premium too.
            bool isPremium = flavour is >= GachaFlavour.Premium and <= GachaFlavour.Seasonal1;
            (_premium.Object.Active, _standard.Object.Active) = (isPremium, !isPremium);
            _selected = isPremium ? _premium : _standard;
            _selected.BeginContainer(quality, flavour);
        }

        /// <summary>
        /// Until BeginContainer has chosen a case this does nothing, and onOpened is not called.
        /// </summary>
        public void OpenContainer(Action? onOpened) => _selected.Live()?.OpenContainer(onOpened);

        public void Hurry() => _selected.Live()?.Hurry();
    }
}
