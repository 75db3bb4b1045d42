namespace Stage;

/// <summary>
/// The shape by which rays, volumes and falling bodies know an object. It follows its object, unless that is static:
/// a static object's colliders are filed by place when they are enabled.
/// </summary>
public abstract class Collider : Component
{
    [Fresh]
    internal Jitter2.Dynamics.RigidBody? Twin;

    [Fresh]
    internal bool Filed;

    [Fresh]
    internal int Visit;
    internal bool Trigger;

    private Convex shape;
    private Vector3 min;
    private Vector3 max;
    private long shapedAt;
    private bool shaped;

    public Vector3 Center
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>A trigger stops nothing; it tells the <see cref="ITriggerListener"/>s of both sides who is inside.</summary>
    public bool IsTrigger
    {
        get => Trigger;
        set
        {
            bool listed = IsRunning && Physics.Remove(this);
            Trigger = value;
            if (listed)
                Physics.Add(this);
        }
    }

    public SurfaceMaterial? Material { get; set; }

    /// <summary>The body that carries this collider: its object's, or the nearest one above.</summary>
    public Body? Body => Object.GetInParents<Body>();

    /// <summary>The upright box round the collider, in the world.</summary>
    public Bounds Bounds
    {
        get
        {
            Refresh();
            return new Bounds(min, max);
        }
    }

    /// <summary>The collider as it stands in the world now.</summary>
    public ref readonly Convex Shape
    {
        get
        {
            Refresh();
            return ref shape;
        }
    }

    /// <summary>Corners of the box round the shape, as of the last <see cref="Refresh"/>.</summary>
    internal Vector3 Min => min;

    internal Vector3 Max => max;

    internal void Refresh()
    {
        if (shaped && (Filed || shapedAt == Object.PoseVersion))
            return;
        shape = Place(Object.ToWorldPoint(Center), Object.Rotation, Vector3.Abs(Object.WorldScale));
        Vector3 reach = shape.Reach;
        (min, max) = (shape.Center - reach, shape.Center + reach);
        (shaped, shapedAt) = (true, Object.PoseVersion);
    }

    internal virtual bool Raycast(Vector3 origin, Vector3 direction, float length, out float distance, out Vector3 normal) =>
        Shape.Raycast(origin, direction, length, out distance, out normal);

    internal bool Near(Vector3 low, Vector3 high) => Vector3.LessThanOrEqualAll(min, high) && Vector3.LessThanOrEqualAll(low, max);

    private protected abstract Convex Place(Vector3 center, Quaternion rotation, Vector3 scale);

    private protected void Change<T>(ref T measure, T value)
    {
        bool refile = Filed && Physics.Remove(this);
        measure = value;
        shaped = false;
        if (refile)
            Physics.Add(this);
    }

    protected override void OnEnable() => Physics.Add(this);

    protected override void OnDisable() => Physics.Remove(this);
}
