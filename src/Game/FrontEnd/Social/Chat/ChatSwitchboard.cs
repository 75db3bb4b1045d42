/*
 * Keeps one ChatClient connected and maps channel names to the ChatChannel objects that views
 * hold. OnCreate builds the client, OnStart begins connecting once the player is known, and OnStep
 * runs the client's Service, from which the IChatListener callbacks come. A subscription is
 * entered in the dictionary first, requested when the client can chat, and completed or dropped in
 * OnSubscribed. After a lost line the dictionary survives and OnConnected requests its channels
 * again, whereas Disconnect empties it, so that views must subscribe anew.
 */
namespace FE;

/// <summary>The one owner of the connection to the chat service. After a lost line it connects again and takes up its channels.</summary>
public sealed partial class ChatSwitchboard : Component, IChatListener
{
    public const string AppID = "6d6f6f6e-6c69-4740-a661-756c74636861";
    public const string Version = "0.0";

    private readonly Dictionary<string, ChatChannel> channels = [];
    private ChatClient client = null!;
    /// <summary>
    /// Tells a lost line from a deliberate disconnect: OnDisconnected connects again only while
    /// this is set.
    /// </summary>
    private bool connectionDesired;

    public Action<ChatState, ChatSwitchboard>? onStateChanged { get; set; }

    public ChatState state { get; private set; }

    public bool Connected { get; private set; }

    public bool CanChat => IsAlive && client.CanChat;

    /// <summary>The default name will do: one who never renames himself would otherwise sit in a clan whose chat is dead.</summary>
    private static bool IsPlayerKnown =>
        PlayerProfile.initialized && PlayerProfile.instance.Live() is { nickChosen: true } or { nick.Length: > 0 };

    /// <summary>The player's clan has changed, and with it the channels that are open to him.</summary>
    public static void ResetIfConnected()
    {
        if (Core.instance.Live()?.Switchboard.Live() is { Connected: true } board)
            board.ResetConnection();
    }

    public void AttemptConnect()
    {
        if (IsPlayerKnown)
            Connect();
        else
            StartRoutine(ConnectOncePlayerIsKnown());
    }

    public void Connect()
    {
        connectionDesired = true;
        client.Connect(AppID, Version, PlayerProfile.instance.publicID ?? "");
    }

    public void Disconnect()
    {
        // The client reports the disconnect only at its next Service, and by then this flag must
        // be down or the line would be taken up again.
        connectionDesired = false;
        client.Disconnect();
        channels.Clear();
    }

    public void ResetConnection()
    {
        Disconnect();
        Connect();
    }

    /// <summary>While the client cannot chat yet, the request goes out as soon as it can.</summary>
    public ChatChannel? Subscribe(
        string channelName,
        Action<IChatChannel>? onJoined,
        Action<ChatUser[], object[]>? onReceive,
        int messagesFromHistory
    )
    {
        // The first subscriber fixes the length of the history; a later one shares the channel,
        // and its own figure is not used.
        if (!channels.TryGetValue(channelName, out ChatChannel? channel))
        {
            channel = channels[channelName] = new ChatChannel(this, channelName, messagesFromHistory);
            if (client.CanChat && !Request(channel))
                return null;
        }

        // Taking the handler off before adding it keeps a view that subscribes twice from being
        // called twice.
        channel.OnJoined = channel.OnJoined - onJoined + onJoined;
        channel.OnReceive = channel.OnReceive - onReceive + onReceive;
        return channel;
    }

    public void Publish(IChatChannel channel, object message) => client.Publish(channel.Channel, message);

    public void Unsubscribe(IChatChannel channel)
    {
        // A name that is no longer held needs no request to the service, so a second call does
        // nothing.
        if (!channels.Remove(channel.Channel, out ChatChannel? known))
            return;

        if (known != channel)
            Debug.LogErrorf("Multiple subscribers to {0}", channel.Channel);
        client.Unsubscribe([channel.Channel]);
    }

    void IChatListener.OnDisconnected()
    {
        Connected = false;
        // Joining is set again so that what is said during the outage is queued by the channel and
        // sent on re-entry.
        foreach (ChatChannel channel in channels.Values)
            (channel.Subscribed, channel.Joining) = (false, true);
        if (connectionDesired && IsPlayerKnown)
            Connect();
    }

    void IChatListener.OnConnected()
    {
        Connected = true;
        // Request removes a channel that it cannot ask for, so the loop walks a copy.
        foreach (ChatChannel channel in channels.Values.ToArray())
            Request(channel);
    }

    void IChatListener.OnChatStateChange(ChatState newState)
    {
        state = newState;
        onStateChanged?.Invoke(newState, this);
    }

    void IChatListener.OnGetMessages(string channelName, string[] senders, object[] messages)
    {
        if (channels.GetValueOrDefault(channelName) is { Subscribed: true } channel)
            channel.OnReceive?.Invoke(Array.ConvertAll(senders, sender => new ChatUser(sender)), messages);
    }

    void IChatListener.OnSubscribed(string[] names, bool[] results)
    {
        foreach ((string name, bool isAdmitted) in names.Zip(results))
        {
            // The channel may have been given up before the answer came.
            if (!channels.TryGetValue(name, out ChatChannel? channel))
                continue;

            if (isAdmitted)
            {
                channel.Enter();
                continue;
            }

            (channel.Subscribed, channel.Joining) = (false, false);
            channels.Remove(name);
        }
    }

    void IChatListener.OnUnsubscribed(string[] names) => Array.ForEach(names, name => channels.Remove(name));

    void IChatListener.OnThrottled(string channelName) => channels.GetValueOrDefault(channelName)?.OnThrottled?.Invoke();

    protected override void OnCreate() => client = new ChatClient(this);

    protected override void OnStart() => AttemptConnect();

    protected override void OnStep() => client.Service();

    protected override void OnAppQuit() => Disconnect();

    protected override void OnDestroy() => Disconnect();

    private bool Request(ChatChannel channel)
    {
        // False means that nothing was sent, so no answer would come to settle the channel; it is
        // removed here instead.
        channel.Joining = client.Subscribe([channel.Channel], channel.History);
        if (!channel.Joining)
            channels.Remove(channel.Channel);
        return channel.Joining;
    }

    private IEnumerator ConnectOncePlayerIsKnown()
    {
        yield return Wait.Until(() => IsPlayerKnown);
        Connect();
    }
}
