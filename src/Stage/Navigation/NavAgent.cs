namespace Stage;

/// <summary>
/// Walks over the navigation mesh towards a destination. With <see cref="UpdatesPosition"/> off it only simulates
/// <see cref="NextPosition"/>, which its owner copies. Agents do not avoid each other.
/// </summary>
public sealed class NavAgent : Component
{
    private const float SnapRadius = 10;
    private const float CornerReach = 0.2f;

    /// <summary>Wide enough that a runner with a turning circle cannot orbit the start of a link.</summary>
    private const float LinkReach = 0.45f;

    private const float BrakingDistance = 1;
    private const float SkirtingStep = 25;
    private const float ClimbSpeed = 4;
    private const float TurnSpeed = 720;

    /// <summary>Ever wider turns to either side, tried in turn when the way ahead is shut: the walker slides along walls.</summary>
    private static readonly float[] Swerves = [0, 0.35f, -0.35f, 0.7f, -0.7f, 1.05f, -1.05f, 1.35f, -1.35f];

    private readonly List<NavCorner> path = [];
    private NavMesh? mesh;
    private int node = -1;
    private int corner;
    private int searchedFrom;
    private Vector3 position;
    private Vector3 velocity;
    private bool velocityWritten;

    public float Radius { get; set; } = 0.3f;

    public float Speed { get; set; } = 3.5f;

    public float StoppingDistance { get; set; }

    /// <summary>A bit for each area of links that the agent may take.</summary>
    public int AreaMask { get; set; } = Nav.AllAreas;

    public bool UpdatesPosition { get; set; } = true;

    public bool UpdatesRotation { get; set; } = true;

    /// <summary>When off, the agent waits at the start of a link until <see cref="CompleteLink"/>.</summary>
    public bool CrossesLinks { get; set; }

    /// <summary>Halts the agent, which keeps its path.</summary>
    public bool IsStopped { get; set; }

    public bool IsOnMesh => IsRunning && FindFooting();

    public bool HasPath => corner < path.Count;

    /// <summary>Never: a path is there when <see cref="SetDestination"/> returns.</summary>
    public bool PathPending => false;

    public Vector3 Destination { get; private set; }

    /// <summary>How the agent moved in the last step. A written velocity replaces its own for one step, as far as the mesh allows.</summary>
    public Vector3 Velocity
    {
        get => velocity;
        set => (velocity, velocityWritten) = (value, IsRunning);
    }

    /// <summary>Level, towards the steering target and as long as <see cref="Speed"/>; zero when there is nowhere to walk.</summary>
    public Vector3 DesiredVelocity =>
        !HasPath || IsStopped || IsOnLink || corner == path.Count - 1 && FlatDistance(SteeringTarget) < 0.02f || GivesWay
            ? Vector3.Zero
            : Heading * Speed;

    /// <summary>A <see cref="NavBarrier"/> is passing just ahead.</summary>
    public bool GivesWay => HasPath && Barring(Heading) != null;

    /// <summary>Where the simulation has the agent; off the mesh or disabled, where its object is.</summary>
    public Vector3 NextPosition => IsOnMesh ? position : Object.Position;

    public Vector3 SteeringTarget => HasPath ? path[corner].Position : NextPosition;

    /// <summary>The length of what is left of the path, links included.</summary>
    public float RemainingDistance
    {
        get
        {
            float length = 0;
            for (int i = corner; i < path.Count; i++)
                length += Vector3.Distance(i == corner ? position : path[i - 1].Position, path[i].Position);
            return length;
        }
    }

    public bool IsOnLink { get; private set; }

    /// <summary>The link at whose start the agent waits.</summary>
    public NavLinkData CurrentLink => IsOnLink ? LinkFrom(corner) : default;

    /// <summary>The first link on the path that the agent has not come to yet.</summary>
    public NavLinkData NextLink => LinkFrom(IsOnLink ? corner + 1 : corner);

    /// <summary>Straight for the steering target, unless that leads into a barrier that can be skirted.</summary>
    private Vector3 Heading
    {
        get
        {
            Vector3 straight = (SteeringTarget - position).Flat.Normalized;
            if (Barring(straight) is not { IsSkirted: true } barrier)
                return straight;
            float away = -Maths.Sign(Vector3.Cross(straight, barrier.LongWayFrom(position)).Y);
            for (float turn = SkirtingStep; turn <= 4 * SkirtingStep; turn += SkirtingStep)
            {
                foreach (float side in (ReadOnlySpan<float>)[away, -away])
                {
                    if (Rotations.Yaw(turn * side) * straight is var aside && Barring(aside) == null)
                        return aside;
                }
            }

            return straight;
        }
    }

    /// <summary>Sets out for the walkable point nearest to the target. Asking again for the same place costs nothing.</summary>
    public bool SetDestination(Vector3 target)
    {
        if (!IsOnMesh || !float.IsFinite(target.LengthSquared()))
            return false;
        if (!HasPath || target != Destination)
        {
            Destination = target;
            FindPath();
        }
        return HasPath;
    }

    public void ClearPath()
    {
        path.Clear();
        (corner, IsOnLink) = (0, false);
    }

    /// <summary>Puts agent and object on the mesh near a place, and drops the path.</summary>
    public bool Warp(Vector3 place)
    {
        ClearPath();
        if (!SnapTo(place))
            return false;
        Object.Position = position;
        return true;
    }

    /// <summary>Puts the agent at the end of the link that it waits at; does nothing elsewhere.</summary>
    public void CompleteLink()
    {
        if (!IsOnLink)
            return;
        IsOnLink = false;
        SnapTo(path[++corner].Position);
    }

    protected override void OnEnable()
    {
        Nav.Agents.Add(this);
        SnapTo(Object.Position);
    }

    protected override void OnDisable()
    {
        Nav.Agents.Remove(this);
        ClearPath();
        (velocity, velocityWritten) = (Vector3.Zero, false);
    }

    internal void Advance(float dt)
    {
        if (!IsAlive || !FindFooting())
            return;
        if (CrossesLinks)
            CompleteLink();
        Vector3 before = position;
        Move(IsOnLink ? Vector3.Zero : (velocityWritten ? velocity with { Y = 0 } * dt : OwnStride(dt)), dt);
        (velocity, velocityWritten) = ((position - before) / dt, false);
        if (HasPath && !IsOnLink && !IsStopped)
            Steer(LinkReach + velocity.Length() * dt);

        if (UpdatesPosition)
            Object.Position = position;
        if (UpdatesRotation && DesiredVelocity != Vector3.Zero)
            Object.Rotation = Rotations.RotateTowards(Object.Rotation, Rotations.Look(DesiredVelocity), TurnSpeed * dt);
    }

    [ReturnsLive]
    private NavBarrier? Barring(Vector3 direction) => Nav.Barring(position, position + direction * BrakingDistance);

    private Vector3 OwnStride(float dt) =>
        RemainingDistance <= StoppingDistance
            ? Vector3.Zero
            : DesiredVelocity.Normalized * MathF.Min(Speed * dt, FlatDistance(SteeringTarget));

    private void Move(Vector3 stride, float dt)
    {
        // The mesh's edge runs in steps along the axes. In the notch of one, only a move straight along it gets clear.
        if (!Swerve(stride) && !StepBy(Vector3.UnitX * stride.X))
            StepBy(Vector3.UnitZ * stride.Z);
        float rise = mesh!.Centers[node].Y - position.Y;
        float most = MathF.Max(ClimbSpeed * dt, MathF.Abs(rise) - NavBaker.StepHeight);
        position.Y += Math.Clamp(rise, -most, most);
    }

    private bool Swerve(Vector3 stride)
    {
        foreach (float swerve in Swerves)
        {
            (float sin, float cos) = MathF.SinCos(swerve);
            if (StepBy(new Vector3(stride.X * cos + stride.Z * sin, 0, stride.Z * cos - stride.X * sin) * cos))
                return true;
        }
        return false;
    }

    private bool StepBy(Vector3 step)
    {
        Vector3 target = position + step;
        if (!float.IsFinite(target.LengthSquared()) || Nav.Barring(position, target) != null)
            return false;
        if (mesh!.Walk(node, position, target) is not (>= 0 and var reached))
            return false;
        (node, position) = (reached, target);
        return true;
    }

    /// <summary>Passes the corners that are done with, and looks for a new way when the walker has strayed behind something, or a link is gone.</summary>
    private void Steer(float linkReach)
    {
        while (
            corner < path.Count - 1
            && path[corner].Link == null
            && (FlatDistance(SteeringTarget) < CornerReach || mesh!.Reaches(node, position, path[corner + 1].Position, Radius))
        )
        {
            corner++;
        }

        bool inSight = mesh!.Reaches(node, position, SteeringTarget);
        if (path[corner].Link.Live() is { IsRunning: false })
            FindPath();
        else if (path[corner].Link != null && FlatDistance(SteeringTarget) < linkReach && MathF.Abs(SteeringTarget.Y - position.Y) < 0.75f)
            IsOnLink = true;
        else if (!inSight && node != searchedFrom)
            FindPath();
    }

    private void FindPath()
    {
        ClearPath();
        searchedFrom = node;
        Nav.FindPath(position, Destination, path, Radius, AreaMask);
    }

    private NavLinkData LinkFrom(int index)
    {
        for (int i = index; i < path.Count; i++)
        {
            if (path[i].Link.Live() is { } link)
                return new NavLinkData(link);
        }

        return default;
    }

    private float FlatDistance(Vector3 point) => (point - position).Flat.Length();

    /// <summary>Whether the agent stands on the current mesh, which may have come after it.</summary>
    private bool FindFooting()
    {
        if (mesh != Nav.Mesh)
        {
            ClearPath();
            SnapTo(Object.Position);
        }
        return node >= 0;
    }

    private bool SnapTo(Vector3 place)
    {
        mesh = Nav.Mesh;
        node = mesh?.Nearest(place, SnapRadius, out position) ?? -1;
        return node >= 0;
    }
}
