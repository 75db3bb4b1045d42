namespace Server;

/// <summary>One connection of a client, as the server sees it. Whoever carries its frames supplies the two actions.</summary>
public sealed class Peer(Action<string> send, Action hangUp)
{
    private double allowance = Limits.FrameBurst;
    private long allowanceTime;

    /// <summary>Set from a match until its settlement. News for the player's record and new tuning would disturb it, so they wait.</summary>
    public bool InRound { get; set; }

    /// <summary>The peer's address as the server sees it.</summary>
    internal string Address { get; set; } = "";

    /// <summary>When the generated players next call on this one. Any command may give them reason to.</summary>
    internal long NextVisit { get; set; }

    internal int SignUps { get; set; }

    internal Session? Session { get; set; }

    /// <summary>The id of the player whose token this connection has shown last.</summary>
    internal string? Player { get; set; }

    /// <summary>The records that the client mirrors, each with the revision it has been sent.</summary>
    internal Dictionary<RecordKey, long> Seen { get; } = [];

    internal Action<string> Send { get; } = send;

    internal Action HangUp { get; } = hangUp;

    /// <summary>Counts one frame, unless that would leave less than <paramref name="reserve"/> of what the client may send.</summary>
    internal bool TakeAllowance(long now, int reserve)
    {
        allowance = Math.Min(Limits.FrameBurst, allowance + (now - allowanceTime) / 1000.0 * Limits.FramesPerSecond);
        allowanceTime = now;
        if (allowance < 1 + reserve)
            return false;
        allowance--;
        return true;
    }
}
