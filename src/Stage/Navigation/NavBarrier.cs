namespace Stage;

/// <summary>The room round something that passes, such as a train. Agents wait before it; whoever is inside already walks on.</summary>
public sealed class NavBarrier : Component
{
    /// <summary>In its object's space.</summary>
    public Bounds Room { get; set; }

    /// <summary>It is small enough that agents go round it instead of waiting.</summary>
    public bool IsSkirted { get; set; }

    internal Vector3 Middle => Object.ToWorldPoint(Room.Centre);

    internal bool Holds(Vector3 point) => Room.Contains(Object.ToLocalPoint(point));

    protected override void OnEnable() => Nav.Barriers.Add(this);

    protected override void OnDisable() => Nav.Barriers.Remove(this);
}
