/*
 * Measures how well the camera shows a thief who flees through each level. For each level, Measure
 * plays a run of seeded rounds through Play, while its local function Look, hooked to
 * World.FrameBegan, files each frame in which the thief is unseen under a reason and what he was
 * doing. WhyUnseen finds the reason and Doing the circumstance; together they form the key by
 * which the worst places are ranked. The two benches differ only in the delegate that moves the
 * thief.
 */
using System.Globalization;
using Content.Round;
using Desktop;
using Heist;
using Server;

namespace Bench;

/// <summary>
/// A plain runner plays every level: how often he gets away, and in how many frames of play the camera shows him unhidden. Another looks about
/// from every cover first.
/// </summary>
internal static class SightBench
{
    private const int Rounds = 20;
    private const int WorstPlaces = 6;
    private const float Patience = 200;
    private const float LookStroke = 0.25f;
    private const float LookSeconds = 1;

    /// <summary>
    /// Only colliders on these layers can hide the thief; whatever stands on another layer is
    /// looked through.
    /// </summary>
    private static readonly LayerMask Solids = LayerMask.Of(Layers.Floor, Layers.Scenery, Layers.Scripted, Layers.Vehicle);

    /// <summary>
    /// Lets a run start elsewhere: with SEED at 21 the seeds are 21 to 40. Text that is no number
    /// throws.
    /// </summary>
    private static int FirstSeed => int.Parse(Environment.GetEnvironmentVariable("SEED") ?? "1", CultureInfo.InvariantCulture);

    /// <summary>All, or the one that the variable LEVEL names.</summary>
    public static IEnumerable<string> Levels =>
        Environment.GetEnvironmentVariable("LEVEL") is { } only ? [only] : RoundSetup.LevelNames.Where(level => level != "grey");

    [Bench("sight")]
    private static void Run() => Run(RoundHands.Flee);

    [Bench("sight-looking")]
    private static void RunLooking() => Run(FleeLookingAbout);

    private static void Run(Action<float> flee)
    {
        Log.Output = null;
        World.Begin(new HeadlessHost(), seed: 1);
        foreach (string level in Levels)
            Measure(level, flee);
        World.Shutdown();
    }

    private static void Measure(string level, Action<float> flee)
    {
        Dictionary<string, List<(Vector3 Thief, Vector3 Eye)>> lost = [];
        int frames = 0;
        int escapes = 0;
        // Hooked up for all rounds of this level and taken off afterwards; left on, it would go on
        // counting during the levels that follow.
        World.FrameBegan += Look;
        for (int seed = FirstSeed; seed < FirstSeed + Rounds; seed++)
            escapes += Play(level, seed, flee) ? 1 : 0;
        World.FrameBegan -= Look;

        // With 150 of 1000 frames lost, 85.00% are in sight. The share is taken of all rounds
        // together, so a long round weighs more than a short one.
        Console.WriteLine(
            $"{level, -8} escaped {escapes, 2} of {Rounds}; in sight in {1 - lost.Values.Sum(moments => moments.Count) / (double)frames:0.00%} of {frames} frames"
        );
        foreach (
            (string place, List<(Vector3 Thief, Vector3 Eye)> moments) in lost.OrderByDescending(entry => entry.Value.Count)
                .Take(WorstPlaces)
        )
        {
            // The moments lie in the order in which they happened, so the middle one is an example
            // from the midst of them, not an average position.
            Console.WriteLine(
                $"         {moments.Count / (double)frames, 6:0.00%} {place}, as at {moments[moments.Count / 2].Thief:0.0} from {moments[moments.Count / 2].Eye:0.0}"
            );
        }

        void Look()
        {
            // Frames before and after play, and those once the thief is out of the game, count
            // neither as seen nor as lost.
            if (
                GameController.instance.Live() is not { state: GameState.Play } round
                || round.localThief.Live()?.thief.Live() is not { } thief
                || !thief.inGame
            )
            {
                return;
            }

            frames++;
            if (WhyUnseen(thief, round.gameCamera.mainCamera) is { } why)
            {
                string place = $"{why} {Doing(thief)}";
                lost.TryAdd(place, []);
                lost[place].Add((thief.position, round.gameCamera.Object.Position));
            }
        }
    }

    /// <summary>
    /// Returns whether the thief got away. That is read as soon as the flight is over, before
    /// waiting for the rehearsal to end, because the answer comes from the live round.
    /// </summary>
    private static bool Play(string level, int seed, Action<float> flee)
    {
        Rehearsal.Start(new RoundOrder(level, GameRole.Thief, BotStrength.Normal, BotStrength.Normal) { Seed = seed });
        ScriptPlayer.Await(() => GameController.instance.Live()?.state == GameState.Play, Patience, "the round did not begin");
        flee(Patience);
        bool escaped = GameController.instance.Live()?.localThief.Live()?.thief.escaped == true;
        ScriptPlayer.Await(() => Rehearsal.Current == null, Patience, "the round did not end");
        return escaped;
    }

    /// <summary>Drags the picture by a quarter of the window, to either side in turn, whenever he has reached a cover.</summary>
    private static void FleeLookingAbout(float seconds)
    {
        // The cover he last looked about from. He looks once on reaching a cover and not again
        // until he is in a different one.
        CoverPoint? lookedFrom = null;
        float stroke = LookStroke;
        ScriptPlayer.Await(
            () =>
            {
                Thief? thief = GameController.instance.Live()?.localThief.Live()?.thief;
                // The stroke changes sign before it is used, so the first drag goes from 0.5 to
                // 0.25 of the width and the second from 0.5 to 0.75.
                if (thief.Live() is { inGame: true, inCover: true, coverPoint: var cover } && cover != lookedFrom)
                {
                    (lookedFrom, stroke) = (cover, -stroke);
                    Hands.Drag(new Vector2(0.5f), new Vector2(0.5f + stroke, 0.5f), LookSeconds);
                }
                RoundHands.AdvanceIfRested();
                return thief.Live() is not { inGame: true };
            },
            seconds,
            "the thief is still in the round"
        );
    }

    /// <summary>
    /// The first match wins: a thief knocked down in a cover counts as knocked down. In the open he
    /// is named by the covers he runs between.
    /// </summary>
    private static string Doing(Thief thief) =>
        thief.AnyAffliction ? "knocked down"
        : thief.inCover ? $"in cover {thief.coverPoint.Live()?.coverID}"
        : $"from {thief.oldCoverPoint.Live()?.coverID} to {thief.coverPoint.Live()?.coverID}";

    /// <summary>Null when his head or his hips are to be seen.</summary>
    private static string? WhyUnseen(Thief thief, Camera camera) =>
        WhyUnseen(thief.headCollider.Bounds.Centre, camera) is null ? null : WhyUnseen(thief.ragdoll.bones[0].transform.Position, camera);

    private static string? WhyUnseen(Vector3 point, Camera camera)
    {
        Vector3 seen = camera.WorldToViewport(point);
        // A point behind the camera can still project into the unit square, hence the test of the
        // depth as well.
        if (seen.Z <= 0 || !Rect.Unit.Contains(seen.XY))
            return "out of the picture";

        // Cast towards the camera, so that a wall counts in which the camera stands.
        return Physics.Linecast(point, camera.Object.Position, out RayHit hit, Solids, triggers: false)
            ? $"hidden by {hit.Collider.Object.Name}"
            : null;
    }
}
