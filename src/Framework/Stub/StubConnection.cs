/*
 * Answers messages in process: Send parses the text, HandleMessage finds the context registered
 * under the payload's uid, and the context's reply goes out through DoMessage before Send returns.
 * RegisterContext has to come before a player's first message, since an unknown uid is logged and
 * gets an empty object. The connected flag serves the state queries alone.
 */
namespace Vq8;

/// <summary>A developer's stand-in for the server: it answers inside the call, from one <see cref="StubContext"/> for each player.</summary>
public class StubConnection : ServerConnection
{
    private readonly Dictionary<string, StubContext> contexts = [];
    private bool connected;

    public override void Connect()
    {
        connected = true;
        DoOpen();
    }

    public override void Close()
    {
        connected = false;
        DoClose();
    }

    public override bool IsOpen() => connected;

    public override bool IsClosed() => !connected;

    public override bool IsConnecting() => false;

    public override bool IsClosing() => false;

    public void RegisterContext(string uid, StubContext context)
    {
        // SetUid loads the stored data, and may write the start values, before Send can reach the
        // context. Registering a uid again replaces its context.
        context.SetUid(uid);
        contexts[uid] = context;
    }

    public override void Send(string message)
    {
        // The presence of noreply counts, not its truth: a value of 0 also drops the message
        // before any context sees it.
        if (
            Parse.Tree(message) is not [{ token: ParseToken.Brace, List: { } frame }, ..]
            || ParseNode.Member(frame, "noreply").value != null
        )
        {
            return;
        }

        string id = ParseNode.Member(frame, "id").Text;
        string reply = HandleMessage(id, ParseNode.Member(frame, "payload").List ?? []);
        // The index goes back with its parsed type, or as null if absent. The payload is JSON
        // already; Value would quote it.
        DoMessage(
            new Json()
                .BeginObject()
                .Name("id")
                .Value(id)
                .Name("index")
                .Value(ParseNode.Member(frame, "index").value)
                .Name("ts")
                .Value(TimeHelper.clientTime)
                .Name("payload")
                .Verbatim(reply)
                .EndObject()
                .ToString()
        );
    }

    public string HandleMessage(string msgId, List<ParseNode> payload)
    {
        // Without an address the messenger would go and ask a real host for it.
        if (msgId == "vq8session")
            return """{"_custom":{"ip":"127.0.0.1"}}""";
        string uid = ParseNode.Member(payload, "uid").Text;
        if (contexts.TryGetValue(uid, out StubContext? context))
            return context.Execute(msgId, payload);
        Debug.LogErrorf("[stub]unhandled message: {0}, uid={1}", msgId, uid);
        return "{}";
    }
}
