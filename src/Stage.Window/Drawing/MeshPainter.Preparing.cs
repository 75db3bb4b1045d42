using System.Collections.Concurrent;

namespace Stage.Window;

internal sealed partial class MeshPainter
{
    /// <summary>Draws a square in the looks that come and go during a round, so that the driver does not prepare them in the middle of it.</summary>
    public void WarmUp()
    {
        var (square, skin, hidden) = (Mesh.Quad(), new RestingSkin(), new PropertyBlock());
        hidden.Set(Concealment, Vector4.One);
        void Rehearse(Shader shader, ISkin? bones, PropertyBlock? properties = null)
        {
            var item = new Item(
                square,
                0,
                -1,
                new Material(shader),
                workshop.Shaders.File(shader.Name),
                properties,
                bones,
                Matrix4x4.Identity,
                default
            )
            {
                IsInView = true,
            };
            DrawSurface(item);
            DrawOutline(item, 1);
            if (!profile.IsFine)
                DrawFlatShadow(item, 0);
        }

        foreach (var shader in (Shader[])[Shader.World, Shader.Figure, Shader.Blended, Shader.Added])
            Rehearse(shader, null);
        foreach (var shader in (Shader[])[Shader.Figure, Shader.Heat, Shader.Frozen])
            Rehearse(shader, skin);
        Rehearse(Shader.Figure, skin, hidden);
        square.Destroy();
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
            while (due.TryDequeue(out var mesh))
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
