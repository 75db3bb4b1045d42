namespace Stage;

/// <summary>
/// Everything of a place that stands still. It is only described here: a window has it built in the details that its quality needs,
/// bakes the lamps into it and keeps the result in the cache folder. Of several, the one enabled last is shown.
/// </summary>
public sealed class Scenery : Component
{
    private static readonly List<Scenery> Running = [];

    private readonly HashSet<int> hiddenGroups = [];
    private Task? baking;

    /// <summary>Names the file in the cache, which holds until the assembly of <see cref="Build"/> changes. Null keeps nothing.</summary>
    public string? CacheName { get; set; }

    /// <summary>Whatever else the model depends on, such as the text of a table.</summary>
    public string CacheKey { get; set; } = "";

    /// <summary>Builds the model. Runs on worker threads, for several details at once, and never without a window.</summary>
    public Func<Detail, Model> Build { get; set; } = _ => new Model();

    /// <summary>In world space, as the model is: where floors get sharp light, and things throw shadows.</summary>
    public Bounds Field { get; set; } = new(new(-40, -10, -40), new(40, 20, 40));

    internal static Scenery? Current => Running.Count > 0 ? Running[^1] : null;

    internal IDisposable? DeviceCopy { get; set; }

    /// <summary>
    /// Has it baked into the cache on another thread, after those that were asked for earlier, so that the frame which first shows
    /// it only has to read it. The task is complete at once where nobody watches the clock.
    /// </summary>
    public Task BakeAhead() =>
        baking ??=
            Graphics.Device is { } device && World.Host.IsRealTime ? SceneryCache.Stock(this, device.DrawsFullDetail) : Task.CompletedTask;

    /// <summary>Shows or hides the pieces of a group, with their shadows.</summary>
    public void Show(int group, bool shown) => _ = shown ? hiddenGroups.Remove(group) : hiddenGroups.Add(group);

    public bool IsShown(int group) => group == 0 || !hiddenGroups.Contains(group);

    protected override void OnEnable() => Running.Add(this);

    protected override void OnDisable() => Running.Remove(this);

    protected override void OnDestroy() => DeviceCopy?.Dispose();
}
