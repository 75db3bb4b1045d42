namespace Server;

/// <summary>
/// The game's server without any transport: it is handed the frames of its peers and gives them theirs. It has no thread and no lock;
/// its calls must come one after the other.
/// </summary>
public sealed partial class GameServer
{
    public const string Version = "1.0.1";

    private const long PushInterval = 200;
    private const long TidyInterval = TimeSpan.MillisecondsPerHour;

    private readonly List<Peer> peers = [];
    private readonly ServerSettings settings;
    private readonly ServerLog log;
    private readonly RecordStore store;
    private readonly Accounts accounts;
    private readonly CommandTable commands;
    private long latestTime = 1;
    private long nextPushTime;
    private long nextTidyTime;
    private bool tuningSignalDue;

    public GameServer(ServerSettings settings)
    {
        this.settings = settings;
        log = new ServerLog(settings);
        store = new RecordStore(settings.Folder, log);
        accounts = new Accounts(store);
        commands = new CommandTable([typeof(GameServer).Assembly, .. settings.MoreCommands]);
        Tidy();
    }

    /// <summary>Switching it on asks every client to finish and leave; new sessions are turned away until it is off again.</summary>
    public bool InMaintenance
    {
        get;
        set
        {
            if (value && !field)
                Signal("maintenance");
            field = value;
        }
    }

    /// <summary>Milliseconds since 1970 UTC; never backwards, whatever is done to the machine's clock.</summary>
    private long Now => latestTime = Math.Max(latestTime, Vq8.TimeHelper.ToMillisecondsSinceEpoch(settings.Clock()));

    public void Admit(Peer peer) => peers.Add(peer);

    /// <summary>The peer's connection has ended. Frames of it that are still on their way are ignored.</summary>
    public void Forget(Peer peer) => peers.Remove(peer);

    /// <summary>To be called several times a second. Sends what has happened to records that their followers did not ask for.</summary>
    public void Tick()
    {
        if (Now < nextPushTime)
            return;
        nextPushTime = Now + PushInterval;
        PushNews();
        if (tuningSignalDue && !peers.Exists(static peer => peer.InRound))
        {
            tuningSignalDue = false;
            Signal("tuning");
        }
        if (Now >= nextTidyTime)
            Tidy();
    }

    /// <summary>Changes records on nobody's request, as an operator or a timed job does.</summary>
    public void Change(Action<Transaction> work)
    {
        var records = new Transaction(store, Now);
        work(records);
        records.Commit();
    }

    /// <summary>Publishes what the settings' tuning file holds, or no overrides when there is none. A faulty file changes nothing.</summary>
    public void LoadTuning()
    {
        try
        {
            JsonNode? tables = File.Exists(settings.TuningFile) ? JsonNode.Parse(File.ReadAllText(settings.TuningFile)) : null;
            bool changed = false;
            Change(records =>
            {
                TuningRecord.Publish(records, tables?.AsObject() ?? []);
                changed = records.Changed.Any();
            });
            tuningSignalDue |= changed && peers.Count > 0;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or ArgumentException || AtomicFile.IsStorageFailure(e))
        {
            log.Fault($"{settings.TuningFile} was not published: {e.Message}");
        }
    }

    private void PushNews()
    {
        for (int i = peers.Count - 1; i >= 0; i--)
            PushNews(peers[i], except: null);
    }

    private void PushNews(Peer peer, RecordKey? except)
    {
        foreach ((RecordKey key, long seen) in peer.Seen)
        {
            bool heldBack = peer.InRound && key.Model is Models.User or Models.Tuning;
            if (key != except && !heldBack && store.Find(key) is { } record && record.Revision > seen)
                Push(peer, record);
        }
    }

    private void Push(Peer peer, Record record) =>
        peer.Send(Wire.Frame(LinkCommands.Sync, Wire.PushIndex, Now, error: null, json => new RecordNews().Write(json, record, peer)));

    private void Signal(string text)
    {
        foreach (Peer peer in peers.ToArray())
            peer.Send(text);
    }

    private void Expel(Peer peer, string reason)
    {
        log.Note($"Closed a connection: {reason}.");
        Forget(peer);
        peer.HangUp();
    }

    private void Tidy()
    {
        nextTidyTime = Now + TidyInterval;
        HashSet<RecordKey> inUse = [.. peers.SelectMany(peer => peer.Seen.Keys.Append(peer.Session?.Key ?? default))];
        store.Unload(inUse.Contains);
        store.DeleteOlder(Models.Session, settings.Clock().AddMilliseconds(-Limits.SessionLife), inUse.Contains);
    }
}
