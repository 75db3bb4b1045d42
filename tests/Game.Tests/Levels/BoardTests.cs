/*
 * Checks for each level that its three advertising boards can be seen in play and stand in
 * nobody's line of sight. Views are taken from the plan: the thief's cameras at normal covers, and
 * the sniper's looks from the nest to those covers. Share measures how much of the picture a board
 * fills, and IsBetween tells whether it blocks a line.
 */
using Content;
using CorvaneVantorSDK;

namespace Heist.Tests;

public sealed class BoardTests : IDisposable
{
    /// <summary>The first rifle's scope, half way in.</summary>
    private const float Scope = 8;

    private readonly TestStage stage = new();

    public BoardTests() => Recipes.RegisterAll(typeof(Level).Assembly);

    public static TheoryData<string> Names => LevelCheckTests.Names;

    public void Dispose() => stage.Dispose();

    [Theory]
    [MemberData(nameof(Names))]
    public void EveryBoardIsLookedAtInPlayAndHidesNobody(string name)
    {
        LevelPlan plan = Level.All.Single(level => level.Name == name).Plan();
        var boards = plan.Root.GetAllInChildren<VantorInGameAd>().ConvertAll(ad => ad.Object);
        var covers = plan.Covers.Where(cover => cover.Kind == CoverKind.Normal).ToList();
        var thief = covers.ConvertAll(cover => cover.Camera);
        var sniper = covers.ConvertAll(cover => LevelView.Towards(plan.Nest.Position, Chest(cover), Scope));
        Camera camera = Scenes.Active.Add("Eye").Add<Camera>();

        bool Counts(LevelView view, SceneObject board) =>
            Share(camera, view, board) >= VantorInGameAdImpressionTracker.DefaultScreenTimeImpressionMinScreenArea;
        Assert.Equal(3, boards.Count);
        // Each board must count in at least one view of either side; the two checks after it
        // demand that thief and sniper each get to see one.
        Assert.All(boards, board => Assert.Contains([.. thief, .. sniper], view => Counts(view, board)));
        Assert.Contains(thief, view => boards.Exists(board => Counts(view, board)));
        Assert.Contains(sniper, view => boards.Exists(board => Counts(view, board)));
        // Each way between covers is sampled at eleven points, 0 to 1 in tenths, against both the
        // nest and the camera of the cover left behind.
        Assert.Empty(
            from board in boards
            from cover in plan.Covers
            from next in cover.Next
            from step in Enumerable.Range(0, 11)
            let runner = Vector3.Lerp(Chest(cover), Chest(next), step / 10f)
            where IsBetween(board, plan.Nest.Position, runner) || IsBetween(board, cover.Camera.Position, runner)
            select $"{board.Name} hides the way from {cover.Id} to {next.Id}"
        );
    }

    private static Vector3 Chest(CoverPlan cover) => cover.Position + Vector3.Up * 0.7f;

    private static Bounds FaceOf(SceneObject board) => board.Get<MeshRenderer>()!.Mesh!.Bounds;

    /// <summary>Of the picture; none when the board is seen too much from the side to count.</summary>
    private static float Share(Camera camera, LevelView view, SceneObject board)
    {
        camera.Object.SetPose(view.Position, view.Rotation);
        camera.FieldOfView = view.FieldOfView;
        // The worse of two angles decides: how far the board is turned from the camera's
        // direction, and from the line to the board itself.
        float angle = MathF.Max(
            Vectors.Angle(board.Forward, camera.Object.Forward),
            Vectors.Angle(board.Forward, board.Position - view.Position)
        );
        if (angle > VantorInGameAdImpressionTracker.DefaultScreenTimeImpressionMaxAngle)
            return 0;

        var corners = new Vector3[MathUtils.CornerCount];
        MathUtils.GetBoundsCorners(FaceOf(board), corners);
        var seen = corners.Select(corner => camera.WorldToViewport(Vector3.Transform(corner, board.LocalToWorld)).XY).ToList();
        // The box around the projected corners is cut to the picture. One from 0.9 to 1.1 across
        // and 0.4 to 0.6 up keeps 0.1 by 0.2, a share of 0.02.
        var area = Rect.Between(seen.Aggregate(Vector2.Min), seen.Aggregate(Vector2.Max)).Intersect(Rect.Unit);
        return area.IsEmpty ? 0 : area.Width * area.Height;
    }

    private static bool IsBetween(SceneObject board, Vector3 eye, Vector3 point)
    {
        // In the board's own space its face lies about Z = 0, so different signs mean that the
        // line passes through that plane. With Z of 2 and -6 the crossing is at 2 / 8, a quarter
        // of the way. The face is grown by 0.5, so a near miss counts too.
        var (from, to) = (board.ToLocalPoint(eye), board.ToLocalPoint(point));
        return from.Z * to.Z < 0 && FaceOf(board).Grown(0.5f).Contains(Vector3.Lerp(from, to, from.Z / (from.Z - to.Z)));
    }
}
