/*
 * Carries chat lines between the channel and a drawing style. Open connects, subscribes and hooks
 * up the field; received messages are decoded in OnChatReceived and queued by the Post methods as
 * ChatText. A subclass empties textQueue in its OnStep, at its own pace. Typed text goes the other
 * way, through PostTyped and PostMessage to the channel. The joined channel is static, so
 * LeaveChat on one view ends the channel that another has joined.
 */
namespace FE;

/// <summary>Joins a channel and queues its lines, for a style to draw. All views share the one channel that is joined at a time.</summary>
public class ChatView : Component
{
    public const int MAX_TEXT = 100;

    /// <summary>
    /// Sent along with the subscription; above zero it also makes OnJoined clear the view.
    /// </summary>
    public int messagesFromHistory;

    protected readonly Queue<ChatText> textQueue = [];

    private static IChatChannel? currentChannel;

    /// <summary>
    /// A static field outlives the views, so the channel is let go when the world shuts down.
    /// </summary>
    static ChatView() => World.ShuttingDown += () => currentChannel = null;

    public void JoinChat(string channelName)
    {
        // Only a different channel is left first; joining the same one again just subscribes anew
        // with this view's callbacks. Without a live switchboard currentChannel ends up null, and
        // posting does nothing.
        if (currentChannel?.Channel != channelName)
            LeaveChat();

        ChatSwitchboard.ChatChannel? channel = Core
            .instance.Live()
            ?.Switchboard.Live()
            ?.Subscribe(channelName, OnJoined, OnChatReceived, messagesFromHistory);
        channel?.OnThrottled = () => PostSystemText(ChatHelper.GetText("CHAT_TOO_FAST"), resetQueue: false);
        currentChannel = channel;
    }

    public void LeaveChat()
    {
        currentChannel?.Unsubscribe();
        currentChannel = null;
    }

    /// <summary>The line shows when the service has sent it back.</summary>
    public void PostMessage(object? record)
    {
        if (record != null)
            currentChannel?.Publish(record);
    }

    /// <summary>
    /// False without a channel, since the pattern does not match null.
    /// </summary>
    public bool CanPost() => currentChannel is { CanChat: true, Subscribed: true };

    public void OnChatReceived(ChatUser[] users, object[] messages)
    {
        // Older messages would be pushed out of the queue anyway: of 130, reading starts at index
        // 30.
        for (int i = Math.Max(0, messages.Length - MAX_TEXT); i < messages.Length; i++)
        {
            DecodeChat(users[i].userID, messages[i], out ChatHelper.DecodedMessage line);
            if (string.IsNullOrEmpty(line.text))
                continue;

            if (line.isInfo)
                PostInfoText(line.text, resetQueue: false, line.nickName, line.mask, line.time);
            else
                PostText(line.text, resetQueue: false, line.nickName, line.mask, line.partyID, line.time, users[i].userID);
        }
    }

    /// <summary>
    /// Does nothing here; the styles that override it empty the queue and their own display.
    /// </summary>
    public virtual void Clear() { }

    /// <summary>
    /// The name is put into the text for styles that draw only the message; one that shows the
    /// title overrides this.
    /// </summary>
    public virtual void DecodeChat(string senderID, object message, out ChatHelper.DecodedMessage decoded) =>
        ChatHelper.Decode(senderID, message, out decoded, prependName: true);

    public virtual void PostInfoText(string text, bool resetQueue, string? playerName, Constants.ThiefMask? mask, DateTime time)
    {
        MakeRoom(resetQueue);
        // An info line is queued only if both a player name and a mask are known.
        if (!string.IsNullOrEmpty(playerName) && mask != null)
            textQueue.Enqueue(new ChatText(ChatText.Type.INFO, playerName, text, mask, "", time));
    }

    /// <summary>A line is the player's own by the sender's id: names are not unique.</summary>
    public virtual void PostText(
        string text,
        bool resetQueue,
        string? senderName,
        Constants.ThiefMask? mask,
        string partyID,
        DateTime time,
        string? senderID = null
    )
    {
        MakeRoom(resetQueue);
        textQueue.Enqueue(
            new ChatText(IsLocalPlayer(senderID) ? ChatText.Type.YOU : ChatText.Type.OTHER, senderName, text, mask, partyID, time)
        );
    }

    public virtual void PostSystemText(string text, bool resetQueue)
    {
        MakeRoom(resetQueue);
        string title = TextHelper.GetStoreText("CLAN_CHAT_SYSTEM_TITLE");
        textQueue.Enqueue(new ChatText(ChatText.Type.SYSTEM, title, text, null, "", TimeHelper.nowLocalDT));
    }

    /// <summary>Connects if need be, joins, and has the field's lines go to <paramref name="submit"/> alone.</summary>
    internal void Open(string channelName, TextInput input, Action<string> submit)
    {
        // Matches only a live switchboard that is not connected, so an existing connection is left
        // alone.
        if (Core.instance.Live()?.Switchboard.Live() is { Connected: false } board)
            board.AttemptConnect();
        JoinChat(channelName);
        input.Submitted.RemoveAll();
        input.Submitted.Add(submit);
    }

    internal void Close(TextInput input)
    {
        LeaveChat();
        input.Submitted.RemoveAll();
    }

    /// <summary>
    /// A null result from Encode is ignored by PostMessage, so such a line is not sent.
    /// </summary>
    internal void PostTyped(string? text, Font validationFont, char substitute, bool permitTags) =>
        PostMessage(ChatHelper.Encode(text, validationFont, substitute, permitTags, partyID: null));

    /// <summary>
    /// A line without a sender's id never counts as the player's own, not even while the profile is
    /// missing and both ids would be null.
    /// </summary>
    protected static bool IsLocalPlayer(string? senderID) => senderID != null && senderID == PlayerProfile.instance.Live()?.publicID;

    /// <summary>The history follows at once, and would otherwise stand twice after a lost line or a second visit.</summary>
    private void OnJoined(IChatChannel channel)
    {
        // The answer to the subscription may come after the view has been destroyed.
        if (IsAlive && messagesFromHistory > 0)
            Clear();
    }

    /// <summary>
    /// To be called before each Enqueue: at 100 waiting lines the oldest goes, so the queue never
    /// exceeds MAX_TEXT.
    /// </summary>
    private void MakeRoom(bool resetQueue)
    {
        if (resetQueue)
            textQueue.Clear();
        if (textQueue.Count >= MAX_TEXT)
            textQueue.Dequeue();
    }
}
