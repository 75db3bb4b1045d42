using System.Reflection;

namespace Vq8;

/// <summary>A few health figures of the running client. They ride on the next request that is queued, once.</summary>
public sealed class ClientStats : Component
{
    private const int MAX_PENDING = 101;

    private static readonly string[] Ids =
    [
        .. Enum.GetNames<Stat>().Select(name => typeof(Stat).GetField(name)!.GetCustomAttribute<IdAttribute>()!.id),
    ];

    private static ClientStats? instance;

    private readonly Lock gate = new();
    private List<Metric>? pendingStats;
    private float fpsAccum;
    private int fpsFrames;
    private string fpsContext = "main";
    private float fpsLastSentTime = 10;
    private float fpsUpdateTime = 10;

    public enum Stat
    {
        [Id("client_fps")]
        FPS,

        [Id("client_low_memory")]
        LowMemory,

        [Id("client_latency")]
        Latency,

        [Id("client_crash")]
        Crash,

        [Id("client_warning")]
        Warning,

        [Id("client_error")]
        Error,

        [Id("client_exception")]
        Exception,
    }

    public static ClientStats? Instance => instance;

    /// <summary>From any thread. Refused before the collector has started.</summary>
    public void RecordStat(Stat stat, float value, string? labels = null)
    {
        lock (gate)
        {
            if (pendingStats is not { Count: >= MAX_PENDING })
            {
                pendingStats?.Add(new Metric(Ids[(int)stat], value, labels));
                return;
            }
        }
        Debug.LogError("ClientStats: too many stats");
    }

    public void RecordLog(LogKind type)
    {
        if (type != LogKind.Log)
        {
            RecordStat(
                type switch
                {
                    LogKind.Warning => Stat.Warning,
                    LogKind.Exception => Stat.Exception,
                    _ => Stat.Error,
                },
                1
            );
        }
    }

    public void RecordFps(int fps)
    {
        if (fps >= 1)
            RecordMean(Stat.FPS, fps, fpsContext);
    }

    /// <summary>One figure waits for each label, however long no request takes it along; a new sample is averaged into it by halves.</summary>
    public void RecordMean(Stat stat, float value, string? labels = null)
    {
        lock (gate)
        {
            for (int i = 0; i < pendingStats?.Count; i++)
            {
                if (pendingStats[i].id != Ids[(int)stat] || pendingStats[i].labels != labels)
                    continue;
                pendingStats[i] = pendingStats[i] with { value = (pendingStats[i].value + value) * 0.5f };
                return;
            }
        }
        RecordStat(stat, value, labels);
    }

    /// <summary>Labels the samples from now on. The first of them is taken after two intervals, when loading has settled.</summary>
    public void SetFpsContext(string context, float updateTime = 0)
    {
        fpsContext = context;
        if (updateTime > 0)
            fpsUpdateTime = updateTime;
        fpsLastSentTime = Clock.Time + fpsUpdateTime;
    }

    /// <summary>Writes the "stats" member into the open object of a frame, when anything is pending.</summary>
    public void InjectStats(Json json)
    {
        lock (gate)
        {
            if (pendingStats is not { Count: > 0 })
                return;
            json.Name("stats").BeginArray();
            foreach (Metric metric in pendingStats)
                json.BeginArray().Value(metric.id).Value(metric.value).Value(metric.labels).EndArray();
            json.EndArray();
            pendingStats.Clear();
        }
    }

    protected override void OnStart()
    {
        instance = this;
        pendingStats = new List<Metric>(8);
        Watchdog.FindOrCreate(this);
        if (DeviceHelper.CrashDetected)
            RecordStat(Stat.Crash, 1);
    }

    protected override void OnStep()
    {
        fpsAccum += 1 / Clock.PictureSeconds;
        fpsFrames++;
        if (Clock.Time - fpsLastSentTime <= fpsUpdateTime)
            return;

        float mean = fpsAccum / fpsFrames;
        fpsAccum = 0;
        fpsFrames = 0;
        fpsLastSentTime = Clock.Time;
        RecordFps(float.IsFinite(mean) ? (int)mean : int.MinValue);
    }

    protected override void OnDestroy() => instance = null;

    /// <summary>The name of a kind of figure on the wire.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class IdAttribute(string id) : Attribute
    {
        public readonly string id = id;
    }

    private readonly record struct Metric(string id, float value, string? labels);
}
