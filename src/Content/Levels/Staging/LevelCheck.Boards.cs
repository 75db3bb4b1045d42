/*
 * Checks the advertising boards of a level. CheckBoards collects them from below the plan's root,
 * asks IsRead whether resting thieves and the aiming sniper can read them, and asks Hides whether
 * one gets in the way of a runner. Both answers come from geometry on the bounds of the board's
 * mesh, without rays, so scenery in between does not count. All looks share one camera, which
 * IsRead poses afresh before it measures.
 */
using CorvaneVantorSDK;
using static Content.Levels.Joinery;
using Tracker = CorvaneVantorSDK.VantorInGameAdImpressionTracker;

namespace Content.Levels;

public sealed partial class LevelCheck
{
    private const int Boards = 3;

    /// <summary>The first rifle's scope, half way in.</summary>
    private const float Scope = 8;

    private readonly Camera lens = new SceneObject("Lens").Add<Camera>();

    /// <summary>A board is there to be looked at, by thieves who rest and by a sniper who aims, and must hide nobody from either.</summary>
    private void CheckBoards()
    {
        List<SceneObject> boards = plan.Root.GetAllInChildren<VantorInGameAd>().ConvertAll(ad => ad.Object);
        if (boards.Count != Boards)
            Fault($"it has {boards.Count} boards instead of {Boards}");

        // Starts and exits are left out as places to look from, but the runs below include them.
        List<CoverPlan> covers = [.. plan.Covers.Where(cover => cover.Kind == CoverKind.Normal)];
        List<LevelView> thieves = covers.ConvertAll(cover => cover.Camera);
        // The sniper's looks are built by aiming from the nest at the chest of a thief in each
        // cover.
        List<LevelView> sniper = covers.ConvertAll(cover => LevelView.Towards(plan.Nest.Position, Chest(cover), Scope));
        foreach (SceneObject board in boards.Where(board => !thieves.Concat(sniper).Any(view => IsRead(board, view))))
            Fault($"nobody sees {board.Name}: from every cover and from the nest it is too small, too far aside or out of the picture");
        if (!thieves.Exists(view => boards.Exists(board => IsRead(board, view))))
            Fault("no thief in a cover sees any of its boards");
        if (!sniper.Exists(view => boards.Exists(board => IsRead(board, view))))
            Fault("the sniper sees none of its boards when he aims at a cover");

        foreach (CoverPlan cover in plan.Covers)
        {
            foreach (CoverPlan next in cover.Next)
            {
                // Points on the straight line from chest to chest, not on the path that navigation
                // would find.
                List<Vector3> run = Trace(11, share => Vector3.Lerp(Chest(cover), Chest(next), share));
                foreach (SceneObject board in boards.Where(board => run.Exists(runner => Hides(board, runner, cover.Camera.Position))))
                    Fault(cover, $"{board.Name} hides a thief who runs from here to cover {next.Id}");
            }
        }
    }

    /// <summary>Whether a look from there counts for the sponsors.</summary>
    private bool IsRead(SceneObject board, LevelView view)
    {
        lens.Object.SetPose(view.Position, view.Rotation);
        lens.FieldOfView = view.FieldOfView;
        // The larger angle decides. The first catches a lens turned away from the board, the
        // second a board that faces along the lens but stands far to the side. Both are small when
        // the board's forward points away from the viewer.
        float aside = MathF.Max(
            Vectors.Angle(board.Forward, lens.Object.Forward),
            Vectors.Angle(board.Forward, board.Position - view.Position)
        );
        if (aside > Tracker.DefaultScreenTimeImpressionMaxAngle)
            return false;

        var corners = new Vector3[MathUtils.CornerCount];
        MathUtils.GetBoundsCorners(FaceOf(board), corners);
        var seen = corners.Select(corner => lens.WorldToViewport(Vector3.Transform(corner, board.LocalToWorld)).XY).ToList();
        // The part outside the picture is cut off before measuring. A board 0.2 wide and 0.1 high
        // in the picture covers 0.02 of it, and half of that if the edge cuts it in two.
        Rect area = Rect.Between(seen.Aggregate(Vector2.Min), seen.Aggregate(Vector2.Max)).Intersect(Rect.Unit);
        return !area.IsEmpty && area.Width * area.Height >= Tracker.DefaultScreenTimeImpressionMinScreenArea;
    }

    private bool Hides(SceneObject board, Vector3 runner, Vector3 camera) =>
        IsBetween(board, plan.Nest.Position, runner) || IsBetween(board, camera, runner);

    private static bool IsBetween(SceneObject board, Vector3 eye, Vector3 point)
    {
        (Vector3 from, Vector3 to) = (board.ToLocalPoint(eye), board.ToLocalPoint(point));
        // Opposite signs of z put eye and point on different sides of the board, and also keep the
        // divisor from being zero. With z at 3 and -1 the line crosses the board's plane at 3 / 4
        // of its length. The face is grown by 0.5 so that near misses count as well.
        return from.Z * to.Z < 0 && FaceOf(board).Grown(0.5f).Contains(Vector3.Lerp(from, to, from.Z / (from.Z - to.Z)));
    }

    /// <summary>
    /// In the board's own space, which is why callers convert points to or from it.
    /// </summary>
    private static Bounds FaceOf(SceneObject board) => board.Get<MeshRenderer>()!.Mesh!.Bounds;
}
