namespace FE;

/// <summary>Something whose show takes a known time.</summary>
public abstract class TimingSource : Component
{
    /// <summary>Seconds.</summary>
    public abstract float Duration { get; }
}
