/*
 * Runs the chat protocol as messages under one push id on the ServerMessenger, and tells an
 * IChatListener what happens. Connect and Disconnect change State at once but only queue the news
 * of it, and pushes are queued as well. Service, which the owner must keep calling, follows the
 * messenger's line, reports the queued states and then takes the pushes one at a time, so the
 * listener is called only from there. Requests are counted by channel in unanswered, and until a
 * channel's count is back at zero nothing about it is passed on.
 */
using static FE.ChatWire;

namespace FE;

/// <summary>Speaks to the chat service over the game's own connection, by whose session the service knows the player.</summary>
public sealed class ChatClient(IChatListener listener)
{
    private readonly Queue<List<ParseNode>> arrived = [];

    /// <summary>By channel, the requests still to be answered. Only the last answer counts, and no line before it.</summary>
    private readonly Dictionary<string, int> unanswered = [];

    private readonly Queue<ChatState> unreported = [];
    private ServerMessenger? line;

    /// <summary>Which of the messenger's connections the service was greeted on; 0 for none.</summary>
    private int lineNumber;
    private Action<Json>? introduce;

    public ChatState State { get; private set; }

    public bool CanChat => State == ChatState.Connected;

    public void Connect(string appID, string version, string userID)
    {
        if (State != ChatState.Disconnected)
            return;

        // Kept for later, since there may be no connection yet; FollowLine adds it to the
        // greeting.
        introduce = json => json.Name("app").Value(appID).Name("version").Value(version).Name("user").Value(userID);
        Enter(ChatState.Connecting);
    }

    public void Disconnect()
    {
        if (State == ChatState.Disconnected)
            return;

        // Goes out before HangUp, which lets go of the line that Send needs.
        Send(ChatWire.Disconnect, "");
        HangUp();
    }

    public bool Subscribe(string[] channels, int history) => Ask(ChatWire.Subscribe, channels, json => json.Name(History).Value(history));

    public bool Unsubscribe(string[] channels) => Ask(ChatWire.Unsubscribe, channels, null);

    public void Publish(string channel, object message)
    {
        if (CanChat && message is Dictionary<string, object> record)
            Send(ChatWire.Publish, channel, json => Write(json.Name(ChatWire.Record), record));
    }

    public void Service()
    {
        // Must come first: if the line is lost, HangUp empties the queue of pushes that came over
        // it before they are taken.
        FollowLine();
        Report();
        while (arrived.TryDequeue(out List<ParseNode>? news))
        {
            Take(news);
            Report();
        }
    }

    private static void Write(Json json, Dictionary<string, object> record)
    {
        json.BeginObject();
        foreach ((string key, object value) in record)
            json.Name(key).Value(value);
        json.EndObject();
    }

    /// <summary>The wire has one kind of whole number; of a record's numbers only the time is long.</summary>
    private static object Read(List<ParseNode>? members)
    {
        Dictionary<string, object> record = [];
        foreach ((string key, ParseNode node) in ParseNode.Members(members ?? []))
        {
            // A VIP flag arrives as the long 1 and becomes the int 1, the type ChatHelper.Decode
            // asks for; a time such as 1700000000000 would not fit an int. Members without a value
            // are left out.
            if (node.value is { } value)
                record[key] = value is long number && key != ChatHelper.KeyTime ? (int)number : value;
        }
        return record;
    }

    private void FollowLine()
    {
        // The count catches a reconnection between two steps: greeted on connection 1, the
        // messenger may be connected again but stand at 2, and the greeting has to be sent anew.
        if (lineNumber != 0 && (line == null || !line.connected || line.timesConnected != lineNumber))
            HangUp();

        if (State != ChatState.Connecting || lineNumber != 0 || ServerMessenger.instance.Live() is not { connected: true } messenger)
            return;

        (line, lineNumber) = (messenger, messenger.timesConnected);
        line.onPushMessage += OnPush;
        Send(ChatWire.Connect, "", introduce);
    }

    private void HangUp()
    {
        line.Live()?.onPushMessage -= OnPush;
        (line, lineNumber) = (null, 0);
        arrived.Clear();
        unanswered.Clear();
        Enter(ChatState.Disconnected);
    }

    private void Enter(ChatState state) => unreported.Enqueue(State = state);

    private void Report()
    {
        // Callbacks may queue further states, such as Connecting when OnDisconnected connects
        // again; the loop reports these too.
        while (unreported.TryDequeue(out ChatState state))
        {
            listener.OnChatStateChange(state);
            if (state == ChatState.Connected)
                listener.OnConnected();
            else if (state == ChatState.Disconnected)
                listener.OnDisconnected();
        }
    }

    private void OnPush(string id, List<ParseNode> payload)
    {
        if (id == Id)
            arrived.Enqueue(payload);
    }

    private void Take(List<ParseNode> news)
    {
        (string operation, string channel) = (ParseNode.Member(news, ChatWire.Operation).Text, ParseNode.Member(news, Channel).Text);
        if (operation == ChatWire.Connect && State == ChatState.Connecting)
            Enter(ChatState.Connected);
        // With subscribe, unsubscribe and subscribe outstanding, the count is 3. Two answers lower
        // it to 1 and are dropped below; the third removes the entry and gets through.
        if (
            operation is ChatWire.Subscribe or ChatWire.Unsubscribe or Refused
            && unanswered.ContainsKey(channel)
            && --unanswered[channel] == 0
        )
        {
            unanswered.Remove(channel);
        }

        if (!CanChat || unanswered.ContainsKey(channel))
            return;

        if (operation is ChatWire.Subscribe or Refused)
            listener.OnSubscribed([channel], [operation != Refused]);
        else if (operation == ChatWire.Unsubscribe)
            listener.OnUnsubscribed([channel]);
        else if (operation == Throttled)
            listener.OnThrottled(channel);

        // Comes after OnSubscribed so that lines in the same push find the channel already
        // entered. Entries that are not lists are skipped.
        List<ParseNode>[] lines = [.. (ParseNode.Member(news, Lines).List ?? []).Select(node => node.List).OfType<List<ParseNode>>()];
        if (lines.Length > 0)
        {
            listener.OnGetMessages(
                channel,
                Array.ConvertAll(lines, said => ParseNode.Member(said, Sender).Text),
                Array.ConvertAll(lines, said => Read(ParseNode.Member(said, ChatWire.Record).List))
            );
        }
    }

    private bool Ask(string operation, string[] channels, Action<Json>? more)
    {
        if (!CanChat)
            return false;

        foreach (string channel in channels)
        {
            unanswered[channel] = unanswered.GetValueOrDefault(channel) + 1;
            Send(operation, channel, more);
        }
        return true;
    }

    private void Send(string operation, string channel, Action<Json>? more = null)
    {
        Json json = new Json().BeginObject().Name(ChatWire.Operation).Value(operation).Name(Channel).Value(channel);
        more?.Invoke(json);
        // Without a live line the message is dropped.
        line.Live()?.Send(Id, json.EndObject(), null);
    }
}
