namespace Heist;

/// <summary>Counts the peers that have reached a point of the round; the fence says that this peer has reached it too.</summary>
public struct GameBarrier
{
    private const int FENCE = 256;

    public int value;

    // A bit for each actor who is counted.
    private int arrived;

    public void Reset() => value = arrived = 0;

    public void Increment() => value++;

    /// <summary>Counts a peer, but only once. His word may have waited for the level to load, and he have left meanwhile.</summary>
    public void Arrive(int actor)
    {
        if (RealtimeNetwork.FindPlayer(actor) == null)
            return;
        if ((arrived & 1 << actor) == 0)
            Increment();
        arrived |= 1 << actor;
    }

    /// <summary>One who has left must not be counted in the place of one who is still on his way.</summary>
    public void Withdraw(int actor)
    {
        if ((arrived & 1 << actor) != 0)
            value--;
        arrived &= ~(1 << actor);
    }

    public void SetFence() => value |= FENCE;

    public bool ActivateIf(bool cond)
    {
        if (value != 0 || !cond)
            return false;
        value = FENCE;
        return true;
    }

    public bool SynchronizeIf(bool cond)
    {
        if (value < RealtimeNetwork.Players.Count + FENCE || !cond)
            return false;
        Reset();
        return true;
    }
}
