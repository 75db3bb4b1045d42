namespace Heist;

[Flags]
public enum GadgetMode
{
    Latent = 0,

    /// <summary>Uses a charge at once and is never active.</summary>
    Transient = 1,

    /// <summary>Ends by itself after its duration.</summary>
    Timeboxed = 2,

    /// <summary>Waits for a forced activation, such as the shot that carries it.</summary>
    Deferred = 4,
    Replicated = 8,
}
