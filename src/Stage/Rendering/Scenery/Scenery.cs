namespace Stage;

/// <summary>
/// Everything of a place that stands still. It is only described here: a window has it built in the details that its quality needs,
/// bakes the lamps into it and keeps the result in the cache folder. Of several, the one enabled last is shown.
/// </summary>
public sealed class Scenery : Component
{
    private static readonly List<Scenery> Running = [];
    private static readonly List<Scenery> Coming = [];

    private readonly HashSet<int> hiddenGroups = [];
    private Task<BakedScenery>? stock;
    private bool isAskedFor;
    private bool isStockFull;

    /// <summary>Names the file in the cache, which holds until the assembly of <see cref="Build"/> changes. Null keeps nothing.</summary>
    public string? CacheName { get; set; }

    /// <summary>Whatever else the model depends on, such as the text of a table.</summary>
    public string CacheKey { get; set; } = "";

    /// <summary>Builds the model. Runs on worker threads, for several details at once, and never without a window.</summary>
    public Func<Detail, Model> Build { get; set; } = _ => new Model();

    /// <summary>In world space, as the model is: where floors get sharp light, and things throw shadows.</summary>
    public Bounds Field { get; set; } = new(new(-40, -10, -40), new(40, 20, 40));

    internal static Scenery? Current => Running.Count > 0 ? Running[^1] : null;

    /// <summary>False while <see cref="PrepareAhead"/> still has it on the other thread.</summary>
    public bool IsBaked => stock?.IsCompleted != false;

    /// <summary>The first of those that are prepared ahead, once the graphics device can have it.</summary>
    internal static Scenery? Next
    {
        get
        {
            Coming.RemoveAll(static scenery => scenery == null);
            return Coming.Count > 0 && Coming[0].IsBaked ? Coming[0] : null;
        }
    }

    internal IDisposable? DeviceCopy { get; set; }

    /// <summary>
    /// Has it read from the cache, or baked into it, on another thread and after those that were asked for earlier, so that no frame is
    /// held up when it is first shown. Answers whether that is done, which it is at once where nobody watches the clock.
    /// </summary>
    public bool PrepareAhead()
    {
        if (!isAskedFor && CacheName != null && Graphics.Device is { } device && World.Host.IsRealTime)
        {
            (stock, isStockFull) = (SceneryCache.Stock(this, device.DrawsFullDetail), device.DrawsFullDetail);
            Coming.Add(this);
        }
        isAskedFor = true;
        return !Coming.Contains(this);
    }

    /// <summary>Has it baked into the cache on another thread, for a place that is yet to be built.</summary>
    public void FillCache()
    {
        if (Graphics.Device is { } device && World.Host.IsRealTime)
            SceneryCache.Stock(this, device.DrawsFullDetail);
    }

    /// <summary>Shows or hides the pieces of a group, with their shadows.</summary>
    public void Show(int group, bool shown) => _ = shown ? hiddenGroups.Remove(group) : hiddenGroups.Add(group);

    public bool IsShown(int group) => group == 0 || !hiddenGroups.Contains(group);

    /// <summary>What was made ahead, if it is ready and of this detail. It is handed out once: afterwards the graphics card has it.</summary>
    internal BakedScenery? TakeStock(bool full)
    {
        BakedScenery? ready = stock is { IsCompletedSuccessfully: true } && isStockFull == full ? stock.Result : null;
        stock = null;
        return ready;
    }

    internal void NoticePrepared() => Coming.Remove(this);

    protected override void OnEnable() => Running.Add(this);

    protected override void OnDisable() => Running.Remove(this);

    protected override void OnDestroy() => DeviceCopy?.Dispose();
}
