/*
 * Runs a spectator's camera that turns on the spot and zooms, without moving. The round state
 * drives it: Intro switches on the watch display, Play takes the game camera and frames the
 * thieves at once, and Raze fades to black. Until Play, rig is null and both step methods do
 * nothing. OnStep turns key presses into the followed index, and OnLateStep has Frame ease
 * rotation and field of view towards the angles that AnglesOfThieves measures.
 */
namespace Heist;

/// <summary>
/// The view of somebody without a seat: from just before the nest, as close as it can be with every thief in the picture.
/// Left and right, or A and D, close in on one thief after the other; Escape leaves.
/// </summary>
[Order(StepOrder.Cameras)]
public sealed class WatchCamera : GameAgent
{
    private const float WIDEST = 42;
    private const float NARROWEST = 9;
    private const float CLOSE_UP = 5.5f;
    private const float MARGIN_DEGREES = 4.5f;
    private const float TURN_RATE = 2.5f;
    private const float ZOOM_RATE = 1.8f;
    private const float FADE_TIME = 0.3f;
    private const int EVERYBODY = -1;

    private GameCamera? rig;
    private int followed = EVERYBODY;
    private float fieldOfView = WIDEST;

    protected override void OnStart() => gameController.gameStateListeners += OnRoundState;

    protected override void OnStep()
    {
        if (rig == null)
            return;
        if (Input.Back && gameController.inPlay)
            gameController.QuitGame();
        int choices = Thief.thieves.Count + 1;
        int by = Pressed(Key.Right, Key.D) - Pressed(Key.Left, Key.A);
        // Shifting by one makes EVERYBODY slot 0 of the ring. With three thieves there are 4
        // choices: Right from -1 gives (0 + 1 + 4) % 4 - 1 = 0, Left from -1 gives (0 - 1 + 4) % 4
        // - 1 = 2. Thieves out of the game are skipped, and the loop ends at EVERYBODY at the
        // latest.
        do followed = (followed + 1 + by + choices) % choices - 1;
        while (by != 0 && followed != EVERYBODY && !Thief.thieves[followed].inGame);
    }

    protected override void OnLateStep()
    {
        if (rig != null && gameController.state == GameState.Play)
            Frame(rig, first: false);
    }

    private void OnRoundState(GameState old, GameState state)
    {
        if (state == GameState.Intro)
        {
            foreach (SceneObject root in Scenes.Named(SceneDesc.WATCH_HUD)?.Roots.ToArray() ?? [])
                root.Active = true;
        }
        else if (state == GameState.Play)
        {
            rig = gameController.TakeGameCamera(Object);
            rig.screenFader.Fade(0, 1, 0, FADE_TIME);
            Frame(rig, first: true);
        }
        else if (state == GameState.Raze)
        {
            // After the user has quit, the fade starts at 0, so the picture is black at once.
            rig.Live()?.screenFader.Fade(gameController.userQuit ? 0 : 1, 0, 0, FADE_TIME);
        }
    }

    private void Frame(GameCamera view, bool first)
    {
        if (followed != EVERYBODY && !Thief.thieves[followed].inGame)
            followed = EVERYBODY;

        Bounds angles = AnglesOfThieves();
        // With nobody left in the game the view stays where it last was.
        if (angles.IsEmpty)
            return;
        // The width is divided by the aspect to compare it with the height. Thieves spread over 40
        // by 10 degrees at an aspect of 2 need max(20, 10) + 9 = 29 degrees.
        float needed = Math.Max(angles.Size.X, angles.Size.Y / view.mainCamera.Aspect) + 2 * MARGIN_DEGREES;
        float wanted = followed == EVERYBODY ? Maths.Clamp(needed, NARROWEST, WIDEST) : CLOSE_UP;
        // The first frame jumps to the goal, so the fade-in does not show the camera swinging
        // round.
        fieldOfView = Maths.Lerp(fieldOfView, wanted, first ? 1 : Maths.Damping(ZOOM_RATE, Clock.Delta));
        view.SetFieldOfView(fieldOfView);
        Object.Rotation = Rotations.Slerp(
            Object.Rotation,
            Rotations.Euler(angles.Centre),
            first ? 1 : Maths.Damping(TURN_RATE, Clock.Delta)
        );
    }

    private static int Pressed(Key key, Key other) => Input.Pressed(key) || Input.Pressed(other) ? 1 : 0;

    /// <summary>The pitches (x) and yaws (y) under which the thieves are seen. Levels lie along z from the nest, so yaws do not wrap.</summary>
    private Bounds AnglesOfThieves()
    {
        Bounds angles = Bounds.Empty;
        for (int i = 0; i < Thief.thieves.Count; i++)
        {
            if (!Thief.thieves[i].inGame || (followed != EVERYBODY && followed != i))
                continue;
            // Aims one unit above the thief's position. Below, -way.Y makes looking down a
            // positive pitch.
            Vector3 way = Thief.thieves[i].Object.Position + Vector3.Up - Object.Position;
            angles = angles.Including(
                new Vector3(MathF.Atan2(-way.Y, way.XZ.Length()), MathF.Atan2(way.X, way.Z), 0) * Maths.RadiansToDegrees
            );
        }
        return angles;
    }
}
