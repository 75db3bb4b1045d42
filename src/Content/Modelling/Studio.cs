namespace Content;

/// <summary>
/// Takes the pictures of models without holding up the game: a sprite is clear at first, its mesh is made on another thread, and
/// a frame takes one picture at most.
/// </summary>
internal sealed class Studio : Component
{
    private const int Pixels = 192;
    private const float FieldOfView = 16;
    private const float Margin = 1.06f;

    private static Studio? instance;

    private readonly List<(Task<View> Measuring, Action<View> Take)> waiting = [];

    /// <summary>Looks along z at the turned mesh, from as near as shows all of it and at least <paramref name="leastSize"/> metres.</summary>
    public static Sprite Picture(string name, Mesh mesh, Material? material, Quaternion turn, float leastSize = 0)
    {
        var texture = new Texture(Pixels, Pixels) { Name = name, Mips = true };
        View Measure() => View.Of([.. mesh.Vertices.Select(vertex => turn * vertex.Position)], leastSize);
        void Take(View view)
        {
            var room = new SceneObject(name);
            room.AddChild("Model").Add(new MeshRenderer { Mesh = mesh, Material = material }).Object.LocalRotation = turn;
            texture.Resize(Pixels, Pixels, Portrait.Take(room, view.Eye, view.Middle, FieldOfView, Pixels, Pixels).Pixels);
        }

        // A script's pictures must not depend on how fast the machine is.
        if (Graphics.HasDevice && World.Host.IsRealTime)
            Running().waiting.Add((Task.Run(Measure), Take));
        else if (Graphics.HasDevice)
            Take(Measure());
        return new Sprite(texture);
    }

    protected override void OnStep()
    {
        int next = waiting.FindIndex(static order => order.Measuring.IsCompleted);
        if (next < 0 || !SpareTime.Take())
            return;
        (Task<View> measuring, Action<View> take) = waiting[next];
        waiting.RemoveAt(next);
        take(measuring.Result);
    }

    protected override void OnDestroy() => instance = null;

    private static Studio Running()
    {
        if (instance == null)
        {
            instance = new SceneObject(nameof(Studio)).Add<Studio>();
            instance.Object.Enter().KeepAcrossScenes();
        }
        return instance;
    }

    private readonly record struct View(Vector3 Eye, Vector3 Middle)
    {
        /// <summary>What is nearer than the middle looks larger, so each point has a say in how far away the eye is.</summary>
        public static View Of(Vector3[] points, float leastSize)
        {
            Bounds box = points.Aggregate(Bounds.Empty, static (bounds, point) => bounds.Including(point));
            Vector3 middle = (box.Min + box.Max) / 2;
            float slope = MathF.Tan(float.DegreesToRadians(FieldOfView / 2));
            float away = points.Max(point =>
                MathF.Max(MathF.Abs(point.X - middle.X), MathF.Abs(point.Y - middle.Y)) * Margin / slope - (point.Z - middle.Z)
            );
            return new View(middle - Vector3.UnitZ * MathF.Max(away, leastSize / 2 / slope), middle);
        }
    }
}
