using System.Runtime.CompilerServices;

namespace Heist;

/// <summary>
/// The parameters of a pooled instantiation, which takes no arguments: <c>using (block.Apply())</c> round the call lets the new
/// object read them while it is enabled. Only what has been set counts as given.
/// </summary>
public struct SpawnBlock
{
    private Slots slots;

    public short Seed
    {
        readonly get => (short)this[GameAgent.kSeed];
        set => this[GameAgent.kSeed] = value;
    }

    public short NetID
    {
        readonly get => (short)this[GameAgent.kNetID];
        set => this[GameAgent.kNetID] = value;
    }

    public Fixed16 Duration
    {
        readonly get => Fixed16.FromBits((short)this[GameAgent.kDuration]);
        set => this[GameAgent.kDuration] = value.bits;
    }

    public int AreaEffectHash
    {
        readonly get => this[GameAgent.kAreaEffectHash];
        set => this[GameAgent.kAreaEffectHash] = value;
    }

    public int BombHash
    {
        readonly get => this[GameAgent.kBombHash];
        set => this[GameAgent.kBombHash] = value;
    }

    public int PickupType
    {
        readonly get => this[GameAgent.kPickupType];
        set => this[GameAgent.kPickupType] = value;
    }

    /// <summary>A plain factor for area effects, the bits of a <see cref="Fixed16"/> for parachutes.</summary>
    public int Multiplier
    {
        readonly get => this[GameAgent.kMultiplier];
        set => this[GameAgent.kMultiplier] = value;
    }

    public int Health
    {
        readonly get => this[GameAgent.kHealth];
        set => this[GameAgent.kHealth] = value;
    }

    public int ItemLevel
    {
        readonly get => this[GameAgent.kItemLevel];
        set => this[GameAgent.kItemLevel] = value;
    }

    /// <summary>The owner, dropper or cargo of the new object. None can be given too.</summary>
    public GameAgent? Link
    {
        readonly get;
        set
        {
            field = value;
            Mark(GameAgent.kLink);
        }
    }

    /// <summary>A place and a round time.</summary>
    public Vector4 Whence
    {
        readonly get;
        set
        {
            field = value;
            Mark(GameAgent.kWhence);
        }
    }

    public int this[int slot]
    {
        readonly get => slots[slot];
        set
        {
            slots[slot] = value;
            Mark(slot);
        }
    }

    public readonly bool Has(int slot) => (slots[GameAgent.kMask] & 1 << slot) != 0;

    public readonly Scope Apply()
    {
        var scope = new Scope(GameAgent.agentParam);
        GameAgent.SetAgentParam(this);
        return scope;
    }

    private void Mark(int slot) => slots[GameAgent.kMask] |= 1 << slot;

    /// <summary>Puts back what was set before: a burst can kill while it is being enabled, and the victim's money is spawned inside it.</summary>
    public readonly struct Scope(SpawnBlock? outer) : IDisposable
    {
        public void Dispose() => GameAgent.SetAgentParam(outer);
    }

    [InlineArray(GameAgent.kParamCount)]
    private struct Slots
    {
        private int first;
    }
}
