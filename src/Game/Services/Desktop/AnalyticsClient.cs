namespace Heist;

/// <summary>The desktop's analytics service: a file of JSON lines, written off the frame, and the one before it. Nothing leaves the machine.</summary>
public static class AnalyticsClient
{
    public const int LARGEST_FILE = 1 << 20;

    private const float SLOW_START_SECONDS = 10;

    private static Task writing = Task.CompletedTask;
    private static bool warned;

    static AnalyticsClient() =>
        World.ShuttingDown += () =>
        {
            Flush();
            (Fault, warned) = (Faults.None, false);
        };

    public enum Faults
    {
        None,
        Slow,

        /// <summary>Never says that it has started, and keeps nothing.</summary>
        Silent,

        /// <summary>Starts, and then loses every event.</summary>
        Failing,
    }

    public static Faults Fault { get; set; }

    public static string FilePath => Path.Combine(Folders.Persistent, "analytics", "events.jsonl");

    public static bool Initialized =>
        Fault switch
        {
            Faults.Silent => false,
            Faults.Slow => Clock.RealTime >= SLOW_START_SECONDS,
            _ => true,
        };

    /// <summary>The payload is read later, on another thread: it must not be changed afterwards.</summary>
    public static void SendEvent(string name, AnalyticsPayload payload)
    {
        if (Fault is Faults.Silent or Faults.Failing)
            return;
        Debug.ILog($"Analytics {name}");
        (string path, DateTime time) = (FilePath, Clock.UtcNow);
        writing = writing.ContinueWith(_ => Append(path, AnalyticsJson.Line(time, name, payload)), TaskScheduler.Default);
    }

    public static void SendRevenue(
        string currency,
        float amount,
        string productSKU,
        string productName,
        string category,
        int quantity,
        float price
    ) =>
        SendEvent(
            "revenue",
            new AnalyticsPayload()
                .With("currency", currency)
                .With("amount", amount)
                .With("productSKU", productSKU)
                .With("productName", productName)
                .With("category", category)
                .With("quantity", quantity)
                .With("price", price)
        );

    /// <summary>Waits until everything sent is in the file.</summary>
    public static void Flush() => writing.Wait();

    private static void Append(string path, string line)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (new FileInfo(path) is { Exists: true } file && file.Length + line.Length >= LARGEST_FILE)
                file.MoveTo(Path.ChangeExtension(path, ".old.jsonl"), overwrite: true);
            File.AppendAllText(path, line + "\n");
        }
        catch (Exception e) when (AtomicFile.IsStorageFailure(e))
        {
            if (!warned)
                Debug.LogWarning($"Analytics events are being lost: {e.Message}");
            warned = true;
        }
    }
}
