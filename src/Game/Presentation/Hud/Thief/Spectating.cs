/*
 * Lets a thief page through camera views while a panel fades in or out around them. The view held
 * in _view decides whether he is spectating: BeginSpectating takes the current one, the two click
 * handlers replace it and EndSpectating clears it. ShowPanel only starts a fade; OnStep carries it
 * on frame by frame and also refreshes the round clock.
 */
namespace FE;

/// <summary>The panel over the security cameras that a thief watches once he is out of the round.</summary>
public sealed class Spectating : Component
{
    public Group rootGroup = null!;
    public float _showFadeTime = 0.3f;
    public Animator buddyAnimator = null!;
    public Label cameraLabel = null!;
    public Label timer = null!;
    public SceneObject jammed = null!;
    public SceneObject tutorial = null!;
    public UISpotEffectOnCue? _channelChange;

    private CCTVCamView? _view;
    private int _lastTimerUpdate;
    private Fade _showState;
    private float _showTimer;

    private enum Fade
    {
        Idle,
        In,
        Out,
    }

    public bool IsSpectating => _view != null;

    public static string GetText(string key) => Texts.Get(HudRules.CORE_TEXT, key);

    public static string FormatText(string key, params object[] arguments) => Texts.Format(HudRules.CORE_TEXT, key, arguments);

    public void BeginSpectating()
    {
        if (IsSpectating)
            return;
        if (CCTVCam.Instance != null)
            Watch(CCTVCam.Instance.CurrentView);
        SetTarget(_view);
        // The buddy shows when no camera view could be taken.
        buddyAnimator.SetBool(HudParams.Show, !IsSpectating);
        _channelChange.Live()?.CueWithName("onShow");
    }

    public void EndSpectating()
    {
        // The view is cleared inside the argument, so IsSpectating is already false when the panel
        // starts to fade out.
        if (IsSpectating)
            SetTarget(_view = null);
    }

    public void OnClickPrevious()
    {
        if (CCTVCam.Instance != null)
            Watch(CCTVCam.Instance.SelectPreviousView());
    }

    public void OnClickNext()
    {
        if (CCTVCam.Instance != null)
            Watch(CCTVCam.Instance.SelectNextView());
    }

    public void SetTarget(CCTVCamView? view) => ShowPanel(view != null);

    public void ShowPanel(bool show)
    {
        Fade wanted = show ? Fade.In : Fade.Out;
        // A fade already running the same way is left alone; one running the other way is
        // replaced, with its timer back at 0.
        if (wanted == _showState)
            return;
        rootGroup.Object.Active = true;
        (_showState, _showTimer) = (wanted, 0);
    }

    /// <summary>
    /// The index counts from 0 and the label from 1, so index 0 reads as camera 1.
    /// </summary>
    public void UpdateLabel(int index) => cameraLabel.Text = FormatText("CAMERA_LABEL", index + 1);

    protected override void OnCreate()
    {
        rootGroup.Object.Active = tutorial.Active = false;
        rootGroup.Alpha = 0;
    }

    // An animator forgets its parameters while its object is switched off, as the display is until play begins.
    protected override void OnEnable() => buddyAnimator.SetBool(HudParams.Show, !IsSpectating);

    protected override void OnStep()
    {
        if (_showState != Fade.Idle)
            StepFade();
        if (GameController.instance != null)
            RoundClock.Show(GameController.instance, timer, jammed, tutorial, ref _lastTimerUpdate);
    }

    private void Watch(CCTVCamView? view)
    {
        _view = view;
        UpdateLabel(CCTVCam.Instance!.CurrentViewIndex);
    }

    private void StepFade()
    {
        // Capped at the full time so that the fraction ends at exactly 1. With 0.3 seconds, 0.15
        // is half way and eases to 0.125: alpha 0.125 going in, 0.875 going out.
        _showTimer = MathF.Min(_showFadeTime, _showTimer + Clock.Delta);
        float eased = Ease.InCubic.At(_showTimer / _showFadeTime);
        rootGroup.Alpha = _showState == Fade.In ? eased : 1 - eased;
        if (_showTimer < _showFadeTime)
            return;
        // The object goes off only after a fade out has finished, as it must stay on to be seen
        // fading.
        rootGroup.Object.Active = _showState == Fade.In;
        _showState = Fade.Idle;
    }
}
