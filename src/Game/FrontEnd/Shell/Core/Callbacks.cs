namespace FE;

internal static class Callbacks
{
    /// <summary>Empties the slot first, so that the callback may fill it again.</summary>
    public static void RunOnce(ref Action? slot) => Interlocked.Exchange(ref slot, null)?.Invoke();
}
