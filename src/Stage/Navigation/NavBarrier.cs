namespace Stage;

/// <summary>
/// The room round something that passes, such as a train, and the room that it is about to take. Agents wait before it; whoever is
/// inside already walks on.
/// </summary>
public sealed class NavBarrier : Component
{
    private const float SlowestPassing = 0.3f;

    /// <summary>Seconds in which a runner is across.</summary>
    private const float Foresight = 0.8f;

    private Vector3 lastMiddle;
    private Vector3 velocity;

    /// <summary>In its object's space.</summary>
    public Bounds Room { get; set; }

    /// <summary>It is small enough that agents go round it instead of waiting.</summary>
    public bool IsSkirted { get; set; }

    private Vector3 Middle => Object.ToWorldPoint(Room.Centre);

    /// <summary>The step leads into it from outside.</summary>
    internal bool Bars(Vector3 here, Vector3 ahead)
    {
        Vector3 passed = velocity * Foresight;
        return Takes(here, ahead) || Takes(here - passed, ahead - passed);
    }

    /// <summary>The direction in which the way round is longer: where it is going or, when it stands, where its middle is.</summary>
    internal Vector3 LongWayFrom(Vector3 place) => velocity.Length() > SlowestPassing ? velocity : Middle - place;

    internal void Track(float dt)
    {
        Vector3 middle = Middle;
        (velocity, lastMiddle) = ((middle - lastMiddle) / dt, middle);
    }

    protected override void OnEnable()
    {
        Nav.Barriers.Add(this);
        (velocity, lastMiddle) = (Vector3.Zero, Middle);
    }

    protected override void OnDisable() => Nav.Barriers.Remove(this);

    private bool Takes(Vector3 here, Vector3 ahead) => Holds(ahead) && !Holds(here);

    private bool Holds(Vector3 point) => Room.Contains(Object.ToLocalPoint(point));
}
