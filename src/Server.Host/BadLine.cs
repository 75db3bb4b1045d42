namespace Server.Host;

/// <summary>Makes the rooms' line worse than it is, to try the game on. Both are milliseconds.</summary>
/// <param name="Delay">By which every frame is late.</param>
/// <param name="Stall">For which nothing moves, once in ten seconds.</param>
internal sealed record BadLine(int Delay = 0, int Stall = 0)
{
    public const int StallInterval = 10_000;

    public long DueTime(long now) => now + Delay + Math.Max(0, Stall - now % StallInterval);
}
