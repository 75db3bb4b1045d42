/*
 * Steps one main camera through a list of a level's views. Furnish adds the level and the camera
 * object and fills the list; OnStep then moves that same object and sets its field of view on each
 * step.
 */
namespace Content.Levels;

/// <summary>Shows a level without a round. The arrow keys lead through its views, those of the covers included.</summary>
internal sealed class LevelTour : Component
{
    private LevelView[] views = [];
    private int shown;

    public static void Furnish(Scene scene, LevelPlan plan)
    {
        scene.Add(plan.Root);
        SceneObject eye = scene.Add("Tour");
        eye.Tag = Camera.MainTag;
        eye.Add<Camera>();
        eye.Add<SoundListener>();
        eye.Add<LevelTour>().views =
        [
            plan.Postcard,
            plan.Nest,
            .. plan.IntroViews,
            .. plan.ExitViews.Select(exit => exit.View),
            .. plan.Surveillance.Select(camera => camera.View),
            .. plan.Covers.Where(cover => cover.Kind == CoverKind.Normal).Select(cover => cover.Camera),
        ];
    }

    protected override void OnStep()
    {
        int turn =
            Input.Pressed(Key.Right) ? 1
            : Input.Pressed(Key.Left) ? -1
            : 0;
        // Adding the length keeps the index from going negative: with 12 views, Left at 0 gives (0
        // - 1 + 12) % 12 = 11. The list must not be empty, which Furnish ensures with the postcard
        // and the nest.
        shown = (shown + turn + views.Length) % views.Length;
        Object.SetPose(views[shown].Position, views[shown].Rotation);
        Object.Get<Camera>()!.FieldOfView = views[shown].FieldOfView;
    }
}
