namespace Content.Screens;

/// <summary>Turns one thing slowly, standing on this object's place. A new one pops up as soon as its mesh is made.</summary>
public sealed class Turntable : Component
{
    private const float DegreesASecond = 20;
    private const float FirstYaw = 150;

    // Rifles are long and thin, and may be so much longer than other things are high.
    private const float Length = 1.7f;

    // The share of a rifle's height at which its rest ends, inside the stock and the barrel.
    private const float RestHeight = 0.55f;

    private SceneObject? shown;
    private string? shownIcon;

    /// <summary>What stands on it, by its icon in the tables; none leaves it empty.</summary>
    public string? Icon { get; set; }

    /// <summary>In metres.</summary>
    public float Height { get; set; } = 1.4f;

    /// <summary>Two brass posts, one metre high.</summary>
    private Mesh Rest => field.Live() ?? (field = MeshBuilder.Mesh("rifle rest", new Bounds(new(-1), new(1)), m =>
            {
                foreach (float z in (float[])[-0.5f, 0.42f])
                {
                    m.Paint(Gadgets.Paints.Brass, 0.9f)
                        .Lathe(new(0, 0, z), 16, (0.12f, 0), (0.11f, 0.03f), (0.03f, 0.06f), (0.018f, 0.12f), (0.018f, 1), (0, 1));
                }
            }));

    protected override void OnDisable() => shownIcon = null;

    protected override void OnLateStep()
    {
        if (shownIcon != Icon)
        {
            StopAllRoutines();
            shown.Live()?.Destroy();
            if (Things.Make(shownIcon = Icon).Live() is { } thing)
                StartRoutine(Present(thing));
        }
        shown.Live()?.LocalRotation *= Rotations.Yaw(DegreesASecond * Clock.UnscaledDelta);
    }

    private IEnumerator Present(SceneObject thing)
    {
        Mesh mesh = thing.Get<MeshRenderer>()!.Mesh!;
        Bounds box = mesh.Bounds;
        if (Graphics.HasDevice)
        {
            Task<Bounds> measuring = Task.Run(() =>
                mesh.Vertices.Aggregate(Bounds.Empty, (bounds, vertex) => bounds.Including(vertex.Position))
            );
            while (World.Host.IsRealTime && !measuring.IsCompleted)
                yield return null;
            box = measuring.Result;
        }

        Vector3 size = box.Max - box.Min;
        bool isLong = size.Z > 2 * size.Y;
        float scale = Height / MathF.Max(size.Y, MathF.Max(size.X, size.Z) / (isLong ? Length : 1));
        float lift = (Height - size.Y * scale) * (isLong ? 0.5f : 0);
        thing.LocalScale = new Vector3(scale);
        thing.LocalPosition = Vector3.UnitY * lift - new Vector3(box.Min.X + size.X / 2, box.Min.Y, box.Min.Z + size.Z / 2) * scale;
        shown = Object.AddChild("Turned");
        shown.AddChild(thing);
        if (isLong)
        {
            var rest = new SceneObject("Rest") { LocalScale = new Vector3(1, lift + size.Y * scale * RestHeight, 1) };
            shown.AddChild(rest.Add(new MeshRenderer { Mesh = Rest }).Object);
        }
        (shown.LocalRotation, shown.LocalScale) = (Rotations.Yaw(isLong ? 70 : FirstYaw), new Vector3(0.6f));
        shown.ScaleTo(1, Theme.Normal).Eased(Ease.OutBack);
    }
}
