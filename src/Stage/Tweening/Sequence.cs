namespace Stage;

/// <summary>Tweens and calls on one time line. Like any tween it starts by itself.</summary>
public sealed class Sequence(Mortal? owner = null) : Tween(owner, 0, null, null)
{
    private readonly List<(float Start, Tween Tween)> items = [];

    public Sequence Insert(float time, Tween tween)
    {
        tween.IsNested = true;
        items.Insert(items.FindLastIndex(item => item.Start <= time) + 1, (time, tween));
        Duration = MathF.Max(Duration, time + tween.End);
        return this;
    }

    public Sequence Insert(float time, Action call) => Insert(time, Tweens.After(0, call));

    /// <summary>Adds it after the latest end so far.</summary>
    public Sequence Append(Tween tween) => Insert(Duration, tween);

    public Sequence Append(Action call) => Insert(Duration, call);

    public Sequence AppendPause(float seconds)
    {
        Duration += seconds;
        return this;
    }

    public new Sequence OnComplete(Action? action) => (Sequence)base.OnComplete(action);

    public new Sequence OnKill(Action? action) => (Sequence)base.OnKill(action);

    public override void Kill()
    {
        foreach ((_, Tween tween) in items)
        {
            tween.Kill();
        }

        base.Kill();
    }

    private protected override void Show(float time, bool ends)
    {
        for (int i = 0; i < items.Count && IsActive; i++)
        {
            // Rounding must not leave the last item a hair short of its end.
            items[i].Tween.MoveTo(ends ? float.MaxValue : time - items[i].Start);
        }
    }
}
