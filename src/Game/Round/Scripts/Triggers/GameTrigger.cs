namespace Heist;

/// <summary>Runs its actions for whatever comes within its radius, and then lets that one alone for a while.</summary>
public abstract class GameTrigger<T> : Component
    where T : Mortal
{
    public float triggerRadius = 1;
    public float triggerPause = 5;
    public GameAction[] triggerActions = [];

    private readonly List<(float time, T what)> paused = [];

    protected abstract IReadOnlyList<T> watched { get; }

    /// <summary>What stays inside fires again after each pause; otherwise it must have left once.</summary>
    protected abstract bool repeats { get; }

    protected abstract Vector3 PositionOf(T what);

    protected abstract bool CanFire(T what);

    protected override void OnStep()
    {
        for (int i = paused.Count - 1; i >= 0; i--)
        {
            (float time, T what) = paused[i];
            if (time > Clock.Delta)
                paused[i] = (time - Clock.Delta, what);
            else if (repeats || !IsInside(what))
                paused.RemoveAt(i);
        }

        for (int i = 0; i < watched.Count; i++)
        {
            T what = watched[i];
            if (!IsInside(what) || !CanFire(what) || IsPaused(what))
                continue;
            foreach (GameAction action in triggerActions)
                action.DoAction(this, what);
            paused.Add((triggerPause, what));
        }
    }

    private bool IsInside(T what) =>
        what != null && Vector3.DistanceSquared(PositionOf(what), Object.Position) <= triggerRadius * triggerRadius;

    private bool IsPaused(T what)
    {
        foreach ((_, T pausing) in paused)
        {
            if (pausing == what)
                return true;
        }
        return false;
    }
}
