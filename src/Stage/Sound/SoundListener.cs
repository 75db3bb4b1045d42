namespace Stage;

/// <summary>The ears. Of several running listeners, the one enabled last hears.</summary>
public sealed class SoundListener : Component
{
    private static readonly List<SoundListener> Running = [];

    [ReturnsLive]
    public static SoundListener? Current => Running.Count > 0 ? Running[^1].Live() : null;

    protected override void OnEnable() => Running.Add(this);

    protected override void OnDisable() => Running.Remove(this);
}
