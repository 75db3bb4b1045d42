namespace Vq8;

/// <summary>Lets routines wait for work that other threads do.</summary>
internal static class Transfers
{
    public static IEnumerator Until(Func<bool> isDone, Action? eachFrame = null)
    {
        while (!isDone())
        {
            eachFrame?.Invoke();

            // Frames that take no time would let minutes of the game pass before the first byte.
            if (!World.Host.IsRealTime)
                Thread.Sleep(2);
            yield return null;
        }
    }
}
