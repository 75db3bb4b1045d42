using Content.Round;

namespace Content.Cameras;

/// <summary>
/// Gives the last seconds of a thief's round their subject: the getaway when he has reached it, otherwise himself where he fell or was caught.
/// It takes over once the round has cut to the exit camera, beside which it sits, and slowly closes in.
/// </summary>
[Order(StepOrder.Cameras)]
internal sealed class ClosingView(SceneObject getaway) : GameAgent
{
    private const float Distance = 5.2f,
        Elbowroom = 0.5f,
        Lens = 42;
    private const float Approach = 0.28f,
        ApproachRate = 0.6f,
        FollowRate = 5;

    /// <summary>The subject stays below the middle, clear of the verdict.</summary>
    private static readonly Vector3 Headroom = new(0, 0.7f, 0);

    private static readonly LayerMask Solids = LayerMask.Of(Layers.Floor, Layers.Scenery, Layers.Scripted, Layers.Vehicle);

    private Thief? caught;
    private Vector3 eye,
        focus;
    private float closeness;
    private bool isFramed;

    protected override void OnLateStep()
    {
        if (gameController.state != GameState.Over || gameController.localThief.Live() is not { } player)
            return;
        if (!isFramed)
            Frame(player.thief);
        if (gameController.gameCameraOwner != null)
            return;

        if (caught != null)
        {
            focus = Vector3.Lerp(focus, HipsOf(caught) + Headroom, Maths.Damping(FollowRate, Clock.Delta));
            gameController.gameCamera.SetFieldOfView(Lens);
        }
        closeness = Maths.Lerp(closeness, Approach, Maths.Damping(ApproachRate, Clock.Delta));
        gameController.gameCamera.Object.SetPose(Vector3.Lerp(eye, focus, closeness), Rotations.Look(focus - eye));
    }

    private static Vector3 HipsOf(Thief thief) => thief.ragdoll.bones[0].transform.Position;

    /// <summary>The free place nearest to the side from which the player has been looking.</summary>
    private static Vector3 EyeFor(Vector3 subject, Vector3 lastEye)
    {
        List<Collider> inTheWay = [];
        var eyes =
            from rise in (float[])[2, 4.5f]
            from turn in (int[])[0, 30, -30, 60, -60, 100, -100, 140, -140, 180]
            select subject + Rotations.Yaw(turn) * (lastEye - subject).Flat.Normalized * Distance + Vector3.Up * rise;
        bool IsFree(Vector3 place) =>
            Physics.OverlapSphere(place, Elbowroom, inTheWay, Solids, triggers: false) == 0
            && !Physics.Linecast(place, subject, out _, Solids, triggers: false);
        return eyes.FirstOrDefault(IsFree, lastEye);
    }

    private void Frame(Thief thief)
    {
        isFramed = true;
        if (thief.escaped)
        {
            (eye, focus) = (Object.Position, Object.Position + Object.Forward * Vector3.Distance(Object.Position, getaway.Position));
            getaway.AddChild(RoundTemplates.Show("Loot aboard", "coins", "MoneyBurst", "MoneyBurst")).LocalPosition = Vector3.Up * 2.4f;
            return;
        }

        caught = thief;
        (eye, focus) = (
            EyeFor(thief.Object.Position + Vector3.Up * 0.3f, gameController.gameCamera.Object.Position),
            HipsOf(thief) + Headroom
        );
    }
}
