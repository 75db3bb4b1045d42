namespace FE;

/// <summary>The sniper in his room. When his round is asked for he takes aim, the view closes in, and then he accepts it.</summary>
public sealed class VaultSniper : TimingSource
{
    public const string SnipeParam = "Snipe";

    /// <summary>Degrees of view for one unit of the camera bone's scale.</summary>
    public const float FoVPerScale = 1000;

    private const float DefaultFoV = 60;
    private const float WidestFoV = 90;

    public Animator _animator = null!;

    /// <summary>Its scale along x carries the animated field of view.</summary>
    public SceneObject _cameraBone = null!;
    public float _initialDelay = 1;
    public float _animationTime = 3;
    public float _fadeWaitTime = 1;
    public Particles? _vfx;

    private Camera? _animatedCamera;
    private bool _trackAnimation;
    private float _initialFoV;
    private Routine? sniping;

    public override float Duration => _initialDelay + _animationTime;

    public void OnNoteableEvent(Noteable what)
    {
        switch (what)
        {
            case Noteable.RequestPlayRound when Matchmaking.matchRole == GameRole.Sniper:
                sniping = StartRoutine(WaitForSniperAnim());
                break;
            case Noteable.SniperBlackedOut:
                RestoreFoV();
                break;
            case Noteable.SniperReady:
                _trackAnimation = true;
                break;

            // The link was lost during his show: there is no round to accept any more.
            case Noteable.ExitVan:
                StopRoutine(sniping);
                _animator.SetBool(SnipeParam, false);
                break;
        }
    }

    public void RestoreFoV()
    {
        _trackAnimation = false;
        _animatedCamera.Live()?.FieldOfView = _initialFoV;
    }

    protected override void OnStart()
    {
        Director.instance.Live()?.onNoteable += OnNoteableEvent;
        _animatedCamera = _cameraBone.Get<Camera>();
        _initialFoV = _animatedCamera.Live()?.FieldOfView ?? DefaultFoV;
    }

    protected override void OnStep()
    {
        if (_animatedCamera != null && _trackAnimation)
            _animatedCamera.FieldOfView = Math.Clamp(_cameraBone.LocalScale.X * FoVPerScale, 0, WidestFoV);
    }

    protected override void OnDestroy() => Director.instance.Live()?.onNoteable -= OnNoteableEvent;

    private IEnumerator WaitForSniperAnim()
    {
        _animator.SetBool(SnipeParam, true);
        yield return Wait.Seconds(_animationTime);
        Director.instance.Live()?.OnEvent(Noteable.AcceptPlayRound);
    }
}
