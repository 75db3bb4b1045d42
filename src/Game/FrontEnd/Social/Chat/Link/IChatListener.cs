namespace FE;

/// <summary>What a <see cref="ChatClient"/> reports, always from within its <see cref="ChatClient.Service"/>.</summary>
public interface IChatListener
{
    void OnDisconnected();

    void OnConnected();

    void OnChatStateChange(ChatState state);

    void OnGetMessages(string channelName, string[] senders, object[] messages);

    void OnSubscribed(string[] channels, bool[] results);

    void OnUnsubscribed(string[] channels);

    void OnThrottled(string channelName);
}
