/*
 * Runs the non-kinematic bodies through a Jitter2 world and brings velocities, poses and contacts
 * back. Step admits new bodies, hands their state to the solver, builds and moves twins of nearby
 * obstacles, applies joints, steps and reads velocities back; Show then writes blended poses to
 * the objects. Body.Simulated and Collider.Twin lead to the solver's side, and the Tag of a rigid
 * body leads back, by which Report and the filter tell falling bodies from twins. Release only
 * unhooks a body: the next Step admits it again, rebuilt from its present colliders, if it is
 * still alive and not kinematic.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Stage;

/// <summary>
/// Everything that falls. The solver knows only the bodies that are not kinematic, and a twin of each obstacle that one of them
/// has come near: a level loads without it, and a round in which nobody tumbles never steps it.
/// </summary>
internal static class Simulation
{
    private const float LeastSize = 0.01f;

    /// <summary>
    /// Kept in ascending Depth by Admit, so that Show poses a parent before what hangs below it;
    /// otherwise moving the parent would carry the child off its pose.
    /// </summary>
    private static readonly List<SimulatedBody> Bodies = [];
    /// <summary>
    /// The twins that need a new velocity at each step: those of colliders that were not Filed when
    /// the twin was made.
    /// </summary>
    private static readonly List<Collider> MovingTwins = [];
    private static readonly List<Collider> Nearby = [];
    private static Jitter2.World? solver;

    public static List<Joint> Joints { get; } = [];

    public static void Step()
    {
        foreach (Body body in Physics.Bodies)
        {
            if (!body.IsKinematic && body.Simulated == null && body.IsAlive)
                Admit(body);
        }

        // Past this point the solver exists, since Admit creates it before it adds to the list.
        if (Bodies.Count == 0)
            return;

        foreach (SimulatedBody body in Bodies)
        {
            // Comes before the question whether the body is active, because a push or a teleport
            // is handed over here and a push wakes it.
            body.BeforeStep();
            if (body.Rigid.IsActive)
                TwinObstaclesNear(body);
        }
        foreach (Collider collider in MovingTwins)
            MoveTwin(collider);
        // Joints come after BeforeStep and measure from the solver's poses, which by now include
        // any teleport.
        foreach (Joint joint in Joints)
        {
            if (joint.IsAlive)
                joint.Hold(joint.Object.Get<Body>()?.Simulated);
        }

        solver!.Step(Physics.StepTime, multiThread: false);
        // Runs backwards because StartAnew takes the entry out of the list.
        for (int i = Bodies.Count - 1; i >= 0; i--)
        {
            if (!Bodies[i].AfterStep())
                StartAnew(Bodies[i].Body);
        }
    }

    public static void Show(float share)
    {
        foreach (SimulatedBody body in Bodies)
            body.Show(share);
    }

    public static void Release(Body body)
    {
        if (body.Simulated is not { } simulated)
            return;
        Bodies.Remove(simulated);
        solver?.Remove(simulated.Rigid);
        body.Simulated = null;
    }

    /// <summary>A collider came or went: the solver learns it anew at its next step.</summary>
    public static void Forget(Collider collider)
    {
        DropTwin(collider);
        // The shapes were fixed when the body was admitted, so a change means building it anew.
        // Triggers were never among them.
        if (Bodies.Count > 0 && !collider.IsTrigger && collider.Body.Live() is { } body)
            Release(body);
    }

    /// <summary>The solver remembers what it has held in the order of its lists and the shape of its tree.</summary>
    public static void DropIdleSolver()
    {
        // Twins count as well: the solver stays as long as one of them is left, even with no
        // falling body.
        if (solver == null || solver.RigidBodies.Any(rigid => rigid != solver.NullBody))
            return;
        solver.Dispose();
        solver = null;
    }

    public static void Reset()
    {
        Bodies.Clear();
        MovingTwins.Clear();
        Nearby.Clear();
        Joints.Clear();
        solver?.Dispose();
        solver = null;
    }

    /// <summary>
    /// A box takes full sides, each at least LeastSize, so a flat solid keeps some thickness. With
    /// a radius, only HalfSize.Y matters: it is half the straight part of a capsule, so radius 0.25
    /// and half size 0.5 give a length of 1 and 1.5 from tip to tip.
    /// </summary>
    public static RigidBodyShape ShapeOf(in Convex solid) =>
        solid.Radius <= 0 ? new BoxShape(Vector3.Max(solid.HalfSize * 2, new Vector3(LeastSize)))
        : solid.HalfSize.Y > 0 ? new CapsuleShape(solid.Radius, solid.HalfSize.Y * 2)
        : new SphereShape(solid.Radius);

    public static void Coat(RigidBody rigid, SurfaceMaterial? material) =>
        (rigid.Friction, rigid.Restitution) = material != null ? (material.Friction, material.Bounciness) : (0.6f, 0);

    /// <summary>At rest where it was last seen, with new joints. The solver would otherwise run out of numbers and throw.</summary>
    private static void StartAnew(Body body)
    {
        // Admitting it again reads the pose from the object, which still has the one last shown,
        // and takes the velocities zeroed below.
        Release(body);
        (body.Linear, body.Angular) = (Vector3.Zero, Vector3.Zero);
    }

    private static void Admit(Body body)
    {
        solver ??= new Jitter2.World
        {
            SubstepCount = 2,
            Gravity = Physics.Gravity,
            BroadPhaseFilter = new FigureFilter(),
            SolveMode = Jitter2.SolveMode.Deterministic,
        };
        SimulatedBody simulated = body.Simulated = new SimulatedBody(body, solver.CreateRigidBody());
        // These colliders may have had twins while the body was kinematic; left in place, the body
        // would collide with its own twins.
        simulated.Colliders.ForEach(DropTwin);
        simulated.Rigid.BeginCollide += arbiter => Report(simulated, arbiter, begins: true);
        simulated.Rigid.EndCollide += arbiter => Report(simulated, arbiter, begins: false);
        // Goes behind the last entry that is no deeper: depth 1 into 0, 1, 1, 3 lands at index 3.
        // With none such, -1 + 1 puts it first.
        Bodies.Insert(Bodies.FindLastIndex(other => other.Depth <= simulated.Depth) + 1, simulated);
    }

    private static void TwinObstaclesNear(SimulatedBody body)
    {
        // Half a unit and two steps of travel beyond the body's radius, so that an obstacle has
        // its twin before it is touched. At speed 10 and a step of 0.02 the travel adds 0.4.
        var reach = new Vector3(body.Radius + 0.5f + body.Body.Linear.Length() * Physics.StepTime * 2);
        Physics.CollectSolids(body.Center - reach, body.Center + reach, Nearby);
        // Filed colliders get a static twin. Others get a moving one if they have no live body, or
        // one that is kinematic and Rams.
        foreach (Collider collider in Nearby)
        {
            // Animated limbs would kick whatever lies about with the whole force of their animation.
            if (collider.Twin != null || !collider.Filed && collider.Body.Live() is { } carrier && !(carrier.IsKinematic && carrier.Rams))
                continue;
            RigidBody twin = collider.Twin = solver!.CreateRigidBody();
            twin.Tag = collider;
            (twin.Position, twin.Orientation) = (collider.Shape.Center, collider.Shape.Rotation);
            twin.MotionType = collider.Filed ? MotionType.Static : MotionType.Kinematic;
            twin.AddShape(ShapeOf(collider.Shape), MassInertiaUpdateMode.Preserve);
            Coat(twin, collider.Material);
            if (!collider.Filed)
                MovingTwins.Add(collider);
        }
    }

    /// <summary>
    /// Gives the twin the velocity that closes the gap within one step, so that it pushes what it
    /// meets: a gap of 0.1 in a step of 0.02 makes 5. Beyond a distance of 1 it is set down at rest
    /// instead, as such a speed would fling things away.
    /// </summary>
    private static void MoveTwin(Collider collider)
    {
        RigidBody twin = collider.Twin!;
        Vector3 gap = collider.Shape.Center - (Vector3)twin.Position;
        bool jumped = gap.LengthSquared() > 1;
        if (jumped)
            twin.Position = collider.Shape.Center;
        if ((Quaternion)twin.Orientation != collider.Shape.Rotation)
            twin.Orientation = collider.Shape.Rotation;
        twin.Velocity = jumped ? Vector3.Zero : gap / Physics.StepTime;
    }

    private static void DropTwin(Collider collider)
    {
        if (collider.Twin == null)
            return;
        solver?.Remove(collider.Twin);
        collider.Twin = null;
        MovingTwins.Remove(collider);
    }

    /// <summary>
    /// When both bodies are simulated, both handlers are called; only that of Body1 reports, so the
    /// pair is not counted twice.
    /// </summary>
    private static void Report(SimulatedBody own, Arbiter arbiter, bool begins)
    {
        bool first = arbiter.Body1 == own.Rigid;
        RigidBody otherRigid = first ? arbiter.Body2 : arbiter.Body1;
        if (!first && otherRigid.Tag is SimulatedBody || own.Colliders.Count == 0)
            return;
        ref ContactData.Contact touch = ref arbiter.Handle.Data.Contact0;
        Vector3 point = arbiter.Body1.Position + touch.RelativePosition1;
        Vector3 normal = touch.Normal;
        Collider other = otherRigid.Tag is SimulatedBody simulated ? Nearest(simulated, point) : (Collider)otherRigid.Tag!;
        var contact = new ContactPoint(point, first ? -normal : normal);

        // The solver has already stopped them; the bodies still know how they came.
        Vector3 otherVelocity = otherRigid.Tag is SimulatedBody falling ? falling.Body.Linear : (Vector3)otherRigid.Velocity;
        // The velocity is the other's relative to this body: falling at 5 onto a floor at rest
        // gives 5 upwards.
        Reports.AddContact(Nearest(own, point), other, begins, contact, otherVelocity - own.Body.Linear);
    }

    /// <summary>
    /// Needs at least one collider. Of equally near ones the earlier in the list wins.
    /// </summary>
    private static Collider Nearest(SimulatedBody body, Vector3 point)
    {
        Collider nearest = body.Colliders[0];
        foreach (Collider collider in body.Colliders)
        {
            if (collider.Shape.Distance(point) < nearest.Shape.Distance(point))
                nearest = collider;
        }

        return nearest;
    }

    private sealed class FigureFilter : IBroadPhaseFilter
    {
        /// <summary>
        /// Bodies with the same Figure pass through each other, and so do two twins; a falling body
        /// meets everything else.
        /// </summary>
        public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b) =>
            (((RigidBodyShape)a).RigidBody.Tag, ((RigidBodyShape)b).RigidBody.Tag) switch
            {
                (SimulatedBody one, SimulatedBody other) => !ReferenceEquals(one.Figure, other.Figure),
                (SimulatedBody, _) or (_, SimulatedBody) => true,
                _ => false,
            };
    }
}
