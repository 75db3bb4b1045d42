/*
 * Checks the exact text of profiler records, framed by \a and \f.
 */
namespace Heist.Tests;

public sealed class ProfilerTests
{
    [Fact]
    public void RecordsAreFramedNumberedAndStampedWithTheGamesTime()
    {
        // Closed, it keeps the time but calls nobody.
        GameProfiler.Close();
        GameProfiler.Update(0.1f, 2.5f);

        Assert.Equal("\aevent:[ .seq:0 .time:2.5 .msg:3 thieves ]\f", GameProfiler.Write("event", "{0} thieves", 3));
        // The sequence number runs on across record types, from 0 to 1.
        Assert.Equal("\alog:[ .seq:1 .time:2.5 .msg:quiet ]\f", GameProfiler.Write("log", "quiet"));
    }
}
