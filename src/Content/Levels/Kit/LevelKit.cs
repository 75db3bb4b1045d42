using static Content.Levels.Joinery;

namespace Content.Levels;

/// <summary>
/// What a level is built with. Each call makes the picture of a thing together with its colliders, its place to stand, its links
/// and its light, so that they cannot disagree. The kit only takes notes; <see cref="LevelAssembly"/> makes objects of them.
/// </summary>
public sealed partial class LevelKit
{
    private readonly MeshBuilder m;

    /// <summary>From which solid on the model's solids are of which stuff, and of which breakable cover.</summary>
    private readonly List<Stuff> stuffs = [new(0, LevelSurfaces.Stone, 0)];

    internal LevelKit(Vector3 nest, Detail detail) => (Nest, m) = (nest, new MeshBuilder(detail));

    public MeshBuilder Mesh => m;

    /// <summary>The sniper's eye.</summary>
    public Vector3 Nest { get; }

    /// <summary>False in the run that only makes the plan.</summary>
    public bool Draws => m.Detail != Detail.None;

    internal List<Action<LevelPlan>> Finishes { get; } = [];

    internal List<(string Name, LevelView View)> Surveillance { get; } = [];

    internal List<CameraLimit> CameraLimits { get; } = [];

    internal IEnumerable<(Convex Shape, string Surface, int Group)> Solids =>
        m.Model.Solids.Select(
            (solid, index) =>
            {
                (_, string surface, int group) = stuffs.FindLast(stuff => stuff.FirstSolid <= index);
                return (ShapeOf(solid), surface, group);
            }
        );

    /// <summary>Goes to a place; until the answer is disposed of, z points to the front of what is built, at yaw 0 towards the sniper.</summary>
    public MeshBuilder.Frame At(float x, float z, float yaw = 0, float y = 0) =>
        m.With(
            Matrix4x4.CreateScale(1, 1, -1) * Matrix4x4.CreateRotationY(float.DegreesToRadians(yaw)) * Matrix4x4.CreateTranslation(x, y, z)
        );

    /// <summary>Builds something whose solids are not of stone.</summary>
    public void Of(string surface, Action build)
    {
        Stuff before = stuffs[^1];
        stuffs.Add(new Stuff(m.Model.Solids.Count, surface, m.Group));
        build();
        stuffs.Add(before with { FirstSolid = m.Model.Solids.Count });
    }

    /// <summary>Builds what lies beyond the field and is only looked at.</summary>
    public void Backdrop(Action build)
    {
        if (Draws)
            m.As(PieceRole.Backdrop, build);
    }

    /// <summary>Adds what moves, sounds or follows a script, once the rest of the plan stands.</summary>
    public void Later(Action<LevelPlan> finish) => Finishes.Add(finish);

    public void Put(Piece piece, float x, float z, float yaw = 0, float y = 0)
    {
        using (At(x, z, yaw, y))
            Of(piece.Surface, () => piece.Build(m, SeedAt(x, z)));
    }

    /// <summary>A street lamp whose head hangs towards +x.</summary>
    public void Lamp(float x, float z, float yaw = 0, float power = 1.6f, float y = 0)
    {
        using (At(x, z, yaw, y))
            Of(LevelSurfaces.Metal, () => Props.StreetLamp(m, power));
    }

    /// <summary>A surveillance camera on a mast that rises from the given height.</summary>
    public void Watch(string name, Vector3 eye, Vector3 target, float foot = 0)
    {
        Surveillance.Add((name, LevelView.Towards(eye, target, 50)));
        Vector3 back = (eye - target).Normalized;
        Vector3 mount = eye + back * 0.6f;
        m.Coat(Palette.Iron, 0.5f).Post(mount.WithY(foot), mount.Y - foot);
        m.Coat(Palette.Chrome, 0.5f).Girder(eye + back * 0.2f, eye + back * 0.8f, 0.22f);
        m.Shine(Palette.RedGlow, 0.3f).Ball(mount + Up(0.16f), 0.04f, 6);
    }

    /// <summary>Keeps the camera of a thief on the plot out of what lies behind a plane. Plots must not touch: a thief heeds one at a time.</summary>
    public void KeepCamera(Plot plot, Vector3 point, Vector3 normal) =>
        CameraLimits.Add(new CameraLimit(Bounds.Around(plot.Centre + Up(1), new(plot.Width, 4, plot.Depth)), point, normal));

    /// <summary>A fixed view of a thief who runs over the plot.</summary>
    public void FixCamera(Plot plot, Vector3 eye, Vector3 target) =>
        Later(plan => Happenings.FixedView(plan, plot, LevelView.Towards(eye, target, 58)));

    /// <summary>Birds that fly up before a thief. A lure can also be sent up from afar, to draw the sniper's eye.</summary>
    public void Birds(float x, float z, string feathers, float y = 0, bool isLure = false) =>
        Later(plan =>
        {
            SceneObject flock = Flock.Settle(plan, new(x, y, z), feathers);
            if (isLure)
                Happenings.Lure(flock);
        });

    internal static Convex ShapeOf(Solid solid)
    {
        Vector3 Axis(Vector3 unit) => Vector3.TransformNormal(unit, solid.Pose);
        Vector3 size = solid.HalfSize * 2 * Axis(Vector3.UnitX).Length();
        Quaternion turn = Rotations.Look(-Axis(Vector3.UnitZ), Axis(Vector3.UnitY));
        return Convex.Box(solid.Pose.Translation, size, MathF.Abs(turn.W) > 0.999999f ? Quaternion.Identity : turn);
    }

    private static int SeedAt(float x, float z) => Math.Abs((int)(x * 7 + z * 131)) + 1;

    private readonly record struct Stuff(int FirstSolid, string Surface, int Group);
}
