/*
 * Builds each level, puts it into the world and reports where its plan breaks the rules of a
 * round. CheckAll goes through the levels, the static Run plans and enters one, and the private
 * Run makes the single checks on a fresh instance. Sight is tested with rays against floor and
 * scenery, ways with the navigation mesh. The checks share a path buffer, which CanRun fills and
 * Legs reads, and two sums of metres that grow over all covers before they are judged.
 */
using Content.Characters;
using static Content.Levels.Joinery;

namespace Content.Levels;

/// <summary>Walks a level that stands in the world, with the rays and paths that a round uses, and reports what would spoil one.</summary>
public sealed partial class LevelCheck(Level level, LevelPlan plan, CheckReport report)
{
    private const float CrouchingHeight = 0.95f;
    private const float StandingHeight = 1.2f;
    /// <summary>
    /// Shares from 0 to 1 of the points that Seen samples on a thief.
    /// </summary>
    private const float LeastHiddenLow = 0.6f;
    private const float LeastHiddenHigh = 0.95f;
    private const float LeastSeenLeaning = 0.6f;
    private const float LeastRunningSeen = 0.6f;
    private const float LongestRun = 26;
    private const float FootingSlack = 0.2f;
    private const int Seats = 5;
    private const int NoCover = 255;
    private const int LeastWatched = 4;

    /// <summary>What stands still: set pieces only ever help.</summary>
    private static readonly LayerMask Fixed = LayerMask.Of(Layers.Floor, Layers.Scenery);

    /// <summary>
    /// Holds the last path found by CanRun, and is good until the next search.
    /// </summary>
    private readonly List<NavCorner> path = [];
    /// <summary>
    /// Scratch space for the overlap query, of which only the count is used.
    /// </summary>
    private readonly List<Collider> found = [];
    private float metresRun;
    private float metresSeen;

    private float RunningSeen => metresSeen / metresRun;

    /// <summary>
    /// The root must enter before the checks, which query physics and navigation, and is
    /// deactivated afterwards so that its colliders do not get in the way of the next level. An
    /// ArgumentException or FormatException becomes a fault of this level, and the remaining ones
    /// are still checked; other exceptions pass through.
    /// </summary>
    public static void Run(Level level, CheckReport report)
    {
        try
        {
            LevelPlan plan = level.Plan();
            plan.Root.Enter();
            new LevelCheck(level, plan, report).Run();
            plan.Root.Active = false;
        }
        catch (Exception mistake) when (mistake is ArgumentException or FormatException)
        {
            report.Fault($"level {level.Name}", $"it cannot be built: {mistake.Message}");
        }
    }

    [Check]
    private static void CheckAll(CheckReport report)
    {
        foreach (Level level in Level.All)
            Run(level, report);
    }

    /// <summary>
    /// CheckRuns has to go through all covers before RunningSeen is read below. Starts and exits
    /// are tested for footing, aim and runs, but not for shelter or camera.
    /// </summary>
    private void Run()
    {
        CheckIds();
        CheckStarts();
        CheckSitting();
        CheckSolids();
        foreach (CoverPlan cover in plan.Covers)
        {
            CheckFooting(cover);
            CheckAim(cover);
            CheckRuns(cover);
            if (cover.Kind != CoverKind.Normal)
                continue;
            CheckShelter(cover);
            CheckCamera(cover);
        }
        CheckConnections();
        CheckLinks();
        CheckSurveillance();
        CheckBoards();
        // The negated comparison also catches a level without any running: 0 / 0 is NaN, which is
        // not >= 0.6.
        if (!(RunningSeen >= LeastRunningSeen))
            Fault($"only {RunningSeen:P0} of the running is in sight of the nest");
        if (plan.Covers.All(cover => cover.Shelter != Shelter.Low))
            Fault("none of its covers is low, and a beginner's sniper needs one for his practice target");
        report.Count("levels");
        report.Count("covers", plan.Covers.Count);
    }

    private static bool IsClear(Vector3 from, Vector3 to) => !Physics.Linecast(from, to, out _, Fixed, triggers: false);

    private static Vector3 Chest(CoverPlan cover) => cover.Position + Up(Viewfinder.ChestHeight);

    /// <summary>
    /// All covers that can be reached along Next. The given ones are not included unless something
    /// leads back to them, on which CheckConnections relies to find circles: if A leads to B and B
    /// to A, the covers beyond A are B and A.
    /// </summary>
    private static HashSet<CoverPlan> Beyond(IEnumerable<CoverPlan> covers)
    {
        var reached = new HashSet<CoverPlan>();
        var open = new Stack<CoverPlan>(covers);
        while (open.TryPop(out CoverPlan? cover))
        {
            // Add is false for a cover already reached, so none is pushed from here twice and a
            // circle cannot keep the loop going.
            foreach (CoverPlan next in cover.Next.Where(reached.Add))
                open.Push(next);
        }

        return reached;
    }

    private void Fault(string why) => report.Fault($"level {plan.Name}", why);

    private void Fault(CoverPlan cover, string why) => report.Fault($"level {plan.Name}, cover {cover.Id}", why);

    private bool IsInside(Vector3 point, float radius) => Physics.OverlapSphere(point, radius, found, Fixed, triggers: false) > 0;

    private void CheckIds()
    {
        var seen = new HashSet<int>();
        foreach (CoverPlan cover in plan.Covers)
        {
            if (!seen.Add(cover.Id))
                Fault(cover, "its id is used twice");
            if (cover.Id is < 0 or >= NoCover)
                Fault(cover, $"its id is not between 0 and {NoCover - 1}");
        }
    }

    private void CheckStarts()
    {
        if (plan.Starts.Count() != Seats)
            Fault($"it has {plan.Starts.Count()} starts instead of {Seats}");
        // Each start needs at least one next cover: indexing an empty list throws an
        // ArgumentOutOfRangeException, which the static Run reports as a level that cannot be
        // built.
        foreach (IGrouping<CoverPlan, CoverPlan> starts in plan.Starts.GroupBy(start => start.Next[0]).Where(starts => starts.Count() > 1))
            Fault(starts.Key, $"the starts {string.Join(" and ", starts.Select(start => start.Id))} both lead to it first");
    }

    private void CheckSitting()
    {
        (int place, string left, string right) = level.Sitting;
        if (plan.Covers.All(cover => cover.Id != place))
            Fault($"its loading picture is taken at cover {place}, which does not exist");
        foreach (string mask in (string[])[left, right])
        {
            if (!Wardrobe.Masks.ContainsKey(mask))
                Fault($"somebody in its loading picture wears the mask \"{mask}\", which does not exist");
        }
    }

    /// <summary>The plan has the solids that stop bullets, the picture those that are seen.</summary>
    private void CheckSolids()
    {
        // The shapes come from two separate runs, so a solid has to be noted with equal values at
        // both details to be found in the set.
        HashSet<Convex> drawn = [.. level.Run(Detail.Far).Solids.Select(solid => solid.Shape)];
        foreach ((Convex shape, _, _) in level.Run(Detail.None).Solids.Where(solid => !drawn.Contains(solid.Shape)))
            Fault($"something solid at {shape.Center:F1} is not drawn");
    }

    private void CheckFooting(CoverPlan cover)
    {
        // The two spheres reach from 0.23 to 1.22 above the place, so the floor itself and
        // anything lower than 0.23 do not count as geometry around the thief.
        if (IsInside(cover.Position + Up(0.45f), 0.22f) || IsInside(cover.Position + Up(1), 0.22f))
            Fault(cover, "it lies inside geometry");
        if (!Nav.Sample(cover.Position, FootingSlack, out _))
            Fault(cover, "it is not on the navigation mesh");
    }

    private void CheckAim(CoverPlan cover)
    {
        // Turns the nest's forward direction into the same pair of angles as the covers', so that
        // they can be subtracted. With the middle at 5 degrees, a cover at 30 is 25 aside and
        // passes the limit of 27.
        Vector2 middle = Viewfinder.AnglesTo(default, plan.Nest.Rotation * Vector3.UnitZ);
        var off = Vector2.Abs(Viewfinder.AnglesTo(plan.Nest.Position, Chest(cover)) - middle);
        if (off.X > LevelPlan.AimAside || off.Y > LevelPlan.AimUpDown)
            Fault(cover, $"it lies beyond the nest's aim, {off.X:F1} degrees aside and {off.Y:F1} up or down");
    }

    private void CheckShelter(CoverPlan cover)
    {
        if (cover.Shelter == Shelter.None)
            return;
        (float height, float promised) =
            cover.Shelter == Shelter.Low ? (CrouchingHeight, LeastHiddenLow) : (StandingHeight, LeastHiddenHigh);
        // Seen samples 24 points. A low cover must hide 15 of them, as 14 / 24 is below 0.6, and a
        // high one 23, so at most one may show.
        float hidden = 1 - Seen(cover.Position, height);
        if (hidden < promised)
            Fault(cover, $"it is {cover.Shelter.ToString().ToLowerInvariant()} but hides only {hidden:P0} of a thief");
        // Facing runs clockwise, so adding 90 degrees steps to the right.
        Vector3 lean = cover.Position + Heading(cover.Facing + (cover.LeansRight ? 90 : -90)) * cover.LeanDistance;
        if (IsInside(lean + Up(0.6f), 0.1f) || !Nav.Sample(lean, 0.4f, out _))
            Fault(cover, "there is no room to lean out");
        // The same place must work both ways: hidden at rest, and in sight of the nest after the
        // step aside.
        if (Seen(lean, StandingHeight) < LeastSeenLeaning)
            Fault(cover, $"the nest sees only {Seen(lean, StandingHeight):P0} of a thief who leans out");
    }

    private void CheckCamera(CoverPlan cover)
    {
        Vector3 eye = cover.Camera.Position;
        Vector3 chest = Chest(cover);
        // The camera must stand free, have a clear line to the chest and hold it in the picture.
        if (IsInside(eye, 0.3f) || !IsClear(eye, chest) || Viewfinder.OutOfPicture(cover.Camera, chest) > 0)
            Fault(cover, "its camera does not see the thief");
        foreach (CoverPlan next in cover.Next)
        {
            // The next cover's marker has to be within the picture, but no ray is cast to it, so
            // scenery may stand in front.
            if (Viewfinder.OutOfPicture(cover.Camera, Viewfinder.MarkerOf(next)) > 0)
                Fault(cover, $"its camera does not show cover {next.Id}");
        }
    }

    /// <summary>
    /// Ways back are tested for reach and length but not measured for sight, so a run counts
    /// towards RunningSeen in its forward direction alone.
    /// </summary>
    private void CheckRuns(CoverPlan cover)
    {
        foreach (CoverPlan next in cover.Next)
        {
            // MeasureSight reads the path that CanRun has just found, so it has to follow at once
            // and only on success.
            if (CanRun(cover, next))
                MeasureSight(cover.Position);
        }

        foreach (CoverPlan previous in cover.Previous)
            CanRun(cover, previous);
    }

    private bool CanRun(CoverPlan from, CoverPlan to)
    {
        if (!Nav.FindPath(from.Position, to.Position, path))
        {
            Fault(to, $"it cannot be reached from cover {from.Id}");
            return false;
        }

        float length = Legs(from.Position).Sum(leg => Vector3.Distance(leg.From, leg.To));
        if (length > LongestRun)
            Fault(to, $"the way from cover {from.Id} is {length:F0} m long");
        // A way that is too long is reported but still counts as runnable, and its sight is
        // measured.
        return true;
    }

    /// <summary>
    /// Pairs each corner with the one before it, and the first with the start. Evaluated lazily
    /// over the shared path, so it must be consumed before the next search.
    /// </summary>
    private IEnumerable<(Vector3 From, Vector3 To)> Legs(Vector3 start) =>
        path.Select((corner, i) => (i == 0 ? start : path[i - 1].Position, corner.Position));

    /// <summary>A runner is in sight where the nest sees at least a third of it.</summary>
    private void MeasureSight(Vector3 start)
    {
        foreach ((Vector3 from, Vector3 to) in Legs(start))
        {
            float length = Vector3.Distance(from, to);
            // Strides are at most 0.7 long and sampled at their middles: a leg of 2 has three,
            // looked at after 1/6, 1/2 and 5/6 of the way. A leg of no length has none, which also
            // avoids a division by zero.
            int strides = Maths.CeilingToInt(length / 0.7f);
            metresRun += length;
            for (int i = 0; i < strides; i++)
            {
                // More than a third is needed, which is nine of the 24 points.
                if (Seen(Vector3.Lerp(from, to, (i + 0.5f) / strides), StandingHeight) > 1f / 3)
                    metresSeen += length / strides;
            }
        }
    }

    /// <summary>The share of a thief of this height that the nest sees.</summary>
    private float Seen(Vector3 feet, float height)
    {
        // Level and at right angles to the line from the nest, so that the sampled figure, 0.32
        // wide, always shows the nest its full breadth.
        Vector3 across = Vector3.Cross(feet - plan.Nest.Position, Vector3.UnitY).Normalized;
        IEnumerable<Vector3> points =
            from y in Row(8, 0.08f, height)
            from aside in Row(3, -0.16f, 0.16f)
            select feet + Up(y) + across * aside;
        // The average of ones and zeros is the share of eight heights times three places across
        // that a ray from the nest reaches.
        return points.Average(point => IsClear(plan.Nest.Position, point) ? 1f : 0f);
    }

    private void CheckConnections()
    {
        HashSet<CoverPlan> reached = Beyond(plan.Starts);
        foreach (CoverPlan cover in plan.Covers)
        {
            HashSet<CoverPlan> beyond = Beyond([cover]);
            if (cover.Kind != CoverKind.Start && !reached.Contains(cover))
                Fault(cover, "no start leads to it");
            if (cover.Kind != CoverKind.Exit && !plan.Exits.Any(beyond.Contains))
                Fault(cover, "it leads to no exit");
            // A start has to lead to all exits, while other covers need just one. Only the first
            // exit missed is named.
            if (cover.Kind == CoverKind.Start && plan.Exits.FirstOrDefault(exit => !beyond.Contains(exit)) is { } missed)
                Fault(cover, $"it does not lead to exit {missed.Id}");
            if (beyond.Contains(cover))
                Fault(cover, "it leads back to itself, so that a bot could run in a circle");
        }
    }

    private void CheckLinks()
    {
        foreach (LinkPlan link in plan.Links)
        {
            // Both ends must lie within 0.2 of the mesh, or a path could not get onto the link or
            // off it.
            if (!Nav.Sample(link.Start, FootingSlack, out _) || !Nav.Sample(link.End, FootingSlack, out _))
                Fault($"the link {link.Kind} from {link.Start:F1} to {link.End:F1} has an end off the navigation mesh");
        }
    }

    private void CheckSurveillance()
    {
        if (plan.Surveillance.Count == 0)
            Fault("it has no surveillance camera");
        foreach ((string name, LevelView view) in plan.Surveillance)
        {
            int watched = plan
                .Covers.Select(cover => cover.Position + Up(1))
                .Count(head =>
                    Vectors.Angle(view.Rotation * Vector3.UnitZ, head - view.Position) < view.FieldOfView * 0.7f
                    && IsClear(view.Position, head)
                );
            if (watched < LeastWatched)
                Fault($"the surveillance camera \"{name}\" sees only {watched} covers");
        }
    }
}
