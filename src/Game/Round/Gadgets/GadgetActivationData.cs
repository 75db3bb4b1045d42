namespace Heist;

[Flags]
public enum GadgetActivationFlags
{
    None = 0,
    Force = 1,
    NoEveryone = 2,

    /// <summary>A gadget that was handed over and activates itself.</summary>
    Additional = Force | NoEveryone,
}

/// <summary>One activation or deactivation of a slot. It travels as one int, without <see cref="GadgetActivationFlags.Force"/>.</summary>
public record struct GadgetActivationData(int index, bool active, GadgetActivationFlags flags, byte salt, short netID = 0)
{
    private const int INDEX_BITS = 0xf;
    private const int NO_EVERYONE_BIT = 0x40;
    private const int ACTIVE_BIT = 0x80;

    public static GadgetActivationData FromBits(int bits) =>
        new(
            bits & INDEX_BITS,
            (bits & ACTIVE_BIT) != 0,
            (bits & NO_EVERYONE_BIT) != 0 ? GadgetActivationFlags.NoEveryone : GadgetActivationFlags.None,
            (byte)(bits >> 8),
            (short)(bits >> 16)
        );

    public readonly int ToBits() =>
        index & INDEX_BITS
        | (flags.HasFlag(GadgetActivationFlags.NoEveryone) ? NO_EVERYONE_BIT : 0)
        | (active ? ACTIVE_BIT : 0)
        | salt << 8
        | netID << 16;

    /// <summary>The same on every peer, for the effect's random choices.</summary>
    public readonly int GetSeed(int bits) => netID ^ (bits & 0xff) * salt;
}
