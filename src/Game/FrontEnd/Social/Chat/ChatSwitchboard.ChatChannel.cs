namespace FE;

public sealed partial class ChatSwitchboard
{
    /// <summary>One channel, shared by the switchboard and the view that asked for it.</summary>
    public sealed class ChatChannel(ChatSwitchboard board, string name, int history) : IChatChannel
    {
        private readonly Queue<object> unsaid = [];

        public string Channel => name;

        public bool Subscribed { get; internal set; }

        public bool Joining { get; internal set; } = true;

        public bool CanChat => board.CanChat;

        public Action<IChatChannel>? OnJoined { get; set; }

        public Action<ChatUser[], object[]>? OnReceive { get; set; }

        /// <summary>The player's last line came too soon, and was not passed on.</summary>
        public Action? OnThrottled { get; set; }

        internal int History => history;

        /// <summary>What is said on the way into the channel is said as soon as the player is in.</summary>
        public void Publish(object message)
        {
            if (Subscribed)
                board.Publish(this, message);
            else if (Joining)
                unsaid.Enqueue(message);
        }

        public void Unsubscribe()
        {
            Subscribed = false;
            board.Unsubscribe(this);
        }

        internal void Enter()
        {
            (Subscribed, Joining) = (true, false);
            OnJoined?.Invoke(this);
            while (Subscribed && unsaid.TryDequeue(out object? message))
                board.Publish(this, message);
        }
    }
}
