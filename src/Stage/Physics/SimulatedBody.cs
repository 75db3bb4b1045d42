using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Stage;

/// <summary>The solver's side of a <see cref="Stage.Body"/>, for as long as that is not kinematic.</summary>
internal sealed class SimulatedBody
{
    private const float TopSpeed = 40;

    /// <summary>Radians a second.</summary>
    private const float TopSpin = 100;

    private const float LostSpeed = 10 * TopSpeed;
    private const float LostSpin = 10 * TopSpin;

    /// <summary>From the object's origin to the centre of mass, about which the solver turns things; in the object's axes.</summary>
    private readonly Vector3 toCenter;

    private Vector3 centerBefore;
    private Vector3 shownPosition;
    private Quaternion rotationBefore;
    private Quaternion shownRotation;

    public SimulatedBody(Body body, RigidBody rigid)
    {
        Body = body;
        Rigid = rigid;
        Figure = body.Figure;
        for (SceneObject? above = body.Object.Parent; above != null; above = above.Parent)
            Depth++;
        foreach (Collider collider in body.Object.GetAllInChildren<Collider>())
        {
            if (collider.IsRunning && !collider.IsTrigger && collider.Body == body)
                Colliders.Add(collider);
        }

        Vector3 center =
            Colliders.Count == 0
                ? body.Object.Position
                : Colliders.Aggregate(Vector3.Zero, (sum, c) => sum + c.Shape.Center) / Colliders.Count;
        var intoBody = Quaternion.Conjugate(body.Object.Rotation);
        toCenter = Vector3.Transform(center - body.Object.Position, intoBody);
        foreach (Collider collider in Colliders)
        {
            var offset = Vector3.Transform(collider.Shape.Center - center, intoBody);
            var turn = JMatrix.CreateFromQuaternion(intoBody * collider.Shape.Rotation);
            rigid.AddShape(new TransformedShape(Simulation.ShapeOf(collider.Shape), offset, turn));
            Radius = MathF.Max(Radius, offset.Length() + collider.Shape.HalfSize.Length() + collider.Shape.Radius);
        }

        rigid.SetMassInertia(body.Mass);
        rigid.Tag = this;
        rigid.EnableCcd = true;
        Simulation.Coat(rigid, Colliders.FirstOrDefault().Live()?.Material);
        TakePose();
        body.Pushed = true;
    }

    public Body Body { get; }

    public Body Figure { get; }

    public RigidBody Rigid { get; }

    public List<Collider> Colliders { get; } = [];

    /// <summary>How many objects stand above the body's: poses are shown from the top down.</summary>
    public int Depth { get; }

    public float Radius { get; }

    public Vector3 Center => Rigid.Position;

    /// <summary>A point of the object's space by the solver's pose, which is up to a step ahead of the one shown.</summary>
    public Vector3 ToWorld(Vector3 point) =>
        Center + Vector3.Transform(point * Body.Object.WorldScale - toCenter, (Quaternion)Rigid.Orientation);

    /// <summary>Takes over what code has done to the body since the last step.</summary>
    public void BeforeStep()
    {
        FollowTeleport();
        if (Body.Pushed || Body.Linear.Length() > TopSpeed || Body.Angular.Length() > TopSpin)
        {
            // Joints that pull against each other would otherwise whirl a figure faster, until the solver has no numbers left and throws.
            Rigid.Velocity = Within(TopSpeed, Body.Linear);
            Rigid.AngularVelocity = Within(TopSpin, Body.Angular);
            Rigid.SetActivationState(true);
            Body.Pushed = false;
        }

        Rigid.AffectedByGravity = Body.UsesGravity;
        Rigid.Damping = (1 - MathF.Exp(-Body.Drag * Physics.StepTime), 1 - MathF.Exp(-Body.AngularDrag * Physics.StepTime));
        if (Body.ConstantForce != Vector3.Zero)
            Rigid.AddForce(Body.ConstantForce);
        (centerBefore, rotationBefore) = (Center, Rigid.Orientation);
    }

    /// <summary>False when the solver has lost hold of it: joints that pull against each other do so harder with every step.</summary>
    public bool AfterStep()
    {
        (Body.Linear, Body.Angular) = (Rigid.Velocity, Rigid.AngularVelocity);
        return Body.Linear.Length() < LostSpeed && Body.Angular.Length() < LostSpin;
    }

    /// <summary>Puts the object between the last two steps, since frames and steps do not keep pace.</summary>
    public void Show(float share)
    {
        FollowTeleport();
        var rotation = Quaternion.Normalize(Quaternion.Lerp(rotationBefore, Rigid.Orientation, share));
        Body.Object.Rotation = rotation;
        Body.Object.Position = Vector3.Lerp(centerBefore, Center, share) - Vector3.Transform(toCenter, rotation);
        (shownPosition, shownRotation) = (Body.Object.LocalPosition, Body.Object.LocalRotation);
    }

    private static Vector3 Within(float most, Vector3 velocity) =>
        velocity.Length() is var speed && speed > most ? velocity * (most / speed) : velocity;

    private void FollowTeleport()
    {
        if (Body.Object.LocalPosition != shownPosition || Body.Object.LocalRotation != shownRotation)
            TakePose();
    }

    private void TakePose()
    {
        rotationBefore = Quaternion.Normalize(Body.Object.Rotation);
        centerBefore = Body.Object.Position + Vector3.Transform(toCenter, rotationBefore);
        (Rigid.Position, Rigid.Orientation) = (centerBefore, rotationBefore);
        (shownPosition, shownRotation) = (Body.Object.LocalPosition, Body.Object.LocalRotation);
    }
}
