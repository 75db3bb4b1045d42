namespace Stage;

/// <summary>
/// Gives the colliders on and below its object a mass. A kinematic body is moved by code and costs next to nothing;
/// any other falls, tumbles and moves its object. Bodies below one topmost body are one figure and never touch each other.
/// </summary>
public sealed class Body : Component
{
    private const float TeleportSpeed = 30;

    [Fresh]
    internal SimulatedBody? Simulated;

    [Fresh]
    internal Vector3 Linear;

    [Fresh]
    internal Vector3 Angular;

    [Fresh]
    internal Collider[] RammingParts = [];

    /// <summary>Code has set a velocity which the simulation has yet to take over.</summary>
    [Fresh]
    internal bool Pushed;

    private Vector3 lastPosition;

    /// <summary>When switched off, the body sets out with the velocity of its figure.</summary>
    public bool IsKinematic
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (!IsRunning)
                return;
            (Linear, Angular) = (value ? Vector3.Zero : Figure.Linear, Vector3.Zero);
            lastPosition = Object.Position;
            Simulation.Release(this);
            if (value)
                Object.Get<LimbJoint>()?.ForgetSocket();
        }
    }

    public bool UsesGravity { get; set; } = true;

    /// <summary>A kinematic body that shoves simulated ones and reports contacts with kinematic ones: a vehicle.</summary>
    public bool Rams { get; set; }

    public float Mass { get; set; } = 1;

    /// <summary>The share of the velocity that is lost in a second, as an exponent.</summary>
    public float Drag { get; set; } = 0.1f;

    public float AngularDrag { get; set; } = 1.5f;

    /// <summary>A force that acts all the time, in the world's axes: the lift of a balloon.</summary>
    public Vector3 ConstantForce { get; set; }

    /// <summary>Of a kinematic body, how its figure moved in the last frame.</summary>
    public Vector3 Velocity
    {
        get => Linear;
        set => (Linear, Pushed) = (value, true);
    }

    /// <summary>The topmost body above this one, or itself.</summary>
    internal Body Figure => Object.Parent.Live()?.GetInParents<Body>() is { } above ? above.Figure : this;

    [field: Fresh]
    internal bool LeadsFigure { get; private set; }

    public void AddImpulse(Vector3 impulse)
    {
        if (!IsKinematic)
            Velocity += impulse / Mass;
    }

    /// <summary>
    /// Pushes the body away from a blast, less with distance and not at all from the radius on (0: no limit).
    /// The push seems to come from <paramref name="lift"/> metres lower, which throws things up.
    /// </summary>
    public void AddExplosionImpulse(float strength, Vector3 center, float radius, float lift = 0)
    {
        Vector3 offset = (Simulated?.Center ?? Object.Position) - center;
        float share = radius > 0 ? MathF.Max(0, 1 - offset.Length() / radius) : 1;
        Vector3 direction = (offset + Vector3.UnitY * lift).Normalized;
        AddImpulse((direction == Vector3.Zero ? Vector3.UnitY : direction) * (strength * share));
    }

    internal void TrackMotion(float dt)
    {
        Vector3 position = Object.Position;
        Vector3 velocity = (position - lastPosition) / dt;
        Linear = velocity.LengthSquared() < TeleportSpeed * TeleportSpeed ? velocity : Vector3.Zero;
        lastPosition = position;
    }

    protected override void OnEnable()
    {
        lastPosition = Object.Position;
        LeadsFigure = Figure == this;
        if (Rams)
            RammingParts = [.. Object.GetAllInChildren<Collider>().Where(collider => !collider.IsTrigger)];
        Physics.Bodies.Add(this);
    }

    protected override void OnDisable()
    {
        Physics.Bodies.Remove(this);
        Simulation.Release(this);
        (Linear, Angular) = (Vector3.Zero, Vector3.Zero);
    }
}
