/*
 * Chooses a camera pose for each state and brings the camera there. TriggerCameraMove runs while
 * feState is still the old state and picks between a snap, a visible move and a cut through black.
 * Cuts, fades and blurs run as routines over several frames, so _moveCamFrom and _moveCamTo record
 * the latest wish and let an overtaken cut leave the camera alone. Fades only start when asked
 * for; whoever needs the black picture waits with UntilFadeEnds.
 */
namespace FE;

// Where the menu camera stands for each state, and how it gets there: by a move, a snap or a cut through black.
public sealed partial class Director
{
    public const float DefaultFadeSpeed = 1;

    public Cameraman _videoMain = null!;
    public CompositingCamera _compositing = null!;

    public CameraData _camDataInitial = null!;
    public CameraData _camDataPostTitles = null!;
    public CameraData _camDataOutsideVault = null!;
    public CameraData _camDataInsideVault = null!;

    /// <summary>Inside the vault, reached at the pace of the long walk through the door.</summary>
    public CameraData _camDataThroughDoor = null!;
    public CameraData _camDataInsideVanStart = null!;
    public CameraData _camDataInsideVanEnd = null!;
    public CameraData _camDataSniperRoom = null!;

    /// <summary>Inside the vault too, but with the figure to the left of the role screen's panels.</summary>
    public CameraData _camDataProfile = null!;

    /// <summary>Inside the vault too, beside the book of masks.</summary>
    public CameraData _camDataMasks = null!;

    // A cut that finds these changed knows that a later one has taken over.
    private CameraData? _moveCamFrom;
    private CameraData? _moveCamTo;

    private bool _doingCutCameraMove;
    private bool _showingPopupBlur;

    public bool IsFading => _videoMain != null && _videoMain.adjustingFadeBlur;

    public bool IsFaded => _videoMain != null && _videoMain.isFaded;

    /// <summary>
    /// Puts the cameraman back to the full picture, unshifted and unscaled, and then switches off
    /// both its camera and its object.
    /// </summary>
    public static void ClearCamermanState(Cameraman cameraman)
    {
        cameraman.drawRegion = new Rect(0, 0, 1, 1);
        cameraman.texOffset = Vector2.Zero;
        cameraman.texScale = 1;
        cameraman.ownedCamera.Enabled = false;
        cameraman.Object.Active = false;
    }

    /// <summary>
    /// Returns at once while the fade runs on; without a live cameraman it does nothing.
    /// </summary>
    public void FadeOut(float speedScale) => _videoMain.Live()?.ChangeFadeLevel(Cameraman.FullyFaded, snap: false, 0, speedScale);

    public void FadeIn(float speedScale) => _videoMain.Live()?.ChangeFadeLevel(Cameraman.NoFade, snap: false, 0, speedScale);

    public void Blur() => _videoMain.Live()?.ChangeBlurLevel(Cameraman.Blurry, snap: false, 0, DefaultFadeSpeed);

    public void Focus() => _videoMain.Live()?.ChangeBlurLevel(Cameraman.NoBlur, snap: false, 0, DefaultFadeSpeed);

    public void TransitionToPopupView(bool showing)
    {
        // A repeated notice changes nothing and must not start a second routine.
        if (showing == _showingPopupBlur)
            return;
        _showingPopupBlur = showing;
        StartRoutine(SettleBlur());
    }

    public void SnapCameraMove(CameraData to, bool raiseLights)
    {
        // Setting both makes a cut that is still waiting in the dark skip its own snap and move,
        // provided its poses are different ones.
        _moveCamFrom = _moveCamTo = to;
        _videoMain.SnapTo(to);
        if (raiseLights)
            _videoMain.ChangeFadeLevel(Cameraman.NoFade, snap: true, 0, DefaultFadeSpeed);
    }

    /// <summary>An overlay has no pose of its own: the camera stays where it is, or where it is going.</summary>
    public CameraData FindReferenceCamera(FlowState? state)
    {
        // Without a live state the pose is that of the state the director boots into.
        state = state.Live() ?? _bootInto;
        if (state._overlayUI)
            return _videoMain.Target.Live() ?? _moveCamTo!;
        if (state == _feDefinition._titleScreen)
            return _camDataInitial;
        if (IsAnyOf(state, _feDefinition._profile, _feDefinition._levelSelect))
            return _camDataProfile;
        if (state == _feDefinition._mask_store)
            return _camDataMasks;
        return IsAnyOf(state, _feDefinition._registeredUserBoot, _feDefinition._postRegistration)
            ? _camDataOutsideVault
            : _camDataInsideVault;
    }

    public IEnumerator DoCutSlavedCameraMove(Camera master)
    {
        FadeOut(DefaultFadeSpeed);
        yield return UntilFadeEnds();
        // The camera changes hands only once the picture is black, so the jump is not seen.
        _videoMain.SlaveTo(master);
        yield return Wait.Seconds(_feDefinition._fadeHold);
        FadeIn(DefaultFadeSpeed);
    }

    private Wait UntilFadeEnds() => Wait.While(() => IsFading);

    private IEnumerator SettleBlur()
    {
        yield return UntilFadeEnds();
        // The flag is read after the wait, not before. If a popup opens and closes during one
        // fade, both routines end in Focus.
        if (_showingPopupBlur)
            Blur();
        else
            Focus();
    }

    /// <summary>The states that can follow the titles' blackness bring the picture up themselves.</summary>
    private void UpdateFade(FlowState state)
    {
        if (
            state == _feDefinition._registeredUserBoot
            || (IsFaded && IsAnyOf(state, _feDefinition._userAccountDisabled, _feDefinition._deviceLimitReached))
        )
        {
            FadeIn(DefaultFadeSpeed);
        }
    }

    private void TriggerCameraMove(FlowState target)
    {
        Definition flow = _feDefinition;
        // These targets are reached by a cut from wherever the camera is, even on the very first
        // state.
        if (IsAnyOf(target, flow._mmVan, flow._sniperRoom, flow._endOfRound))
        {
            TriggerCutCameraMove(target);
            return;
        }

        CameraData pose = FindReferenceCamera(target);
        // This is the same place as inside the vault, but only those who come from outside the
        // door get the slow walk.
        if (pose == _camDataInsideVault && IsAnyOf(feState, flow._registeredUserBoot, flow._postRegistration))
            pose = _camDataThroughDoor;
        bool vaultTakesOver = feState == flow._endOfRound && target == flow._enterVault && EnterVault.isEOR;
        // Nothing is to be seen of a journey here: there is no earlier state, the vault takes over
        // from the end of the round, or the titles begin. The lights are raised only on a first
        // state after an ejection.
        if (feState == null || vaultTakesOver || target == flow._titleScreen)
        {
            SnapCameraMove(pose, raiseLights: feState == null && WasEjected);
        }
        else if (pose != _videoMain.Target)
        {
            // There is no way for the camera from one place to another.
            if (feState == flow._endOfRound || (feState == flow._mmVan && target == flow._gadgetStore) || !_videoMain.IsInSetOf(pose))
                TriggerCutCameraMove(target);
            else
                _videoMain.ExecuteMove(_moveCamTo = pose);
        }
    }

    private void TriggerCutCameraMove(FlowState target)
    {
        // The van is the one cut with two poses: the camera appears at the first and travels to
        // the second.
        if (IsAnyOf(target, _feDefinition._mmVan, _feDefinition._endOfRound))
            StartRoutine(DoCutCameraMove(_camDataInsideVanStart, _camDataInsideVanEnd, instantFade: false));
        else if (target == _feDefinition._sniperRoom)
            CutTo(_camDataSniperRoom, instantFade: false);
        else
            CutTo(FindReferenceCamera(target), instantFade: feState == _feDefinition._endOfRound);
    }

    private void CutTo(CameraData pose, bool instantFade) => StartRoutine(DoCutCameraMove(pose, pose, instantFade));

    private IEnumerator DoCutCameraMove(CameraData from, CameraData to, bool instantFade)
    {
        // For the van the order is black, snap to the start, hold, set off for the end, and only
        // then light, so the picture opens on a camera in motion. Where both poses are the same,
        // the move is left out.
        _doingCutCameraMove = true;
        (_moveCamFrom, _moveCamTo) = (from, to);
        _videoMain.ChangeFadeLevel(Cameraman.FullyFaded, instantFade, 0, DefaultFadeSpeed);
        yield return UntilFadeEnds();
        // A later snap or cut to another pose has replaced this value, and snapping now would undo
        // it. The routine still goes on to clear its flag and raise the picture.
        if (_moveCamFrom == from)
            _videoMain.SnapTo(from);
        yield return Wait.Seconds(_feDefinition._fadeHold);
        if (from != to && _moveCamTo == to)
            _videoMain.ExecuteMove(to);
        _doingCutCameraMove = false;
        FadeIn(DefaultFadeSpeed);
    }
}
