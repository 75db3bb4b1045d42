/*
 * Prints what the first request for each of up to twelve pictures, six kinds for each of two
 * sponsors, costs one shared EngagementService in processor time and bytes.
 */
using Server;
using Server.Engagement;

namespace Bench;

/// <summary>What the first request for each kind of a sponsor's picture costs the engagement service.</summary>
internal static class PosterBench
{
    private static readonly string[] Kinds = ["board.png", "promo.png", "prize.png", "box.png", "logo.png", "film.mov"];

    [Bench("posters")]
    private static void Run()
    {
        using var service = new EngagementService(new ServerSettings(Path.GetTempPath()));
        foreach (string name in Sponsors.All.Take(2).SelectMany(sponsor => Kinds.Select(kind => $"{sponsor.Key}-{kind}")))
        {
            // Processor time is summed over the whole process, so work on other threads counts,
            // while waiting does not.
            TimeSpan before = Environment.CpuUsage.TotalTime;
            int bytes = service.Answer(new WebCall("", "GET", $"/pictures/{Gallery.Edition}/{name}")).Body.Length;
            Console.WriteLine(
                $"{name}: {(Environment.CpuUsage.TotalTime - before).TotalMilliseconds:0} ms of processor time, {bytes >> 10} KiB"
            );
        }
    }
}
