using Content.Characters;

namespace Content.Screens;

/// <summary>
/// Puts a venue behind its screen for as long as that is seen. It borrows the camera that shows the world only while a frame is
/// drawn, so that camera's blur and fade hold here too and its owner finds it as he left it.
/// </summary>
[Order(StepOrder.CameraReaders + 2)]
public sealed class Backdrop : Component
{
    private const float DesignAspect = 16 / 9f,
        SettleSeconds = .6f,
        StepsBack = .09f;

    private static Backdrop? front;

    private SceneObject? set;
    private Camera? camera;
    private (Vector3 Position, Quaternion Rotation, float FieldOfView)? lent;
    private float settled;

    public Venue Venue { get; set; } = null!;

    /// <summary>At the venue's middle. What stands under it is there only with the venue.</summary>
    public SceneObject Floor { get; set; } = null!;

    /// <summary>From the venue's middle, as <see cref="Focus"/> is.</summary>
    public Vector3 Eye { get; set; }

    public Vector3 Focus { get; set; }

    public Turntable AddTurntable(Vector3 at, float height = 1.4f) =>
        Floor.AddChild("Turntable", at).Add(new Turntable { Height = height });

    /// <summary>A dressed thief who repeats a clip of the figures' table. At a yaw of 0 he faces the camera.</summary>
    public Figure AddThief(string mask, string? bag, string clip, Vector3 at, float yaw = 0) =>
        Stand(Figures.Mannequin(mask, bag, Clips.Repeating(clip)), at, yaw);

    public Figure AddSniper(string rifle, Vector3 at, float yaw = 0) =>
        Stand(Figures.Sniper(rifle: rifle, machine: Clips.Repeating("stand-guard")), at, yaw);

    public Figure Stand(Figure figure, Vector3 at, float yaw = 0)
    {
        SceneObject spot = Floor.AddChild($"{figure.Object.Name} spot", at);
        spot.LocalRotation = Rotations.Yaw(180 + yaw);
        spot.AddChild(figure.Object);
        spot.Add(new Arrival { Figure = figure.Object });
        return figure;
    }

    protected override void OnEnable() => StartRoutine(GiveCameraBack());

    protected override void OnDisable()
    {
        StopAllRoutines();
        Return();
        Leave();
    }

    protected override void OnLateStep()
    {
        if (Object.Get<Entrance>()?.Progress <= 0 || FE.Director.instance.Live()?.IsAtGacha == true)
            Leave();
        else if (set == null)
            Arrive();
        if (front == this)
            Borrow();
    }

    /// <summary>In a venue that was not in view just now, the camera comes a last step nearer, which softens the cut.</summary>
    private void Arrive()
    {
        settled = front.Live()?.Venue == Venue ? 1 : 0;
        front.Live()?.Strike();
        (front, set) = (this, Venue.Set());
        set.Active = Floor.Active = true;
        camera = Scenes.FindAll<Camera>().Find(each => each.Enabled && each.Clear == CameraClear.Sky).Live() ?? OwnCamera();
    }

    private void Leave()
    {
        if (front == this)
            Strike();
        set = null;
    }

    private void Strike()
    {
        set.Live()?.Active = false;
        Floor.Active = false;
        front = null;
    }

    private Camera OwnCamera() =>
        Floor.AddChild("Camera").Add(new Camera { Clear = CameraClear.Sky, CullingMask = LayerMask.All.Without(Layers.Interface) });

    private void Borrow()
    {
        if (camera == null)
            return;
        lent ??= (camera.Object.Position, camera.Object.Rotation, camera.FieldOfView);
        settled = MathF.Min(settled + Clock.UnscaledDelta / SettleSeconds, 1);
        Vector3 back = (Eye - Focus) * (StepsBack * MathF.Pow(1 - settled, 3));
        camera.Object.Position = Venue.Origin + Eye + back;
        camera.Object.LookAt(Venue.Origin + Focus);
        float halfHeight = MathF.Tan(float.DegreesToRadians(Venue.FieldOfView / 2)) * MathF.Max(1, DesignAspect / camera.Aspect);
        camera.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(halfHeight));
    }

    private IEnumerator GiveCameraBack()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            Return();
        }
    }

    private void Return()
    {
        if (camera != null && lent is { } before)
            (camera.Object.Position, camera.Object.Rotation, camera.FieldOfView) = before;
        lent = null;
    }
}
