namespace Stage;

/// <summary>The room round something that passes, such as a train. Agents wait before it; whoever is inside already walks on.</summary>
public sealed class NavBarrier : Component
{
    /// <summary>In its object's space.</summary>
    public Bounds Room { get; set; }

    internal bool Holds(Vector3 point) => Room.Contains(Object.ToLocalPoint(point));

    protected override void OnEnable() => Nav.Barriers.Add(this);

    protected override void OnDisable() => Nav.Barriers.Remove(this);
}
