namespace Tarvik.UIAnim;

/// <summary>An animation that a scene sets up and starts. It plays in passes of random length, with random pauses when it loops.</summary>
public abstract class UIAnimBase : Component, IUIAnim
{
    public float durationMin = 1;
    public float durationMax = 1;
    public float delayMin = 1;
    public float delayMax = 1;
    public float initialDelay;
    public AnimType animType = AnimType.Loop;
    public Ease ease = Ease.Linear;
    public bool useCurve;
    public Curve curve = Curves.Rising;
    public EventList OnAnimStart = new();
    public EventList OnAnimComplete = new();
    public EventList OnAnimSpecifiedMidPoint = new();

    /// <summary>The share of a pass after which the mid-point event falls.</summary>
    public float eventMidPoint = 0.5f;

    private Sequence? _animSeq;
    private bool isStopped;

    public enum AnimType
    {
        /// <summary>One pass whenever it is enabled.</summary>
        Once,
        Loop,

        /// <summary>Only when it is told to play.</summary>
        Called,
    }

    public virtual void DoAnimation() { }

    public virtual void Play()
    {
        isStopped = false;
        DoAnimation();
    }

    public virtual void PlayOnce()
    {
        isStopped = true;
        DoAnimation();
    }

    public virtual void Stop() => isStopped = true;

    public virtual void Kill()
    {
        isStopped = true;
        killTweens();
    }

    public virtual Tween ApplyEase(Tween tween) => Eased(tween, useCurve, curve, ease);

    public void killTweens() => _animSeq?.Kill();

    protected static Tween Eased(Tween tween, bool byCurve, Curve curve, Ease ease) => byCurve ? tween.Eased(curve) : tween.Eased(ease);

    protected static void InsertEvent(Sequence sequence, float time, EventList listeners)
    {
        if (listeners.HasBinding)
            sequence.Insert(time, listeners.Raise);
    }

    protected override void OnEnable()
    {
        if (animType != AnimType.Called)
            DoAnimation();
    }

    protected override void OnDisable() => killTweens();

    /// <summary>Takes the place of the one that runs.</summary>
    protected Sequence NewSequence()
    {
        killTweens();
        return _animSeq = new Sequence(this);
    }

    protected Tween Progress(float duration, Action<float> update) => Tweens.Value(0, 1, duration, update, this);

    /// <summary>Plays the tweens together, as one pass with its events.</summary>
    /// <param name="tweens">Makes them for the duration that was drawn.</param>
    protected void PlayPass(Func<float, IEnumerable<Tween>> tweens)
    {
        Sequence pass = NewSequence();
        float duration = Dice.Range(durationMin, durationMax);
        InsertEvent(pass, initialDelay, OnAnimStart);
        foreach (Tween tween in tweens(duration))
            pass.Insert(initialDelay, ApplyEase(tween));
        InsertEvent(pass, initialDelay + duration * eventMidPoint, OnAnimSpecifiedMidPoint);
        pass.OnComplete(EndPass);
    }

    private void EndPass()
    {
        OnAnimComplete.Raise();
        if (animType == AnimType.Loop && !isStopped && IsRunning)
            NewSequence().Insert(Dice.Range(delayMin, delayMax), StartNextPass);
    }

    private void StartNextPass()
    {
        if (!isStopped)
            DoAnimation();
    }
}
