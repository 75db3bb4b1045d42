namespace CorvaneVantorSDK;

/// <summary>Work that other threads do for the frames. It ends on the main thread, in the next frame at the earliest.</summary>
internal static class Errands
{
    /// <summary>Frames that take no time wait for it, so that a played game is the same on a quick machine and on a slow one.</summary>
    public static async Task<T> Run<T>(Func<Task<T>> work)
    {
        Task<T> running = Task.Run(work);
        await Task.Yield();
        if (World.Host is { IsRealTime: false } and not PacedHost)
            Task.WaitAny(running);
        return await running;
    }

    /// <summary>Sits out the <see cref="Internet.Lag"/> of an address by the world's clock. False when the patience has ended first.</summary>
    public static async Task<bool> Reaches(string? url, float patienceSeconds)
    {
        float lag = Internet.Lag?.Invoke(url ?? "") ?? 0;
        for (double end = Clock.RealTime + Math.Min(lag, patienceSeconds); Clock.RealTime < end; )
            await Task.Yield();
        return lag < patienceSeconds;
    }
}
