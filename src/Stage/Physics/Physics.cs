namespace Stage;

/// <summary>Rays, overlaps, triggers, contacts and falling bodies. Queries see every collider where it is now, without a step.</summary>
public static class Physics
{
    public const float StepTime = 0.02f;

    public static readonly Vector3 Gravity = new(0, -9.81f, 0);

    private static ColliderGrid grid = new();
    private static readonly List<Collider> Candidates = [];
    private static float unspent;

    static Physics() => World.ShuttingDown += Reset;

    /// <summary>The solid colliders that can move.</summary>
    internal static List<Collider> Loose { get; } = [];

    internal static List<Collider> Triggers { get; } = [];

    internal static List<Body> Bodies { get; } = [];

    /// <summary>The nearest collider along a ray. One that holds the origin is not hit.</summary>
    public static bool Raycast(
        Vector3 origin,
        Vector3 direction,
        out RayHit hit,
        float length = float.PositiveInfinity,
        LayerMask? layers = null,
        bool triggers = true
    )
    {
        hit = default;
        direction = direction.Normalized;
        if (direction == Vector3.Zero || !float.IsFinite(origin.LengthSquared() + direction.LengthSquared()))
            return false;

        var ray = new RayQuery(origin, direction, length, layers ?? LayerMask.All);
        grid.Cast(ref ray);
        foreach (Collider collider in Loose)
            ray.Test(collider);
        if (triggers)
        {
            foreach (Collider collider in Triggers)
                ray.Test(collider);
        }

        hit = ray.Hit;
        return ray.HasHit;
    }

    public static bool Raycast(
        Ray ray,
        out RayHit hit,
        float length = float.PositiveInfinity,
        LayerMask? layers = null,
        bool triggers = true
    ) => Raycast(ray.Origin, ray.Direction, out hit, length, layers, triggers);

    /// <summary>The first collider on the way from one point to another.</summary>
    public static bool Linecast(Vector3 from, Vector3 to, out RayHit hit, LayerMask? layers = null, bool triggers = true) =>
        Raycast(from, to - from, out hit, Vector3.Distance(from, to), layers, triggers);

    /// <summary>The first solid collider that a moving ball touches, and where. One that it overlaps at the start is not hit.</summary>
    public static bool SphereCast(Vector3 origin, float radius, Vector3 direction, out RayHit hit, float length)
    {
        direction = direction.Normalized;
        Bounds way = new Bounds(origin, origin).Including(origin + direction * length).Grown(radius);
        CollectSolids(way.Min, way.Max, Candidates);

        hit = default;
        foreach (Collider collider in Candidates)
        {
            if (collider.IsAlive && collider.Shape.SphereCast(origin, radius, direction, length, out float distance, out Vector3 normal))
                (hit, length) = (new RayHit(collider, origin + direction * distance - normal * radius, normal, distance), distance);
        }

        Candidates.Clear();
        return hit.Collider != null;
    }

    /// <summary>Fills the list with the colliders that reach into a ball, and tells how many they are.</summary>
    public static int OverlapSphere(Vector3 center, float radius, List<Collider> found, LayerMask? layers = null, bool triggers = true)
    {
        LayerMask mask = layers ?? LayerMask.All;
        CollectSolids(center - new Vector3(radius), center + new Vector3(radius), Candidates);
        if (triggers)
            Candidates.AddRange(Triggers);
        found.Clear();
        foreach (Collider collider in Candidates)
        {
            if (collider.IsAlive && mask.Has(collider.Object.Layer) && collider.Shape.Distance(center) <= radius)
                found.Add(collider);
        }

        Candidates.Clear();
        return found.Count;
    }

    internal static void Step(float dt)
    {
        if (dt <= 0)
            return;
        foreach (Body body in Bodies)
        {
            if (body.IsKinematic && body.LeadsFigure)
                body.TrackMotion(dt);
        }

        for (unspent += dt; unspent >= StepTime; unspent -= StepTime)
        {
            Simulation.Step();
            Overlaps.Step();
            Reports.Deliver();
        }
        Simulation.Show(unspent / StepTime);
    }

    /// <summary>Fills the list with the solid colliders whose boxes reach into the given one.</summary>
    internal static void CollectSolids(Vector3 low, Vector3 high, List<Collider> found, bool includeStatic = true)
    {
        found.Clear();
        if (includeStatic)
            grid.Collect(low, high, found);
        foreach (Collider collider in Loose)
        {
            collider.Refresh();
            if (collider.Near(low, high))
                found.Add(collider);
        }
    }

    internal static void Add(Collider collider)
    {
        collider.Refresh();
        collider.Filed = !collider.IsTrigger && collider.Object.IsStatic;
        if (collider.Filed)
            grid.Add(collider);
        else
            (collider.IsTrigger ? Triggers : Loose).Add(collider);
        Simulation.Forget(collider);
    }

    internal static bool Remove(Collider collider)
    {
        Simulation.Forget(collider);
        if (!collider.Filed)
        {
            Overlaps.Forget(collider);
            return (collider.IsTrigger ? Triggers : Loose).Remove(collider);
        }
        grid.Remove(collider);
        collider.Filed = false;
        return true;
    }

    /// <summary>A new level owes nothing to the last: its steps fall on the same frames, and its bodies meet in the same order.</summary>
    internal static void BeginLevel()
    {
        unspent = 0;
        Simulation.DropIdleSolver();
    }

    private static void Reset()
    {
        grid = new ColliderGrid();
        Loose.Clear();
        Triggers.Clear();
        Bodies.Clear();
        unspent = 0;
        Simulation.Reset();
        Overlaps.Reset();
        Reports.Reset();
    }
}
