namespace FE;

/// <summary>Stands in: the base of whatever shows a chat channel. There is none yet, so the hub has no ticker.</summary>
public abstract class ChatView : Component
{
    public abstract void JoinChat(string channelName);

    public abstract void LeaveChat();

    public abstract void PostMessage(object record);
}
