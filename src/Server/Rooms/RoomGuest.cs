using Heist;

namespace Server;

/// <summary>One connection to the <see cref="Relay"/>. Whoever carries its frames supplies the two actions, which must not block.</summary>
public sealed class RoomGuest(Action<byte[]> send, Action hangUp)
{
    internal Action<byte[]> Send { get; } = send;

    internal Action HangUp { get; } = hangUp;

    internal Allowance Allowance { get; } = new(Limits.RoomFramesPerSecond, Limits.RoomFrameBurst);

    /// <summary>The secret of his session; none before his first word.</summary>
    internal string? Pass { get; set; }

    internal RelayRoom? Room { get; set; }

    /// <summary>What the others know of him, while he is in a room.</summary>
    internal RoomPlayer Player { get; set; } = new(0);

    internal int Actor => Player.ActorNumber;

    /// <summary>His account, and what he plays: his ticket says so.</summary>
    internal string Uid { get; set; } = "";

    internal Seat Seat { get; set; }

    internal RoomConduct Conduct { get; } = new();

    /// <summary>Since when he has waited for the others of his match, over all his lines.</summary>
    internal long WaitsSince { get; set; }

    /// <summary>Since when he has been in no room.</summary>
    internal long OutsideSince { get; set; }

    internal long LastHeard { get; set; }

    /// <summary>When his game last made a frame; its heartbeat goes on without.</summary>
    internal long LastFrame { get; set; }

    internal bool IsLoading { get; set; }

    internal void Tell(RoomMessage notice) => Send(RoomCodec.Encode(notice));
}
