namespace Stage;

/// <summary>Ties the <see cref="Body"/> of its object to another.</summary>
public abstract class Joint : Component
{
    public Body? Connected { get; set; }

    /// <summary>Where the joint holds its own body, in its object's space.</summary>
    public Vector3 Anchor { get; set; }

    protected override void OnEnable() => Simulation.Joints.Add(this);

    protected override void OnDisable() => Simulation.Joints.Remove(this);

    /// <summary>Acts before each step of the simulation; the joint's own body may not be part of it.</summary>
    internal abstract void Hold(SimulatedBody? own);
}
