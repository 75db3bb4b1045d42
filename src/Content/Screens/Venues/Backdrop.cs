using Content.Characters;

namespace Content.Screens;

/// <summary>Puts a venue behind its screen for as long as that is seen.</summary>
[Order(StepOrder.CameraReaders + 2)]
public sealed class Backdrop : Component
{
    private VenueView? view;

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

    protected override void OnDisable() => Leave();

    protected override void OnLateStep()
    {
        if (Object.Get<Entrance>()?.Progress <= 0 || FE.Director.instance.Live()?.IsAtGacha == true)
            Leave();
        else if (view == null)
            (view = Venue.Set().Get<VenueView>()!).Show(this);
        view.Live()?.Look(this);
    }

    private void Leave()
    {
        view.Live()?.Release(this);
        view = null;
    }
}
