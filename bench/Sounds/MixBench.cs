/*
 * Plays scripted sessions in headless worlds and reports on the sound they gave. RecordMenu
 * changes the music twice and checks the joins between its pieces; RecordRound plays one level by
 * script and measures how far dangerous sounds rise above what came before. Each makes its own
 * world and its own Recording, which takes the mixer's output from then on. The names of the
 * sounds heard are gathered over all rounds in one set.
 */
using Content.Sounds;
using Desktop;
using Heist;
using Server;

namespace Bench;

/// <summary>Records the menu and whole rounds to files, as the player would hear them, and measures what came out.</summary>
internal static class MixBench
{
    private const float MenuSeconds = 300;

    // What a sound adds is measured over this time after its start, against the same time before it.
    private const int Moment = Mixer.Rate / 4;

    private static readonly string[] Dangers = ["shot", "shot-far", "near-miss", "explosion"];

    private static readonly string[] Thief = ["await playing 30", "flee 170", "await over 170", "wait 30"];

    /// <summary>
    /// The repeated pairs of click and wait alone take 40 s, so the sniper goes on shooting long
    /// after his two aimed shots.
    /// </summary>
    private static readonly string[] Sniper =
    [
        "await playing 30",
        "wheel 4",
        "aim body 30",
        "click",
        "wait 2",
        "aim body 30",
        "click",
        .. Enumerable.Repeat<string[]>(["click", "wait 0.2"], 200).SelectMany(steps => steps),
        "wait 10",
    ];

    [Bench("mix")]
    private static void Run()
    {
        RecordMenu();
        HashSet<string> heard = [];
        RecordRound("court", GameRole.Thief, Thief, heard);
        RecordRound("harbour", GameRole.Thief, Thief, heard);
        RecordRound("yard", GameRole.Thief, Thief, heard);
        RecordRound("roofs", GameRole.Sniper, Sniper, heard);
        RecordRound("garden", GameRole.None, ["await over 200", "wait 10"], heard);
        Console.WriteLine($"heard: {string.Join(' ', heard.Order(StringComparer.Ordinal))}");
    }

    private static void RecordMenu()
    {
        World.Begin(new HeadlessHost(), seed: 1);
        var recording = new Recording();
        var audio = AudioController.FindOrLoad();
        audio.PlayMusic(MusicTag.Menus, MusicCue.Intro);
        // Kept from before the music changes, since the joins are worked out from this request's
        // start and clip.
        MusicRequest first = audio.musicRequests[0];
        Play("wait 100");
        audio.PlayMusic(MusicTag.Store, MusicCue.Intro);
        Play($"wait {MenuSeconds - 100}");
        // Whole frames in one piece of the clip, taking its segments as equally long.
        int pieceFrames = first.waveform.clip!.Frames / first.waveform.segments;
        // The places in the recording where one piece gives way to the next. Pieces of 20 s would
        // make 15 in 300 s, and so 14 joins, the first 20 s after the start. The limiter's delay
        // is added because the output lags by that much. Mixer time serves as an index here, so
        // the recording has to begin at time zero.
        int[] joins =
        [
            .. Enumerable
                .Range(1, (int)(MenuSeconds * Mixer.Rate / pieceFrames) - 1)
                .Select(piece => Signal.Frames(first.schedTime) + Limiter.Delay + piece * pieceFrames),
        ];
        audio.PlayMusic(MusicTag.BlackMarket, MusicCue.Intro);
        Play("wait 30");

        recording.Report("menu");
        Console.WriteLine(
            $"  the largest step at {joins.Length} joins is {joins.Max(at => Recording.StepAt(recording.Frames, at)):0.00} of those around it"
        );
        World.Shutdown();
    }

    private static void RecordRound(string level, GameRole role, string[] script, HashSet<string> heard)
    {
        World.Begin(new HeadlessHost(), seed: 1);
        var recording = new Recording();
        List<(string Name, int Frame, bool IsMusic)> starts = [];
        int mostEffects = 0;
        // Attached before the rehearsal starts, so that the sounds of its opening are noted as
        // well.
        Mixer.Started += source =>
        {
            starts.Add((source.Clip!.Name, Signal.Frames(Mixer.Time), source.Clip.IsMusic));
            // Sources that are not free are in use; the highest number seen at any start is kept.
            mostEffects = Math.Max(mostEffects, AudioController.kMaxSources - AudioController.instance!.freeSources.Count);
        };
        Rehearsal.Start(new RoundOrder(level, role, BotStrength.Normal) { Seed = 1 });
        Play(script);

        recording.Report($"{level}-{role}".ToLowerInvariant());
        Console.WriteLine(
            $"  {starts.Count} sounds, at most {mostEffects} effects at once; music: "
                + string.Join(", ", starts.Where(start => start.IsMusic).Select(start => $"{start.Name} {Signal.Seconds(start.Frame):0}"))
        );
        // Sounds that began within the first quarter of a second are left out, as there is no full
        // stretch before them to compare with.
        foreach (
            IGrouping<string, (string Name, int Frame, bool IsMusic)> danger in starts
                .Where(start => Dangers.Contains(start.Name) && start.Frame > Moment)
                .GroupBy(start => start.Name)
        )
        {
            // Sorted, so that the first is the least and the one at half the length the median; of
            // four values that is the third.
            double[] rises = [.. danger.Select(start => RiseAt(recording, start.Frame)).Order()];
            Console.WriteLine(
                $"  {danger.Key} × {rises.Length}: over what came before by {rises[rises.Length / 2]:0} dB, at the least {rises[0]:0}"
            );
        }
        heard.UnionWith(starts.Select(start => start.Name));
        World.Shutdown();
    }

    /// <summary>
    /// The difference in dB between the loudest moment after the start and the loudest before it.
    /// The stretch after is cut short where the recording ends.
    /// </summary>
    private static double RiseAt(Recording recording, int frame) =>
        Loudness.Of(recording.Frames.Slice(frame, Math.Min(Moment, recording.Frames.Length - frame))).Loudest
        - Loudness.Of(recording.Frames.Slice(frame - Moment, Moment)).Loudest;

    /// <summary>
    /// Runs the steps in the world that the caller has already begun, hence the empty action for
    /// starting the game.
    /// </summary>
    private static void Play(params string[] steps)
    {
        var played = PlayScript.Parse(nameof(MixBench), steps);
        ScriptPlayer.Play(played.Lives[0], startGame: () => { });
    }
}
