namespace Vq8;

/// <summary>
/// Mirrors one record of the server and is the only way to change it. Commands go out one at a time; each carries the values changed
/// since the last, and each reply brings sections back.
/// </summary>
[Order(StepOrder.Datasets)]
public sealed partial class Dataset : Component
{
    public const char GROUPDELIM = '_';
    public const string USER_MODEL = "user";
    public const string UID_KEY_REMOTE = "uid";
    public const string TOKEN_KEY_REMOTE = "token";
    public const string UID_KEY_LOCAL = "uid.local";
    public const string TOKEN_KEY_LOCAL = "token.local";
    public const string UID_KEY_OFFLINE = "uid.offline";
    public const string TOKEN_KEY_OFFLINE = "token.offline";
    public const string SERVER_FAULT = "ERR_UNKNOWN";

    private const string UNWRITTEN_ERROR = "ERR_PARAM";
    private const long AUTO_SYNC_INTERVAL = 1000;
    private const int ASSIST_TOKEN_LENGTH = 3;

    /// <summary>The identity of the player's own record.</summary>
    public static string userUniqueId = "";
    public static string userToken = "";

    /// <summary>When not set, the one on the same object is taken.</summary>
    public ServerMessenger? messenger;

    [Fresh]
    public OrderedDictionary<string, DataSection> sections = [];
    public string uniqueId = "";
    public string token = "";
    public bool modified;
    public string model = "";
    public bool dev;
    public bool ready;

    /// <summary>Server time of the last reply that changed a section.</summary>
    public long lastChange;

    /// <summary>Server time of the last reply or push; 0 until the mirror holds the server's data.</summary>
    public long lastSync;
    public long created;
    public long reset;
    public bool allowNew = true;
    public bool readOnly;

    /// <summary>An identity switch is under way: its deletions are not the server's.</summary>
    public bool closing;
    public int resetCount;
    public int pauseCounter;
    public Action? OnSyncReady;
    public string uidKey = UID_KEY_REMOTE;
    public string tokenKey = TOKEN_KEY_REMOTE;

    private readonly Queue<ExecData> execQueue = new(8);
    private ExecData currentExec;
    private long lastSyncTime;

    static Dataset() => World.ShuttingDown += () => userUniqueId = userToken = "";

    public delegate void OnSectionChange(SectionChange change, DataSection section);

    public delegate void EnumSectionsCallback(DataSection section);

    /// <summary>The section is null with <see cref="SectionChange.Finish"/>.</summary>
    public event OnSectionChange onSectionChange = delegate { };

    /// <summary>What a player tells the support desk.</summary>
    public static string userAssistId =>
        $"{userUniqueId}:{(userToken.Length < ASSIST_TOKEN_LENGTH ? "Unknown token" : userToken[..ASSIST_TOKEN_LENGTH])}";

    public long createOrResetTime => reset >= 1 ? reset : created;

    public TimeSpan timeSinceCreateOrReset => TimeSpan.FromMilliseconds(TimeHelper.millisecondsSince(createOrResetTime));

    /// <summary>Every command has been answered.</summary>
    public bool isAtRest => !currentExec.valid && execQueue.Count == 0;

    private bool IsUser => model == USER_MODEL;

    public void Init()
    {
        execQueue.Clear();
        if (messenger == null)
            messenger = Object.Get<ServerMessenger>();
        if (messenger == null)
            return;

        if (ServerMessenger.localServer)
        {
            string server = ServerMessenger.serverMark;
            (uidKey, tokenKey) = (UID_KEY_LOCAL + server, TOKEN_KEY_LOCAL + server);
        }
        StopListening();
        messenger.onConnect += OnConnect;
        messenger.onPushMessage += OnPushMessage;
        sections.Clear();

        if (IsUser && uniqueId == "")
            (userUniqueId, userToken) = (uniqueId, token) = (Keychain.Get(uidKey), Keychain.Get(tokenKey));
        else
            TakeIdentity(uniqueId, token);
        ready = true;
    }

    /// <summary>By full name, else by id, else the first of that type.</summary>
    public DataSection? GetSection(string name)
    {
        if (sections.TryGetValue(name, out DataSection? exact))
            return exact;

        DataSection? ofType = null;
        foreach ((_, DataSection section) in sections)
        {
            if (section.id == name)
                return section;
            if (ofType == null && section.type == name)
                ofType = section;
        }
        return ofType;
    }

    public DataSection? CreateSection(string name)
    {
        if (sections.ContainsKey(name))
        {
            Debug.LogError("section already exists: " + name);
            return null;
        }

        int split = name.IndexOf(GROUPDELIM);
        var section = new DataSection(this)
        {
            name = name,
            id = name[(split + 1)..],
            type = split < 0 ? null : name[..split],
        };
        sections.Add(name, section);
        Notify(SectionChange.Added, section);
        return section;
    }

    /// <summary>Walks the sections of one type, or all of them when the type is null.</summary>
    public void EnumSections(string? type, EnumSectionsCallback callback)
    {
        foreach ((_, DataSection section) in sections)
        {
            if (type == null || section.type == type)
                callback(section);
        }
    }

    /// <summary>Adds a listener and tells it, and only it, about every section there already is.</summary>
    public void Subscribe(OnSectionChange cbSectionChanged)
    {
        onSectionChange += cbSectionChanged;
        Replay(cbSectionChanged);
    }

    public void Unsubscribe(OnSectionChange cbSectionChange) => onSectionChange -= cbSectionChange;

    internal void Replay(OnSectionChange listener)
    {
        foreach (DataSection section in sections.Values.ToArray())
        {
            listener(SectionChange.Added, section);
            listener(SectionChange.Modified, section);
        }
        listener(SectionChange.Finish, null!);
    }

    protected override void OnCreate() => Init();

    protected override void OnStep()
    {
        if (!ready || pauseCounter > 0)
            return;

        if (!currentExec.valid && execQueue.TryDequeue(out currentExec))
            ExecuteNext();

        if (TimeHelper.timeSinceStartup - lastSyncTime < AUTO_SYNC_INTERVAL)
            return;
        lastSyncTime = TimeHelper.timeSinceStartup;
        if (modified && !currentExec.valid)
            Sync();
    }

    protected override void OnDestroy()
    {
        StopListening();
        execQueue.Clear();
    }

    private void StopListening()
    {
        if (messenger == null)
            return;
        messenger.onConnect -= OnConnect;
        messenger.onPushMessage -= OnPushMessage;
    }

    private void TakeIdentity(string uid, string newToken)
    {
        (uniqueId, token) = (uid, newToken);
        if (!IsUser)
            return;
        (userUniqueId, userToken) = (uid, newToken);

        // The token first: an id that was stored without its token could never sign in again.
        Keychain.Set(tokenKey, newToken);
        Keychain.Set(uidKey, uid);
    }

    private void Notify(SectionChange change, DataSection? section)
    {
        try
        {
            onSectionChange(change, section!);
        }
        catch (Exception e)
        {
            Debug.LogException(e, this);
        }
    }
}
