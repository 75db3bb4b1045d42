namespace Heist;

// The level's surveillance cameras, through which a thief who is out watches the rest of the round.
public sealed partial class ThiefCamera
{
    private const float CHANNEL_WOBBLE_TIME = 0.3f;

    private CCTVCamView? _cctvView;
    private bool _panelBegun;

    private static FE.Spectating? Panel => FE.ThiefHUD.instance.Live()?.spectating.Live();

    public void BeginSpectating()
    {
        if (CCTVCam.Instance is { } rig)
        {
            if (_cctvView == null)
                SelectView(rig.SelectClosestView(Object.Position));
            ShowTape(true);
        }

        // Without cameras the panel never counts as spectating, and would begin anew in every frame.
        if (!_panelBegun)
            Panel.Live()?.BeginSpectating();
        _panelBegun = Panel != null;
    }

    public void EndSpectating()
    {
        LeaveSurveillance();
        _spectatingCancellation = true;
        LeaveAutomaticViews();
    }

    public void SelectView(CCTVCamView view)
    {
        if (view == _cctvView)
            return;

        _cctvView = view;
        Object.SetPose(view._position, view._rotation);
        targetFOV = view._fieldOfView;
        UpdateFieldOfView();
        _gameCamera.Live()?.screenFader.DoWobble(CHANNEL_WOBBLE_TIME);
    }

    public void UpdateSpectating()
    {
        if (_cctvView == null || CCTVCam.Instance is not { } rig)
            return;

        SelectView(rig.CurrentView);
        UpdateFieldOfView();
    }

    private void ShowTape(bool on) => _gameCamera.Live()?.screenFader.ApplyVCR = on;

    private void LeaveSurveillance()
    {
        (_cctvView, _panelBegun) = (null, false);
        ShowTape(false);
        Panel.Live()?.EndSpectating();
    }

    /// <summary>A thief who is brought back while watching the cameras gets its own view again.</summary>
    private void ReturnFromSurveillance()
    {
        bool wasWatching = _cctvView != null;
        LeaveSurveillance();
        if (!wasWatching)
            return;

        targetFOV = FOV;
        CutBehindThief();
    }
}
