/*
 * Chooses for a cover the camera that shows the thief there and the sidestep that brings him into
 * the sniper's sight. Stage is the way in and writes its results into the cover plan: a cover with
 * runs onward gets an over-the-shoulder view and a lean, one without gets a plain view from Of.
 * Shoulder views compete by cost, to which hidden spots, a cramped lens and markers out of the
 * picture add, so the least flawed wins even when none is perfect. The kit's covers and their Next
 * links must be complete before Stage runs, as the ways leading to a cover are looked up there.
 */
using static Content.Levels.Joinery;

namespace Content.Levels;

/// <summary>Finds places for cameras, which have no collisions of their own, and the side on which a thief can step into sight.</summary>
internal sealed class Viewfinder(LevelKit kit, Convex[] solids, List<Convex> floors)
{
    public const float ChestHeight = 0.7f;

    private const float Elbowroom = 0.55f;
    private const float BodyRadius = 0.28f;
    private const float Outline = 0.4f;
    private const float TakeOver = 2.2f;

    /// <summary>How far from the picture's middle the display begins, as shares of the field of view.</summary>
    private const float AboveKeys = 0.38f;
    private const float BelowClock = 0.27f;

    /// <summary>Metres behind and above the thief and the field of view, the best first.</summary>
    private static readonly (float Back, float Up, float Lens)[] Booms =
    [
        (5.2f, 3, 48),
        (5.8f, 3.4f, 54),
        (4, 2.3f, 54),
        (5.2f, 4.6f, 54),
        (6.4f, 3.9f, 62),
        (7.6f, 5.4f, 62),
        (3, 2, 62),
    ];

    /// <summary>Degrees clockwise from z, and downward.</summary>
    public static Vector2 AnglesTo(Vector3 eye, Vector3 point) =>
        new(Bearing(point - eye), float.RadiansToDegrees(MathF.Atan2(eye.Y - point.Y, (point - eye).Flat.Length())));

    /// <summary>
    /// Degrees by which a point lies outside the picture, even of a window of only 4 to 3 with the display along its rims; negative inside.
    /// </summary>
    public static float OutOfPicture(LevelView view, Vector3 point)
    {
        // The point is turned into the camera's own axes, so both angles count from the middle of
        // the picture. With a field of view of 48 the bounds are about 29.8 degrees sideways and
        // 20.2 up or down; a point 25 to the side and 22 down is thus outside by 1.8.
        var off = Vector2.Abs(AnglesTo(default, view.Rotation.Inverted * (point - view.Position)));
        return MathF.Max(off.X - view.FieldOfView * 0.62f, off.Y - view.FieldOfView * 0.42f);
    }

    public static Vector3 MarkerOf(CoverPlan cover) => cover.Position + Up(Round.RoundSetup.MarkerHeight);

    public void Stage(CoverPlan cover)
    {
        if (cover.Next.Count == 0)
        {
            cover.Camera = Of(cover.Position + Up(1), cover.Facing + 200, 7, 3);
            return;
        }

        Vector3 ahead = cover.Next.Aggregate(Vector3.Zero, (sum, next) => sum + (next.Position - cover.Position).Flat.Normalized);
        Convex[] near = Near(cover.Position, 13);
        // A camera that the plan already has is kept; the lean is worked out either way.
        if (cover.Camera == default)
            cover.Camera = OverShoulder(cover, Bearing(ahead), near);
        // What only cameras must shun does not stop a thief's feet, so it is taken out again
        // before the lean is tried.
        ChooseLean(cover, ahead, [.. near.Except(kit.CameraShy)]);
    }

    /// <summary>A clear view of a point, from as near to the given bearing as there is one.</summary>
    public LevelView Of(Vector3 target, float bearing, float distance, float rise)
    {
        Convex[] near = Near(target, distance + 8);
        // The order is the preference: each turn away from the bearing is tried at each height and
        // on both sides before a wider turn. The query is lazy, so no more eyes are tried than it
        // takes to find a good one.
        IEnumerable<Vector3> eyes =
            from turn in Row(13, 0, 180)
            from lift in Row(3, 0, 2.4f)
            from side in Sides
            select target + Heading(bearing + turn * side) * distance + Up(rise + lift);
        IEnumerable<LevelView> views = eyes.Select(eye => LevelView.Towards(eye, target, 44));
        // The line of sight ends 2.6 m short of the target, lest things standing close around it
        // count as hiding it.
        bool IsGood(LevelView view) =>
            IsFree(near, view.Position, 1)
            && IsClear(near, view.Position, Vectors.MoveTowards(target, view.Position, 2.6f))
            && Clutter(view, near) == 0;
        // If no view is good, the first stands in: straight on the bearing, at the lowest height.
        return views.FirstOrDefault(IsGood, views.First());
    }

    /// <summary>Degrees below the middle of the picture.</summary>
    private static float Dip(LevelView view, Vector3 point) => AnglesTo(default, view.Rotation.Inverted * (point - view.Position)).Y;

    private static bool IsFree(Convex[] near, Vector3 point, float room) => Array.TrueForAll(near, solid => solid.Distance(point) > room);

    private static bool IsClear(Convex[] near, Vector3 from, Vector3 to)
    {
        Vector3 direction = (to - from).Normalized;
        float length = Vector3.Distance(from, to);
        foreach (ref readonly Convex solid in near.AsSpan())
        {
            if (solid.Raycast(from, direction, length, out _, out _))
                return false;
        }

        return true;
    }

    /// <summary>
    /// Tests against this list know nothing beyond the radius. A line to a far cover is therefore
    /// checked only against things near the place asked for.
    /// </summary>
    private Convex[] Near(Vector3 place, float radius) =>
        [.. solids.Concat(kit.CameraShy).Concat(kit.Railings).Where(solid => solid.Distance(place) < radius)];

    /// <summary>
    /// Needs at least one next cover, for Max throws on an empty list.
    /// </summary>
    private LevelView OverShoulder(CoverPlan cover, float bearing, Convex[] near)
    {
        (LevelView best, float least) = (default(LevelView), float.MaxValue);
        Vector3[] approaches = Approaches(cover);
        // Only a climb counts. If the highest next cover lies 3 m up, the view aims 1.5 m higher;
        // runs downhill leave the aim alone.
        float climb = MathF.Max(0, cover.Next.Max(next => next.Position.Y) - cover.Position.Y);
        foreach (float turn in (ReadOnlySpan<float>)[0, 15, -15, 30, -30, 50, -50, 75, -75, 100, -100])
        {
            foreach ((int rank, (float back, float up, float lens)) in Booms.Index())
            {
                foreach (int side in Sides)
                {
                    Vector3 ahead = Heading(bearing + turn);
                    Vector3 shoulder = Heading(bearing + turn + side * 90);
                    // The cheap part comes first: 30 degrees of turn with the third boom costs 2 +
                    // 2, and 1.5 more if the camera moves to the side the cover faces.
                    float cost = MathF.Abs(turn) / 15 + rank + (Vector3.Dot(shoulder, Heading(cover.Facing)) > 0.2f ? 1.5f : 0);
                    // Later terms only add to the cost, so this candidate can no longer win, and
                    // its raycasts are spared.
                    if (cost >= least)
                        continue;
                    // The limits bend the eye before the view is made, so that the view still aims
                    // properly from where the eye ends up.
                    Vector3 eye = cover.Position - ahead * back + shoulder * 1.55f + Up(up);
                    foreach (CameraLimit limit in kit.CameraLimits)
                        eye = limit.Bend(cover.Position, eye);
                    var view = LevelView.Towards(eye, cover.Position + ahead * 4 + shoulder * 0.6f + Up(1 + climb * 0.5f), lens);
                    cost +=
                        Flaws(view, cover, near) + approaches.Sum(place => Blindness(view, place, near) + Overtaking(eye, place, cover));
                    if (cost < least)
                        (best, least) = (view, cost);
                }
            }
        }
        return best;
    }

    /// <summary>Where a thief is, on each of the ways here, when the cover's camera takes over.</summary>
    private Vector3[] Approaches(CoverPlan cover) =>
        [
            .. from before in kit.Covers
            where before.Next.Contains(cover)
            select cover.Position + (before.Position - cover.Position).Flat.Normalized * TakeOver + Up(ChestHeight),
        ];

    /// <summary>
    /// The first 5 degrees outside are free and the charge stops at 12: 9 degrees out costs 4, 30
    /// costs 12. A blocked line adds 8.
    /// </summary>
    private static float Blindness(LevelView view, Vector3 place, Convex[] near) =>
        Math.Clamp(OutOfPicture(view, place) - 5, 0, 12) + (IsClear(near, view.Position, place) ? 0 : 8);

    /// <summary>A camera that must fly past the thief to its place loses him on the way.</summary>
    private static float Overtaking(Vector3 eye, Vector3 approach, CoverPlan cover) =>
        MathF.Max(0, Vector3.Dot(eye - cover.Position, (cover.Position - approach).Flat.Normalized)) * 5;

    /// <summary>
    /// The weights rank the faults: a lens too close to something outweighs a hidden chest, and
    /// that outweighs hidden legs or sides. No term may become negative, or OverShoulder would drop
    /// candidates too early.
    /// </summary>
    private static float Flaws(LevelView view, CoverPlan cover, Convex[] near)
    {
        Vector3 eye = view.Position;
        float flaws = IsFree(near, eye, Elbowroom) ? 0 : 1000;
        flaws += IsClear(near, eye, cover.Position + Up(ChestHeight)) ? 0 : 200;
        flaws += IsClear(near, eye, cover.Position + Up(0.4f)) ? 0 : 30;
        flaws += IsClear(near, eye, cover.Position + Up(0.2f)) ? 0 : 6;
        foreach (int side in Sides)
            flaws += IsClear(near, eye, cover.Position + Up(0.45f) + view.Rotation * Vector3.Right * side * Outline) ? 0 : 4;
        // The charge begins 3 degrees inside the rim, to keep a margin: a chest 1 degree inside
        // costs 8.
        flaws += Clutter(view, near) * 7 + MathF.Max(0, OutOfPicture(view, cover.Position + Up(ChestHeight)) + 3) * 4;
        flaws += MathF.Max(0, Dip(view, cover.Position) - view.FieldOfView * AboveKeys);
        foreach (CoverPlan next in cover.Next)
        {
            // A marker outside pays 60 at once, on top of a slope that starts 2 degrees inside.
            // One too high pays as well, since it would lie under the display. The sight line
            // stops 3 m before the next cover, so its own block does not hide it.
            flaws +=
                (OutOfPicture(view, MarkerOf(next)) > 0 ? 60 : 0)
                + MathF.Max(0, OutOfPicture(view, MarkerOf(next)) + 2) * 2
                + MathF.Max(0, -Dip(view, MarkerOf(next)) - view.FieldOfView * BelowClock)
                + (IsClear(near, eye, Vectors.MoveTowards(next.Position + Up(1), eye, 3)) ? 0 : 4);
        }

        return flaws;
    }

    /// <summary>By how many metres the nearest thing reaches into the room right before the lens.</summary>
    private static float Clutter(LevelView view, Convex[] near)
    {
        float deepest = 0;
        foreach (float ahead in (ReadOnlySpan<float>)[0.8f, 1.6f, 2.4f, 3.2f])
        {
            Vector3 centre = view.Position + view.Rotation * Vector3.UnitZ * ahead;
            // The balls probed grow with distance, then shrink so as to end within 3.9 m: radii
            // 0.94, 1.18, 1.42 and 0.7. A solid 1 m from the second centre reaches in by 0.18.
            foreach (ref readonly Convex solid in near.AsSpan())
                deepest = MathF.Max(deepest, MathF.Min(0.7f + ahead * 0.3f, 3.9f - ahead) - solid.Distance(centre));
        }
        return deepest;
    }

    /// <summary>The shortest step into the sniper's sight; of two alike, the one towards the next runs.</summary>
    private void ChooseLean(CoverPlan cover, Vector3 ahead, Convex[] near)
    {
        float least = float.MaxValue;
        foreach (int side in Sides)
        {
            Vector3 aside = Heading(cover.Facing + side * 90);
            // The walk ends at the first place where he cannot stand, so he never leans across a
            // gap or through a wall. If neither side comes into sight, the plan's lean stays as it
            // was.
            for (float step = 0.7f; step < 4 && CanStand(cover.Position + aside * step, near); step += 0.15f)
            {
                if (!IsInSight(cover.Position + aside * step, aside))
                    continue;
                // The side of the next runs may be up to 0.35 m longer and still win: 1.3 m there
                // costs 0.95 and beats 1 m on the other.
                float cost = step - (Vector3.Dot(aside, ahead) > 0 ? 0.35f : 0);
                if (cost < least)
                {
                    least = cost;
                    cover.LeansRight = side > 0;
                    cover.LeanDistance = step;
                }
                break;
            }
        }
    }

    /// <summary>
    /// The whole width of the body must be open to the nest, both low and high. This tests the full
    /// list of solids, because the nest may lie beyond the near ones, and it leaves out railings.
    /// </summary>
    private bool IsInSight(Vector3 feet, Vector3 across) =>
        Row(5, -BodyRadius, BodyRadius)
            .All(aside => Row(2, 0.45f, 1).All(height => IsClear(solids, feet + across * aside + Up(height), kit.Nest)));

    /// <summary>
    /// The body is probed 0.6 m up, so low things underfoot do not count, while a floor must lie
    /// within 0.1 m of the feet.
    /// </summary>
    private bool CanStand(Vector3 place, Convex[] near) =>
        IsFree(near, place + Up(0.6f), 0.15f) && floors.Exists(floor => floor.Distance(place) < 0.1f);
}
