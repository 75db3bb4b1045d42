namespace Content.Screens;

/// <summary>Keeps a sign of waiting unseen for its first half second, since most waits are over by then, and then lets it breathe.</summary>
public sealed class Patience : Component
{
    public const float Delay = 0.5f;

    /// <summary>The share by which it fades with each breath.</summary>
    public float Breath { get; init; } = 0.3f;

    private Group group = null!;
    private float waited;

    protected override void OnEnable()
    {
        group = Object.GetOrAdd<Group>();
        group.Alpha = waited = 0;
    }

    protected override void OnLateStep()
    {
        waited += Clock.UnscaledDelta;
        group.Alpha = MathF.Min((waited - Delay) / Theme.Normal, 1 - Breath * (0.5f - 0.5f * MathF.Sin(waited * 4)));
    }
}
