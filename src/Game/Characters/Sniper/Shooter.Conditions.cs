/*
 * Packs a condition and its value into one int, sends it through the game controller, and unpacks
 * it in OnSignal, which sets the flags and timers and calls the start hooks. UpdateConditions then
 * counts the timers down and clears the flags. The start hooks for pixels and stun run on
 * whichever peer handles the signal, the end hooks only on the sniper's own.
 */
namespace Heist;

// What the thieves do to the sniper. It travels as a signal: a code in the low byte, a value above it.
public partial class Shooter
{
    /// <summary>
    /// The two looks exclude each other and share _sixteenTime, so they are cleared together.
    /// </summary>
    private const ShooterConditionFlags PIXELATED = ShooterConditionFlags.Sixteen | ShooterConditionFlags.Eight;

    public ShooterConditionFlags flags;

    private float _sixteenTime;
    private float _stunnedTime;

    /// <summary>
    /// These numbers travel between peers, so their order must agree everywhere and each must fit
    /// into a byte.
    /// </summary>
    public enum SignalCode
    {
        DecoyDestroyed,
        Sixteen,
        Stunned,
        Eight,
    }

    public bool inSixteen => (flags & ShooterConditionFlags.Sixteen) != 0;
    public bool isStunned => (flags & ShooterConditionFlags.Stunned) != 0;
    public bool inEight => (flags & ShooterConditionFlags.Eight) != 0;

    public void HitBySixteen(float duration, bool eightBit) =>
        Signal(eightBit ? SignalCode.Eight : SignalCode.Sixteen, ((Fixed16)duration).bits);

    public void Stunned(float duration) => Signal(SignalCode.Stunned, ((Fixed16)duration).bits);

    public void OnDecoyDestroyed(int quality) => Signal(SignalCode.DecoyDestroyed, (short)quality);

    public virtual void OnSignal(int data)
    {
        var code = (SignalCode)(data & 0xFF);
        short value = (short)(data >> 8);
        switch (code)
        {
            case SignalCode.DecoyDestroyed:
                if (isLocal)
                    OnDecoyReward(value);
                gameController.RecordSniperDestruction((Constants.CommodityQuality)value);
                break;
            case SignalCode.Sixteen or SignalCode.Eight:
                // A new hit replaces the old look and its remaining time; nothing is added up.
                flags = flags & ~PIXELATED | (code == SignalCode.Eight ? ShooterConditionFlags.Eight : ShooterConditionFlags.Sixteen);
                _sixteenTime = (float)Fixed16.FromBits(value);
                OnHitBySixteen(code == SignalCode.Eight);
                break;
            case SignalCode.Stunned:
                flags |= ShooterConditionFlags.Stunned;
                _stunnedTime = (float)Fixed16.FromBits(value);
                OnStunned();
                break;
        }
    }

    protected virtual void OnDecoyReward(int quality) { }

    protected virtual void OnHitBySixteen(bool eightBit) { }

    protected virtual void OnSixteenEnd() { }

    protected virtual void OnStunned() { }

    protected virtual void OnStunnedEnd() { }

    /// <summary>
    /// Stunned with value 5 gives 5 * 256 + 2 = 1282, from which OnSignal reads code 2 and value 5.
    /// The cast to short there restores a negative value.
    /// </summary>
    private void Signal(SignalCode code, short value) =>
        gameController.Live()?.Signal(GameSignal.Sniper, (value & 0xFFFF) << 8 | (int)code);

    private void UpdateConditions(float dt)
    {
        // WearsOff must stand before isLocal: the other peers have to count down and clear the
        // flag too.
        if (WearsOff(PIXELATED, ref _sixteenTime, dt) && isLocal)
            OnSixteenEnd();
        if (WearsOff(ShooterConditionFlags.Stunned, ref _stunnedTime, dt) && isLocal)
            OnStunnedEnd();
    }

    private bool WearsOff(ShooterConditionFlags condition, ref float timeLeft, float dt)
    {
        // The timer runs only while the flag is set, and reaching exactly zero ends it. True comes
        // once for each condition that ends.
        if ((flags & condition) == 0 || (timeLeft -= dt) > 0)
            return false;

        flags &= ~condition;
        return true;
    }
}
