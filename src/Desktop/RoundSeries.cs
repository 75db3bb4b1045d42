using System.Diagnostics;
using System.Text.Json;
using Heist;
using Server;

namespace Desktop;

/// <summary>Plays rounds one after another as fast as they go, and prints a line of JSON for each.</summary>
internal static class RoundSeries
{
    // Jammers stop the clock, but no round lasts this long.
    private const float LongestRound = 900;

    public static RoundOrder OrderOf(Options options) =>
        new(
            options.Round!,
            options.Role switch
            {
                "thief" => GameRole.Thief,
                "sniper" => GameRole.Sniper,
                _ => GameRole.None,
            },
            Enum.Parse<BotStrength>(options.Strength, ignoreCase: true),
            Enum.Parse<BotStrength>(options.SniperStrength ?? options.Strength, ignoreCase: true)
        )
        {
            Seed = options.Seed,
            Outfit = options.Script is null ? null : WithoutBotGadgets,
        };

    /// <summary>Each round has the next seed. False when one of them does not end.</summary>
    public static bool Play(RoundOrder order, int count)
    {
        for (int i = 0; i < count && !World.QuitRequested; i++)
        {
            if (!PlayOne(order with { Seed = order.Seed + i }))
                return false;
        }
        return true;
    }

    /// <summary>Bots draw from the whole catalogue: a scripted round would be another with each gadget that is added.</summary>
    private static MatchPersona WithoutBotGadgets(MatchPersona seat) =>
        seat.ai ? seat with { gadgetInfo = MatchPersona.Carrying([]) } : seat;

    private static bool PlayOne(RoundOrder order)
    {
        long start = Stopwatch.GetTimestamp();
        int errorsBefore = Log.ErrorCount;
        long garbage = 0;
        long frames = 0;
        Rehearsal.Start(order);
        for (double end = Clock.ExactTime + LongestRound; Rehearsal.Current != null && Clock.ExactTime < end && !World.QuitRequested; )
        {
            long allocated = GC.GetAllocatedBytesForCurrentThread();
            World.Step();
            if (GameController.instance == null || GameController.instance.state != GameState.Play)
                continue;
            garbage += GC.GetAllocatedBytesForCurrentThread() - allocated;
            frames++;
        }
        if (Rehearsal.LastResult is not { } result)
        {
            if (!World.QuitRequested)
                Log.Error($"The round with seed {order.Seed} did not end");
            return World.QuitRequested;
        }

        // The scene that follows a round must come and settle as it does for a player.
        World.Step();
        Console.WriteLine(
            JsonSerializer.Serialize(
                new
                {
                    level = order.Level,
                    seed = order.Seed,
                    seconds = Math.Round(result.Seconds, 2),
                    escaped = result.Escaped,
                    died = result.Died,
                    stolen = result.Stolen,
                    shots = result.Shots,
                    hits = result.Hits,
                    gadgets = result.Gadgets,
                    errors = Log.ErrorCount - errorsBefore,
                    realSeconds = Math.Round(Stopwatch.GetElapsedTime(start).TotalSeconds, 2),
                    kbPerFrame = Math.Round(garbage / 1024.0 / Math.Max(frames, 1), 3),
                }
            )
        );
        return true;
    }
}
