namespace Server;

/// <summary>What a command works with. Whatever it changes in records is saved with the reply, and travels to the clients by itself.</summary>
public sealed class Call
{
    internal const string PlayerNote = "player";

    /// <summary>Of players or clans.</summary>
    private const int MostInOneReply = 100;

    private readonly RecordKey? addressed;

    internal Call(Peer peer, Transaction records, RecordKey? addressed, JsonObject parameters)
    {
        Peer = peer;
        Records = records;
        this.addressed = addressed;
        Parameters = parameters;
    }

    public required ServerSettings Settings { get; init; }

    public Peer Peer { get; }

    internal Request Request { get; init; } = null!;

    internal MatchQueue Queue { get; init; } = null!;

    /// <summary>No reply goes out now. <see cref="Result"/> is only what a repetition of the request is told.</summary>
    internal bool IsAnsweredLater { get; set; }

    public Transaction Records { get; }

    public JsonObject Parameters { get; }

    /// <summary>What the command's callback gets.</summary>
    public JsonObject Result { get; } = [];

    /// <summary>The record whose dataset sent the command.</summary>
    public Record Record => (addressed is { } key ? Records.Find(key) : null) ?? throw new Refusal(Errors.Param);

    /// <summary>The caller: the one who signed in on this session, never one whom a parameter names.</summary>
    public Record Player =>
        Records.Find(RecordKey.User(Records.FindOrCreate(Peer.Session!.Key).GetNote(PlayerNote))) ?? throw new Refusal(Errors.Token);

    /// <summary>The same caller with other parameters, and a result of its own that nobody is sent.</summary>
    internal Call With(JsonObject parameters) =>
        new(Peer, Records, addressed, parameters)
        {
            Settings = Settings,
            Request = Request,
            Queue = Queue,
        };

    /// <summary>Puts a copy of these members into the result, such as the first answer to what is asked again.</summary>
    internal void Tell(JsonObject members)
    {
        foreach ((string name, JsonNode? value) in members)
            Result[name] = value?.DeepClone();
    }

    public long Int(string name, long least = int.MinValue, long most = int.MaxValue) =>
        Parameters[name].TryGetInteger(out long value) && value >= least && value <= most
            ? value
            : throw Refusal.OfParameter(name, ParameterKind.Integer);

    /// <summary>True or false, or 1 or 0.</summary>
    public bool Flag(string name) =>
        Parameters[name]?.GetValueKind() is JsonValueKind.True or JsonValueKind.False ? Parameters[name].AsBool() : Int(name, 0, 1) == 1;

    public string[] Texts(string name) =>
        [.. List(name).Select(entry => entry.IsText() ? entry.AsText() : throw Refusal.OfParameter(name, ParameterKind.Texts))];

    public long[] Ints(string name) =>
        [
            .. List(name)
                .Select(entry => entry.TryGetInteger(out long value) ? value : throw Refusal.OfParameter(name, ParameterKind.Integers)),
        ];

    /// <summary>Players whom the reply is to describe.</summary>
    internal string[] PlayerIds(string name) =>
        Texts(name) is { Length: <= MostInOneReply } ids ? [.. ids.Distinct()] : throw new Refusal(Errors.Limit);

    /// <summary>How many rows of a long list the reply is to have.</summary>
    internal int PageSize() => (int)Math.Min(Int("maxResults", least: 0), MostInOneReply);

    public JsonArray List(string name) => Parameters[name] as JsonArray ?? throw Refusal.OfParameter(name, ParameterKind.List);

    /// <summary>The client may send null for an empty text.</summary>
    public string Text(string name) =>
        Parameters.TryGetPropertyValue(name, out JsonNode? value) && (value is null || value.IsText())
            ? value.AsText()
            : throw Refusal.OfParameter(name, ParameterKind.Text);
}
