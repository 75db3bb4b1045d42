namespace Stage;

/// <summary>A change over time. It starts by itself with the next step of the tweens and ends silently with its target.</summary>
public class Tween
{
    private readonly Mortal? target;
    private readonly Action? begin;
    private readonly Action<float>? apply;
    private Ease ease = Ease.OutQuad;
    private Curve? curve;
    private Action? completed;
    private Action? killed;
    private float delay;
    private float elapsed;
    private bool begun;

    /// <param name="target">What it changes; null when nothing that can die.</param>
    /// <param name="seconds">How long it takes.</param>
    /// <param name="begin">Reads the start values, when the tween's turn has come.</param>
    /// <param name="apply">Gets the eased progress, 1 exactly at the end.</param>
    public Tween(Mortal? target, float seconds, Action? begin, Action<float>? apply)
    {
        this.target = target;
        this.begin = begin;
        this.apply = apply;
        Duration = seconds;
        Tweens.Add(this);
    }

    public float Duration { get; protected set; }

    /// <summary>Neither completed nor killed.</summary>
    public bool IsActive { get; private set; } = true;

    /// <summary>A sequence gives it its time.</summary>
    internal bool IsNested { get; set; }

    internal bool UsesRealTime { get; private set; }

    internal float End => delay + Duration;

    public Tween Eased(Ease by) => With(ref ease, by);

    public Tween Eased(Curve by) => With(ref curve, by);

    public Tween Delayed(float seconds) => With(ref delay, seconds);

    public Tween OnComplete(Action? action) => With(ref completed, action);

    /// <summary>Called once when the tween ends, whether completed or killed.</summary>
    public Tween OnKill(Action? action) => With(ref killed, action);

    /// <summary>Lets it ignore the time scale.</summary>
    public Tween InRealTime()
    {
        UsesRealTime = true;
        return this;
    }

    /// <summary>Ends it where it is, without completing. Harmless when it has ended.</summary>
    public virtual void Kill()
    {
        if (IsActive)
        {
            IsActive = false;
            killed?.Invoke();
        }
    }

    internal bool Changes(Mortal thing) => ReferenceEquals(target, thing);

    internal void Advance(float seconds) => MoveTo(elapsed += seconds);

    internal void MoveTo(float time)
    {
        if (!ReferenceEquals(target, null) && target == null)
            IsActive = false;

        if (!IsActive || time < delay)
            return;

        bool ends = time >= End;
        Show(time - delay, ends);
        if (ends && IsActive)
        {
            completed?.Invoke();
            Kill();
        }
    }

    private protected virtual void Show(float time, bool ends)
    {
        if (!begun)
        {
            begun = true;
            begin?.Invoke();
        }

        float t = ends ? 1 : time / Duration;
        apply?.Invoke(curve?.Evaluate(t) ?? ease.At(t));
    }

    private Tween With<T>(ref T setting, T value)
    {
        setting = value;
        return this;
    }
}
