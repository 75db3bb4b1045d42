using System.Collections.Concurrent;

namespace Stage.Window;

internal sealed partial class MeshPainter
{
    /// <summary>The looks that come and go during a round.</summary>
    private static readonly (Shader Shader, bool HasBones, bool IsConcealed)[] RoundLooks =
    [
        (Shader.World, false, false),
        (Shader.Figure, false, false),
        (Shader.Blended, false, false),
        (Shader.Added, false, false),
        (Shader.Figure, true, false),
        (Shader.Heat, true, false),
        (Shader.Frozen, true, false),
        (Shader.Figure, true, true),
    ];

    public static int Looks => RoundLooks.Length;

    /// <summary>Draws a square in one of the <see cref="Looks"/>, with its ink line and its shadow.</summary>
    public void WarmUp(int look)
    {
        (Shader shader, bool hasBones, bool isConcealed) = RoundLooks[look];
        (Mesh square, PropertyBlock properties) = (Mesh.Quad(), new PropertyBlock());
        properties.Set(Concealment, isConcealed ? Vector4.One : Vector4.Zero);
        ShaderFile file = workshop.Shaders.File(shader.Name);
        ISkin? bones = hasBones ? new RestingSkin() : null;
        var item = new Item(square, 0, -1, new Material(shader), file, properties, bones, Matrix4x4.Identity, default) { IsInView = true };
        DrawSurface(item);
        DrawOutline(item, 1);
        if (!profile.IsFine)
            DrawFlatShadow(item, 0);
        square.Destroy();
    }

    /// <summary>Draws once each look that the level has brought along, in view or not, on the first mesh that wears it.</summary>
    public void WarmUpLevel()
    {
        IEnumerable<MeshRenderer> worn = Renderer
            .Running.OfType<MeshRenderer>()
            .Where(each => each.Live() is not SkinnedRenderer && each.Mesh != null && each.Material != null);
        foreach (MeshRenderer renderer in worn.DistinctBy(each => each.Material!.Shader))
        {
            ShaderFile file = workshop.Shaders.File(renderer.Material!.Shader.Name);
            DrawSurface(
                new Item(renderer.Mesh!, Coarsest, -1, renderer.Material, file, renderer.Properties, null, Matrix4x4.Identity, default)
                {
                    IsInView = true,
                }
            );
        }
    }

    /// <summary>Meshes that nobody has seen yet are computed side by side, and their other details in the background.</summary>
    private void ComputeMeshes()
    {
        if (opaque.TrueForAll(static item => item.Mesh.AtLevel(item.Level).IsComputed))
            return;

        Compute([.. opaque.Select(item => item.Mesh.AtLevel(item.Level))], Environment.ProcessorCount);
        if (!picture.IsStill && World.Host.IsRealTime)
            ComputeLater([.. opaque.SelectMany(item => Enumerable.Range(profile.Coarseness, Coarsest).Select(item.Mesh.AtLevel))]);
    }

    /// <summary>On threads of their own: recipes use the pool themselves, and would starve if it were full of their waiting callers.</summary>
    private static void Compute(Mesh[] meshes, int threads)
    {
        var due = new ConcurrentQueue<Mesh>(meshes.Where(mesh => !mesh.IsComputed).Distinct());
        void Work()
        {
            while (due.TryDequeue(out Mesh? mesh))
                _ = mesh.Vertices;
        }

        Task.WaitAll([
            .. Enumerable.Range(0, Math.Min(threads, due.Count)).Select(_ => Task.Factory.StartNew(Work, TaskCreationOptions.LongRunning)),
        ]);
    }

    private static void ComputeLater(Mesh[] meshes) => Task.Factory.StartNew(() => Compute(meshes, 1), TaskCreationOptions.LongRunning);

    private sealed class RestingSkin : ISkin
    {
        public ReadOnlySpan<BodyPart> BoneParts => [];

        public Vector3 Centre => default;

        public ReadOnlySpan<Matrix4x4> BoneMatrices() => new[] { Matrix4x4.Identity };
    }
}
