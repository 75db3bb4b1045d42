namespace Vq8;

public sealed partial class ServerMessenger
{
    private const int HASH_LENGTH = 8;
    private const long UNSENT = -1;

    /// <summary>Other players can have this one log without end, which would fill his home's line.</summary>
    private readonly Allowance logLines = new(perSecond: 2, burst: 100);

    /// <summary>Called once, when the reply is there. There is no time-out: an unanswered request is sent again.</summary>
    public delegate void ReplyCallback(string? error, List<ParseNode> payload);

    public delegate void ReplyCallbackWithText(string? error, List<ParseNode> payload, string text);

    public static string GetRequestHash(string message) => Hashes.Md5OfAscii(message + BuildVersion.requestSalt)[..HASH_LENGTH];

    /// <summary>Queues a request and gives its index. Without a callback it is sent once and gets no reply.</summary>
    public int Send(string id, Json? payload, ReplyCallback? cb) => Send(id, payload, DEFAULT_WAIT, cb);

    public int Send(string id, Json? payload, int waitTime, ReplyCallback? cb) => Send(id, payload?.ToString(), waitTime, cb);

    public int Send(string id, string? payload, int waitTime, ReplyCallback? cb) =>
        SendInternal(id, payload, waitTime, cb == null ? null : (error, members, _) => cb(error, members));

    public int Send(string id, string? payload, int waitTime, ReplyCallbackWithText cb) => SendInternal(id, payload, waitTime, cb);

    /// <summary>Gives 0 and queues nothing before the messenger is set up.</summary>
    public int SendInternal(string id, string? payload, int waitTime, ReplyCallbackWithText? cb)
    {
        if (jsonBuilders == null)
            return 0;

        var message = new Message
        {
            id = id,
            index = messageIndex++,
            cb = cb,
            waitTime = waitTime,
            createdTime = lastTickTime,
        };
        Json json = GetJsonBuilder().BeginObject().Name("id").Value(id).Name("index").Value(message.index);
        if (message.noReply)
            json.Name("noreply").Value(true);
        if (payload != null)
            json.Name("payload").Verbatim(payload);
        if (sessionReady)
            clientStats.Live()?.InjectStats(json);
        message.sentMsg = json.EndObject().ToString();
        AddJsonBuilder(json);

        if (!message.noReply)
            message.hash = GetRequestHash(message.sentMsg);
        messageQueue.Add(message);
        return message.index;
    }

    /// <summary>Moves a message before the first one whose priority is not higher, but never before the session message.</summary>
    public void SetMessagePriority(int index, int priority)
    {
        if (GetMessageByIndex(index) is not { } message)
            return;
        messageQueue.Remove(message);
        int place = messageQueue.FindIndex(other => other.priority <= priority && other.id != SESSION_ID);
        messageQueue.Insert(place < 0 ? messageQueue.Count : place, message);
    }

    /// <summary>How many messages have been sent and wait for their reply.</summary>
    public int GetPendingMessagesCount()
    {
        int count = 0;
        foreach (Message message in messageQueue)
            count += message.sentTime >= 0 ? 1 : 0;
        return count;
    }

    public Message? GetMessageByIndex(int index) => messageQueue.Find(message => message.index == index);

    /// <summary>Takes the messages out of the queue; only <paramref name="keepRef"/> can still be sent afterwards.</summary>
    public void RemoveAllMessagesById(string id, Message? keepRef)
    {
        foreach (Message message in messageQueue.Where(message => message.id == id && message != keepRef))
            message.sentMsg = null;
        messageQueue.RemoveAll(message => message.id == id);
    }

    public void ResendAllMessages()
    {
        foreach (Message message in messageQueue)
            (message.sentTime, message.stalled) = (UNSENT, false);
    }

    /// <summary>A writer from the pool, to be given back by <see cref="AddJsonBuilder"/>.</summary>
    public Json GetJsonBuilder() => jsonBuilders is { Count: > 0 } ? jsonBuilders.Pop() : new Json();

    public void AddJsonBuilder(Json? json)
    {
        if (json != null)
            jsonBuilders?.Push(json.Clear());
    }

    /// <summary>Drops the oldest messages of one kind so that no more than <paramref name="limit"/> wait.</summary>
    internal void LimitMessages(string id, int limit)
    {
        int surplus = messageQueue.Count(message => message.id == id) - limit;
        messageQueue.RemoveAll(message => message.id == id && surplus-- > 0);
    }

    private void CollectMessages(bool healthy)
    {
        foreach (Message message in messageQueue)
        {
            if (message.sentTime > 0 && message.sentTime + message.waitTime < lastTickTime && !ignoreConnectionStall)
                message.stalled = true;

            if (message.recvPayload != null)
                listRecv.Enqueue(message);
            else if (message.sentTime == UNSENT && healthy && !pendingDisconnect)
                listSend.Enqueue(message);
        }
    }

    private void DeliverReplies()
    {
        while (listRecv.TryDequeue(out Message? message))
        {
            messageQueue.Remove(message);
            try
            {
                if (message.error != null && message.id != LogCollector.MESSAGE_ID)
                {
                    Debug.LogErrorf("error for message {0} - {1}", message.id, message.error);
                    ParseErrorResponse(message.error, message.recvPayload!);
                }
                message.cb?.Invoke(message.error, message.recvPayload!, message.recvText!);
            }
            catch (Exception e)
            {
                Debug.LogException(e, this);
            }
            message.sentMsg = null;
        }
    }

    private void SendMessages(ServerConnection line)
    {
        while (listSend.TryDequeue(out Message? message) && (sessionReady || message.id == SESSION_ID))
        {
            if (message.id == LogCollector.MESSAGE_ID && !logLines.Take(TimeHelper.timeSinceStartup))
                continue;
            if (message.sentMsg != null)
            {
                line.Send(message.sentMsg + message.hash);
                message.sentTime = lastTickTime;
            }

            if (message.noReply)
            {
                messageQueue.Remove(message);
                message.sentMsg = null;

                // Other players can have this one log without end, and the server hangs up on who pings as often.
                if (message.id != LogCollector.MESSAGE_ID)
                    Ping(line);
            }
        }
    }

    /// <summary>One request, from its queueing until its reply is delivered.</summary>
    public sealed class Message
    {
        public string id = "";
        public int index;
        public int priority;

        /// <summary>The frame without its hash, fixed when it is queued.</summary>
        public string? sentMsg;
        public List<ParseNode>? recvPayload;
        public string? recvText;
        public string? error;
        public ReplyCallbackWithText? cb;
        public long createdTime;

        /// <summary>-1 while the message waits to be sent, for the first time or again.</summary>
        public long sentTime = UNSENT;
        public int waitTime;
        public bool stalled;
        public string? hash;

        public bool noReply => cb == null;
    }
}
