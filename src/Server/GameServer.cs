namespace Server;

/// <summary>
/// The game's server without any transport: it is handed the frames of its peers and gives them theirs. It has no thread and no lock;
/// its calls must come one after the other.
/// </summary>
public sealed partial class GameServer : IDisposable
{
    private const long PushInterval = 200;

    /// <summary>Who has slept longer has lost everybody's line.</summary>
    private const long LongestPause = 30_000;

    private const long PauseAfterFailedVisit = 10 * TimeSpan.MillisecondsPerMinute;
    private const long TidyInterval = TimeSpan.MillisecondsPerHour;
    private const string AccessNote = "access";

    private readonly List<Peer> peers = [];
    private readonly Catalogue catalogue = new();
    private readonly ChatService chat = new();
    private readonly ServerSettings settings;
    private readonly ServerLog log;
    private readonly RecordStore store;
    private readonly Accounts accounts;
    private readonly CommandTable commands;
    private readonly ServerClock clock;
    private readonly MatchQueue queue;
    private long nextPushTime;
    private long nextTidyTime;
    private bool isPopulated;

    public GameServer(ServerSettings settings)
    {
        this.settings = settings;
        log = new ServerLog(settings);
        store = new RecordStore(settings.Folder, log, Cards.OfPlayer);
        clock = new ServerClock(settings.Clock);
        accounts = new Accounts(settings);
        queue = new MatchQueue(Tickets, settings.QueueTime);
        commands = new CommandTable([typeof(GameServer).Assembly, .. settings.MoreCommands]);
        RunJob("Recalling who is kept out", records =>
        {
            if (records.House.GetNote(AccessNote) is { Length: > 0 } lastGood)
                Access = AccessRules.Of(ReadObject(lastGood));
        });
        if (settings.IsPublic)
            BreakOffRounds();
        RunJob("Renewing the summaries", _ => store.RenewSummaries());
        Tidy();
    }

    /// <summary>Switching it on asks every client to finish and leave; new sessions are turned away until it is off again.</summary>
    public bool InMaintenance
    {
        get;
        set
        {
            if (value && !field)
            {
                BreakOffRounds();
                Signal("maintenance");
            }
            field = value;
        }
    }

    /// <summary>Who is kept out. It holds for every request from now on.</summary>
    public AccessRules Access
    {
        get => accounts.Access;
        set => accounts.Access = value;
    }

    /// <summary>For the <see cref="Relay"/>.</summary>
    public Tickets Tickets { get; } = new();

    private long Now => clock.Now;

    public void Admit(Peer peer) => peers.Add(peer);

    /// <summary>The peer's connection has ended. Frames of it that are still on their way are ignored.</summary>
    public void Forget(Peer peer)
    {
        peers.Remove(peer);
        chat.Forget(peer);
        queue.Forget(peer);
        Miss(peer);
    }

    /// <summary>To be called several times a second. Sends what has happened to records that their followers did not ask for.</summary>
    public void Tick()
    {
        if (Now < nextPushTime)
            return;
        if (settings.IsPublic && nextPushTime > 0 && Now - nextPushTime > LongestPause)
            BreakOffRounds();
        nextPushTime = Now + PushInterval;
        SeeOffTheMissed();
        if (!queue.IsEmpty)
            RunJob("Making matches", queue.Serve);
        PayVisits();
        PushNews();
        if (chat.IsDue(Now))
            RunJob("Chatting", chat.Look);
        while (peers.Find(static peer => peer is { AwaitsTuning: true, InRound: false }) is { } behind)
        {
            behind.AwaitsTuning = false;
            behind.Send("tuning");
        }
        if (Now >= nextTidyTime)
            Tidy();
    }

    /// <summary>Changes records on nobody's request, as an operator or a timed job does.</summary>
    public void Change(Action<Transaction> work) =>
        Transact(records =>
        {
            Prepare(records);
            work(records);
        });

    /// <summary>Does now what the first request would have to wait for.</summary>
    public void WarmUp() => RunJob("Warming up", Prepare);

    private void Prepare(Transaction records)
    {
        catalogue.Prepare(records);
        if (isPopulated)
            return;
        Population.Settle(records);
        records.Commit();
        isPopulated = true;
    }

    /// <summary>Nobody is disturbed in a round.</summary>
    private void PayVisits()
    {
        foreach (Peer peer in peers)
        {
            if (peer is { Player: not null, InRound: false } && Now >= peer.NextVisit)
                PayVisit(peer);
        }
    }

    private void PayVisit(Peer peer)
    {
        peer.NextVisit = Now + PauseAfterFailedVisit;
        RunJob("A visit", records =>
        {
            Prepare(records);
            long next = new Visit(records, records.Find(RecordKey.User(peer.Player!))!).Pay();
            records.Commit();
            peer.NextVisit = next;
        });
    }

    private void Transact(Action<Transaction> work)
    {
        using var records = new Transaction(store, Now);
        work(records);
        records.Commit();
    }

    /// <summary>Publishes what the settings' tuning file holds, or no overrides when there is none.</summary>
    public void LoadTuning() => TakeFile(settings.TuningFile, tables =>
        {
            bool changed = false;
            Transact(records =>
            {
                TuningRecord.Publish(records, tables, stray => log.Fault($"{settings.TuningFile}: {stray}, so nothing comes of it."));
                changed = records.HasChanges;
            });
            if (!changed)
                return;
            catalogue.NoteNewTuning();
            peers.ForEach(static peer => peer.AwaitsTuning = true);
        });

    /// <summary>Takes <see cref="Access"/> from the settings' file; without one, nobody is kept out.</summary>
    public void LoadAccess() => TakeFile(settings.AccessFile, rules =>
        {
            AccessRules.Check(rules);
            Access = AccessRules.Of(rules);
            Transact(records =>
            {
                records.House.SetNote(AccessNote, rules.ToJsonString());
                foreach (string id in Access.Disabled.Where(id => id != AccessRules.Everybody && records.Peek(RecordKey.User(id)) is null))
                    log.Fault($"{settings.AccessFile}: no player has the number {id}, so nothing comes of it.");
            });
        });

    /// <summary>The operator writes these files by hand. A faulty one is reported, and the last good one holds, after a restart too.</summary>
    /// <param name="take">Is given the file's object, or an empty one when there is no file.</param>
    private void TakeFile(string path, Action<JsonObject> take)
    {
        try
        {
            take(File.Exists(path) ? ReadObject(File.ReadAllText(path)) : []);
        }
        catch (Exception e)
        {
            log.Fault($"{path} was not taken: {e.Message}");
        }
    }

    private static JsonObject ReadObject(string text) =>
        JsonTree.ParseWhole(text) as JsonObject ?? throw new JsonException("It has to be an object, in braces.");

    public void Dispose() => store.Dispose();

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
            if (key != except && !heldBack && store.FindLoaded(key) is { } record && record.Revision > seen)
                Push(peer, record);
        }
    }

    private void Push(Peer peer, Record record) => peer.Push(LinkCommands.Sync, Now, json => new RecordNews().Write(json, record, peer));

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
        RunJob("Tidying up", records =>
        {
            records.Receipts.ForgetOlder(Now - Limits.SessionLife);
            foreach (string model in (string[])[Models.Session, Models.Party])
            {
                foreach (RecordKey old in store.ListOlder(model, Now - Limits.SessionLife).Except(inUse))
                    Drop(records, old);
            }
        });
    }

    private static void Drop(Transaction records, RecordKey key)
    {
        if (key.Model == Models.Party)
            ClanParty.Find(records, key.Uid)?.Close();
        records.Delete(key);
    }

    private void BreakOffRounds() => RunJob("Breaking off the rounds", OpenRounds.BreakOff);

    private void RunJob(string name, Action<Transaction> work)
    {
        try
        {
            Transact(work);
        }
        catch (Exception e)
        {
            log.Fault($"{name} failed and was undone: {e}");
        }
    }
}
