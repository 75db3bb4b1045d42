namespace Server;

/// <summary>Lets a player say a few lines at once and then one every three seconds, over however many connections.</summary>
internal sealed class FloodGate
{
    private const long Pause = 3000;
    private const int Burst = 6;

    /// <summary>By player, when all his lines will have been paid for.</summary>
    private readonly Dictionary<string, long> evenAt = [];

    public bool Passes(string uid, long now)
    {
        long next = Math.Max(evenAt.GetValueOrDefault(uid), now) + Pause;
        if (next > now + Burst * Pause)
            return false;

        evenAt[uid] = next;
        return true;
    }

    public void ForgetQuiet(long now)
    {
        foreach ((string uid, long time) in evenAt)
        {
            if (time <= now)
                evenAt.Remove(uid);
        }
    }
}
