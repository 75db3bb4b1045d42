namespace Vq8;

/// <summary>Forwards warnings, errors and info lines to the game server, and counts them in the client's statistics.</summary>
public sealed class LogCollector : Component
{
    /// <summary>A line that starts with this is never forwarded.</summary>
    public const char RejectTag = '/';
    public const string InfoTag = "[INFO]";
    public const string ErrorTag = "[ERROR]";

    internal const string MESSAGE_ID = "vq8log";

    // While there is no connection, and so that a burst stays well below what the server takes at once.
    private const int MAX_WAITING = 50;
    private const int MAX_TEXT_LENGTH = 4000;

    public static LogCollector? instance;

    public ClientStats? clientStats;

    private readonly Json json = new();
    private ServerMessenger? messenger;
    private bool inSendLog;
    private string? prevLog;

    public delegate void OnLogCallback(string log, string stack, LogKind type);

    /// <summary>Hears every line, forwarded or not.</summary>
    public event OnLogCallback onLog = delegate { };

    public static void SendLog(string text, string? stack) => instance.Live()?.SendLog(LogKind.Log, text, stack);

    public static void SendError(string text, string? stack) => instance.Live()?.SendLog(LogKind.Error, text, stack);

    public static void SendWarning(string text, string? stack) => instance.Live()?.SendLog(LogKind.Warning, text, stack);

    /// <summary>Errors reach the server through the log; there is no second road.</summary>
    public static void ReportError(string log, string? stack) { }

    public IEnumerator Test()
    {
        yield return Wait.Seconds(1);
        yield return Wait.Seconds(1);
    }

    public void HandleLog(string log, string stack, LogKind type)
    {
        if (log != prevLog && !log.StartsWith(RejectTag) && (type != LogKind.Log || log.StartsWith(InfoTag, StringComparison.Ordinal)))
        {
            SendLog(type, log, stack);
            prevLog = log;
        }
        onLog(log, stack, type);
    }

    public void SendLog(LogKind type, string text, string? stack)
    {
        if (inSendLog)
            return;
        inSendLog = true;
        try
        {
            Forward(type, text, type == LogKind.Log ? stack ?? "" : FromCaller(stack ?? ""));
        }
        finally
        {
            json.Clear();
            inSendLog = false;
        }
    }

    protected override void OnCreate()
    {
        if (instance != null)
            return;
        instance = this;
        messenger = Object.Get<ServerMessenger>();
        Stage.Log.Written += HandleLog;
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(instance, this))
            instance = null;
        Stage.Log.Written -= HandleLog;
    }

    private void Forward(LogKind type, string text, string stack)
    {
        if (type == LogKind.Exception && text != "" && stack.IndexOf('\n') is >= 0 and int lineEnd)
            text = $"{text} (0x{Hashes.Stable(stack.AsSpan(0, lineEnd)):X8})";

        bool ownError = type == LogKind.Error && text.StartsWith(ErrorTag, StringComparison.Ordinal);
        bool foreignError = type == LogKind.Error && text != "" && !ownError;
        if (ownError)
            text = text[ErrorTag.Length..];
        clientStats.Live()?.RecordLog(type);

        // Escaped here and again by the writer: the server gets each line break as two characters, and one line for its file.
        json.BeginObject()
            .Name("type")
            .Value(type.ToString())
            .Name("text")
            .Value(Json.Escape(Cut(text)))
            .Name("stack")
            .Value(Json.Escape(Cut(stack)))
            .Name("uid")
            .Value(Dataset.userUniqueId)
            .Name("tpError")
            .Value(foreignError)
            .EndObject();
        if (messenger == null)
            return;
        messenger.Send(MESSAGE_ID, json, null);
        messenger.LimitMessages(MESSAGE_ID, MAX_WAITING);
    }

    private static string Cut(string text) => text.Length > MAX_TEXT_LENGTH ? text[..MAX_TEXT_LENGTH] : text;

    /// <summary>The runtime's log leaves its own frames out; those of the logging front remain to be dropped.</summary>
    private static string FromCaller(string stack) =>
        string.Join('\n', stack.Split('\n').SkipWhile(frame => frame.StartsWith("Vq8.Debug:", StringComparison.Ordinal)));
}
