namespace Heist;

/// <summary>Counts the peers that have reached a point of the round; the fence says that this peer has reached it too.</summary>
public struct GameBarrier
{
    private const int FENCE = 256;

    public int value;

    public void Reset() => value = 0;

    public void Increment() => value++;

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
        value = 0;
        return true;
    }
}
