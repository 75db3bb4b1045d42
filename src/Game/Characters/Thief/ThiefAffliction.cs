namespace Heist;

/// <summary>
/// The knock-out cycle: down, recover, stand up. The owner leaves a phase by itself and, like every other peer, enters the next when
/// its signal arrives.
/// </summary>
public sealed class ThiefAffliction
{
    private const float DOWN_TIME = 1;
    private const float STAND_UP_TIME = 0.1f;

    public float knockoutTimer;

    /// <summary>The last affliction received by signal.</summary>
    public Affliction Resolved;

    private Affliction current;

    /// <summary>The phases of the cycle, then one-off events that share its signal.</summary>
    public enum Affliction
    {
        None,
        Down,
        Recover,
        StandUp,
        TriggeredTrap,
        BagShot,
        StaminaDrained,
        BigHeaded,
    }

    public Affliction Current
    {
        get => current;
        set
        {
            current = value;
            Resolved = Affliction.None;
        }
    }

    public static void Signal(Affliction a, int netID) => GameController.instance.Live()?.Signal(GameSignal.Thief, (short)netID, (int)a);

    public void Clear() => Current = Affliction.None;

    public void KnockDown() => Enter(Affliction.Down, DOWN_TIME);

    public void StandUp() => Enter(Affliction.StandUp, GameController.parameters.knockoutPanicTime);

    /// <summary>Only the thief's owner passes a handler, and so only the owner moves the cycle on.</summary>
    public void Update(IAfflictionHandler? handler, bool canRecover, int netID)
    {
        if (current == Affliction.None)
            return;

        knockoutTimer -= Clock.Delta;
        if (handler != null && knockoutTimer <= 0)
            UpdateKnockout(handler, canRecover, netID);
    }

    public void UpdateKnockout(IAfflictionHandler handler, bool canRecover, int netID)
    {
        switch (current)
        {
            case Affliction.Down when canRecover:
                Announce(Affliction.Recover, netID);
                handler.OnRecover();
                break;
            case Affliction.Recover:
                Announce(Affliction.StandUp, netID);
                handler.OnStandUp();
                break;
            case Affliction.StandUp:
                Announce(Affliction.None, netID);
                handler.OnFinishStandingUp();
                break;
        }
    }

    public Affliction OnSignal(int data)
    {
        var received = (Affliction)(data & 0xFF);
        switch (received)
        {
            case Affliction.StandUp:
                Enter(received, STAND_UP_TIME);
                break;
            case Affliction.Recover:
                Enter(received, GameController.parameters.knockoutTime);
                break;
            case Affliction.None:
                Clear();
                break;
        }

        return Resolved = received;
    }

    private void Enter(Affliction phase, float seconds)
    {
        Current = phase;
        knockoutTimer = seconds;
    }

    // The signal comes back inside the call, so the old phase has to be left first.
    private void Announce(Affliction next, int netID)
    {
        Clear();
        Signal(next, netID);
    }
}
