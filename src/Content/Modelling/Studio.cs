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

    private readonly List<(Task<Bounds> Measuring, Action<Bounds> Take)> waiting = [];

    /// <summary>Looks along z at the turned mesh, from as near as shows all of it and at least <paramref name="leastSize"/> metres.</summary>
    public static Sprite Picture(string name, Mesh mesh, Material? material, Quaternion turn, float leastSize = 0)
    {
        var texture = new Texture(Pixels, Pixels) { Name = name, Mips = true };
        Bounds Measure() => mesh.Vertices.Aggregate(Bounds.Empty, (bounds, vertex) => bounds.Including(turn * vertex.Position));
        void Take(Bounds box)
        {
            var room = new SceneObject(name);
            room.AddChild("Model").Add(new MeshRenderer { Mesh = mesh, Material = material }).Object.LocalRotation = turn;
            (Vector3 middle, Vector3 size) = ((box.Min + box.Max) / 2, box.Max - box.Min);
            float shown = MathF.Max(leastSize, MathF.Max(size.X, size.Y) * Margin);
            Vector3 eye = middle - Vector3.UnitZ * (shown / 2 / MathF.Tan(float.DegreesToRadians(FieldOfView / 2)));
            texture.Resize(Pixels, Pixels, Portrait.Take(room, eye, middle, FieldOfView, Pixels, Pixels).Pixels);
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
        (Task<Bounds> measuring, Action<Bounds> take) = waiting[next];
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
}
