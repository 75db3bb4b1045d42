using Jitter2.Dynamics.Constraints;

namespace Stage;

/// <summary>
/// A joint of a ragdoll. Its limits count from the pose in which the figure was built; it holds while both bodies are simulated.
/// With a <see cref="Swing"/> it is a ball joint that twists about <see cref="Axis"/>, without one a hinge that bends about it.
/// </summary>
public sealed class LimbJoint : Joint
{
    private readonly List<Constraint> constraints = [];
    private Quaternion rest = Quaternion.Identity;

    /// <summary>Where the connected body holds the limb, in its object's space.</summary>
    private Vector3? socket;

    /// <summary>In the object's space: along the limb for a ball joint, across it for a hinge.</summary>
    public Vector3 Axis { get; set; } = Vector3.UnitY;

    /// <summary>Degrees by which the axis may lean.</summary>
    public float Swing { get; set; }

    /// <summary>The least and the most degrees of turning about the axis.</summary>
    public float LowTurn { get; set; } = -20;

    public float HighTurn { get; set; } = 20;

    /// <summary>The limb is moved by code again, and may hang elsewhere when it next falls: a bag swings on its bearer's back.</summary>
    internal void ForgetSocket() => socket = null;

    protected override void OnCreate()
    {
        if (Connected != null)
            rest = Quaternion.Conjugate(Connected.Object.Rotation) * Object.Rotation;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        foreach (Constraint constraint in constraints)
        {
            if (constraint.IsValid)
                constraint.Body1.World.Remove(constraint);
        }

        constraints.Clear();
    }

    internal override void Hold(SimulatedBody? own)
    {
        if (own == null || Connected.Live()?.Simulated is not { } other || constraints.Count > 0 && constraints[0].IsValid)
            return;

        // The solver takes the pose that it finds as the right one, so the limb is straightened and put into its socket for a moment. One
        // that was hidden and shown in flight would otherwise hold on to wherever it had got to, and the figure would tear at itself.
        socket ??= other.Body.Object.ToLocalPoint(Object.ToWorldPoint(Anchor));
        (Vector3 held, Vector3 anchor) = (own.ToWorld(Anchor), other.ToWorld(socket.Value));
        (Vector3 position, Quaternion rotation) = ((Vector3)own.Rigid.Position, (Quaternion)own.Rigid.Orientation);
        Quaternion straight = (Quaternion)other.Rigid.Orientation * rest;
        own.Rigid.Orientation = straight;
        own.Rigid.Position = anchor + Vector3.Transform(position - held, straight * Quaternion.Conjugate(rotation));
        Constrain(other.Rigid, own.Rigid, anchor, Vector3.Transform(Axis.Normalized, straight));
        (own.Rigid.Position, own.Rigid.Orientation) = (position, rotation);
    }

    private void Constrain(Jitter2.Dynamics.RigidBody upper, Jitter2.Dynamics.RigidBody lower, Vector3 anchor, Vector3 axis)
    {
        constraints.Clear();
        var turn = AngularLimit.FromDegree(LowTurn, HighTurn);
        Make<BallSocket>().Initialize(anchor);
        if (Swing > 0)
        {
            Make<ConeLimit>().Initialize(axis, AngularLimit.FromDegree(0, Swing));
            Make<TwistAngle>().Initialize(axis, axis, turn);
        }
        else
        {
            Make<HingeAngle>().Initialize(axis, turn);
        }

        T Make<T>()
            where T : Constraint, new()
        {
            T constraint = upper.World.CreateConstraint<T>(upper, lower);
            constraints.Add(constraint);
            return constraint;
        }
    }
}
