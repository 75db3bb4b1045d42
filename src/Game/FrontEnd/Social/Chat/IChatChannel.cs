namespace FE;

/// <summary>A view's handle on a channel. It stays safe to use when the channel is gone.</summary>
public interface IChatChannel
{
    string Channel { get; }

    bool Joining { get; }

    bool CanChat { get; }

    bool Subscribed { get; }

    void Publish(object message);

    void Unsubscribe();
}
