namespace Heist;

/// <summary>
/// The view of somebody without a seat: from just before the nest, as close as it can be with every thief in the picture.
/// The left and right keys close in on one thief after the other; Escape leaves.
/// </summary>
[Order(StepOrder.Cameras)]
public sealed class WatchCamera : GameAgent
{
    private const float WIDEST = 42, NARROWEST = 9, CLOSE_UP = 5.5f;
    private const float MARGIN_DEGREES = 4.5f;
    private const float TURN_RATE = 2.5f, ZOOM_RATE = 1.8f;
    private const float FADE_TIME = 0.3f;
    private const int EVERYBODY = -1;

    private GameCamera? rig;
    private int followed = EVERYBODY;
    private float fieldOfView = WIDEST;

    protected override void OnStep()
    {
        if (rig == null)
            return;
        if (Input.Back && gameController.inPlay)
            gameController.QuitGame();
        int choices = Thief.thieves.Count + 1;
        followed = (followed + 1 + (Input.Pressed(Key.Right) ? 1 : 0) - (Input.Pressed(Key.Left) ? 1 : 0) + choices) % choices - 1;
    }

    protected override void OnLateStep()
    {
        if (gameController == null || gameController.state != GameState.Play)
            return;

        bool first = rig == null;
        if (rig == null)
        {
            rig = gameController.TakeGameCamera(Object);
            rig.screenFader.Fade(0, 1, 0, FADE_TIME);
            foreach (var root in Scenes.Named(SceneDesc.WATCH_HUD)?.Roots.ToArray() ?? [])
                root.Active = true;
        }
        if (followed != EVERYBODY && !Thief.thieves[followed].inGame)
            followed = EVERYBODY;

        var angles = AnglesOfThieves();
        if (angles.IsEmpty)
            return;
        float needed = Math.Max(angles.Size.X, angles.Size.Y / rig.mainCamera.Aspect) + 2 * MARGIN_DEGREES;
        float wanted = followed == EVERYBODY ? Maths.Clamp(needed, NARROWEST, WIDEST) : CLOSE_UP;
        fieldOfView = Maths.Lerp(fieldOfView, wanted, first ? 1 : Maths.Damping(ZOOM_RATE, Clock.Delta));
        rig.SetFieldOfView(fieldOfView);
        Object.Rotation = Rotations.Slerp(Object.Rotation, Rotations.Euler(angles.Centre), first ? 1 : Maths.Damping(TURN_RATE, Clock.Delta));
    }

    /// <summary>The pitches (x) and yaws (y) under which the thieves are seen. Levels lie along z from the nest, so yaws do not wrap.</summary>
    private Bounds AnglesOfThieves()
    {
        var angles = Bounds.Empty;
        for (int i = 0; i < Thief.thieves.Count; i++)
        {
            if (!Thief.thieves[i].inGame || (followed != EVERYBODY && followed != i))
                continue;
            var way = Thief.thieves[i].Object.Position + Vector3.Up - Object.Position;
            angles = angles.Including(new Vector3(MathF.Atan2(-way.Y, way.XZ.Length()), MathF.Atan2(way.X, way.Z), 0) * Maths.RadiansToDegrees);
        }
        return angles;
    }
}
