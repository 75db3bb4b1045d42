using Vq8;

namespace Server;

/// <summary>
/// The time over which something is counted: a season, a week, an event. Each has boards of its own, so nothing needs to be cleared
/// when it ends, and whoever comes back later still finds his place.
/// </summary>
internal readonly record struct Period(long Start, long End)
{
    private const long FillInterval = 10 * TimeSpan.MillisecondsPerMinute;

    public Period(DateTime start, DateTime end)
        : this(TimeHelper.ToMillisecondsSinceEpoch(start), TimeHelper.ToMillisecondsSinceEpoch(end)) { }

    public double DaysAt(long now) => (double)(Math.Clamp(now, Start, End) - Start) / TimeSpan.MillisecondsPerDay;

    public Board Board(Transaction records, string name) => records.Board($"{name}@{Start}");

    /// <summary>A board for reading. The generated players' scores grow by a formula, and are written when somebody comes to look.</summary>
    /// <param name="fill">Gets the board, and the days that have passed.</param>
    public Board Ranking(Transaction records, string name, Action<Board, double> fill)
    {
        Board board = Board(records, name);
        Board filled = records.Board("filled");
        long time = records.Now >= End ? End : records.Now - records.Now % FillInterval;
        if (filled.Score($"{name}@{Start}") != time)
        {
            fill(board, DaysAt(records.Now));
            filled.Set($"{name}@{Start}", time);
        }
        return board;
    }
}
