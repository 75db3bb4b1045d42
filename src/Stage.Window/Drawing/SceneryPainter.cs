using System.Runtime.InteropServices;

namespace Stage.Window;

/// <summary>One scenery on the graphics card, in one quality.</summary>
internal sealed partial class SceneryPainter : IDisposable
{
    /// <summary>The zoom of a camera that sees 44 degrees.</summary>
    private const float UsualZoom = 2.475f;
    private const int MostOnFloors = 3, MostOnSolids = 2;

    /// <summary>A halo hangs this much nearer to the eye than its piece, clear of the wall around it.</summary>
    private const float HaloLead = 0.45f;

    private readonly Workshop workshop;
    private readonly Scenery scenery;
    private readonly VertexArray array = new(VertexArray.MeshFields);
    private readonly SceneryChunk[] chunks;
    private readonly GlowSpot[] glows, halos;
    private readonly GlowBeam[] beams;
    private readonly LampChoice choice = new();
    private readonly List<int> seen = [], lit = [];
    private readonly List<Lamp> shining = [];

    public SceneryPainter(Workshop workshop, Scenery scenery, QualityProfile profile)
    {
        (this.workshop, this.scenery, Profile) = (workshop, scenery, profile);
        var baked = SceneryCache.LoadOrBake(scenery, full: profile.IsFine);
        (chunks, glows, halos, beams) = (baked.Chunks, baked.Glows, profile.IsFine ? [] : baked.Halos, baked.Beams);
        (Floors, Lamps, vertexCount) = (baked.Floors, baked.Lamps, baked.Vertices.Length);
        array.Vertices.Fill<Vertex>(baked.Vertices);
        array.Indices.Fill<int>(baked.Indices);
        lamplight.Write<uint>(Floors.Light);
        heights.Write<float>(Floors.Heights);
        heights.Sample(TextureFilter.Blocky);
        shadow = new ShadowMap(profile.ShadowSide);
        floorLight = profile.IsFine ? null : new FrameBuffer(profile.FloorSide, profile.FloorSide, [PixelLayout.Colour]);
        groups = [.. chunks.Where(chunk => chunk.Group != 0).GroupBy(chunk => chunk.Group)
            .Select(group => (group.Key, group.Aggregate(Bounds.Empty, (box, chunk) => box.Including(chunk.Box)), true))];
    }

    public QualityProfile Profile { get; }
    public FloorMap Floors { get; }
    public Lamp[] Lamps { get; }

    /// <summary><paramref name="traits"/> are those of the target.</summary>
    public void Draw(Picture picture, ShaderTraits traits)
    {
        FindSeen(picture);
        FindShining(picture.Eye);
        DrawChunks(picture, traits, floors: false);
        DrawChunks(picture, traits, floors: true);
    }

    public void AddGlows(Picture picture)
    {
        bool IsSeen(in GlowSpot glow) => scenery.IsShown(glow.Group) && picture.Frustum.Touches(Bounds.Around(glow.Position, new(glow.Radius)));

        foreach (ref readonly var glow in glows.AsSpan())
        {
            if (IsSeen(glow))
                picture.Sprites.Add(glow);
        }

        foreach (ref readonly var halo in halos.AsSpan())
        {
            if (IsSeen(halo))
                picture.Sprites.Add(halo, HaloLead);
        }

        foreach (var beam in beams)
            picture.Sprites.Add(beam);
    }

    public void Dispose()
    {
        scenery.DeviceCopy = null;
        array.Dispose();
        shadow.Dispose();
        lamplight.Dispose();
        heights.Dispose();
        floorLight?.Dispose();
    }

    private void FindSeen(Picture picture)
    {
        seen.Clear();
        float near = Profile.NearMetres * picture.Projection.M22 / UsualZoom;
        for (int i = 0; i < chunks.Length; i++)
        {
            ref readonly var chunk = ref chunks[i];
            var range = Vector3.DistanceSquared(picture.Eye, chunk.Cell.NearestPoint(picture.Eye)) < near * near ? ChunkRange.Near : ChunkRange.Far;
            if ((chunk.Range == ChunkRange.Always || chunk.Range == range) && picture.Frustum.Touches(chunk.Box) && scenery.IsShown(chunk.Group))
                seen.Add(i);
        }
    }

    /// <summary>The lamps near the eye shine back from baked floors, ever less towards the edge of that reach.</summary>
    private void FindShining(Vector3 eye)
    {
        shining.Clear();
        foreach (var lamp in Lamps)
        {
            float strength = Profile.IsFine ? 1 : Maths.SmoothStep(Profile.ShineMetres, Profile.ShineMetres * 0.6f, Vector3.Distance(eye, lamp.Position));
            if (strength > 0)
                shining.Add(lamp with { Colour = lamp.Colour * strength });
        }
    }

    /// <summary>
    /// Chunks that no lamp reaches come first, as they share the cheapest shader. Wide floors come last: they mostly lie under others.
    /// </summary>
    private void DrawChunks(Picture picture, ShaderTraits traits, bool floors)
    {
        lit.Clear();
        UseShader(traits, floors, 0);
        foreach (int index in seen)
        {
            if (chunks[index].IsFloor != floors)
                continue;

            if (ChooseLamps(picture, chunks[index]) > 0 || floors && chunks[index].Range == ChunkRange.Always)
                lit.Add(index);
            else
                array.Draw(chunks[index].FirstIndex, chunks[index].IndexCount);
        }

        foreach (int index in lit)
        {
            UseShader(traits, floors, ChooseLamps(picture, chunks[index]));
            array.Draw(chunks[index].FirstIndex, chunks[index].IndexCount);
        }
    }

    private int ChooseLamps(Picture picture, in SceneryChunk chunk)
    {
        choice.Begin(chunk.Box, Profile.IsFine ? LampChoice.Most : chunk.IsFloor ? MostOnFloors : MostOnSolids);
        choice.Offer(CollectionsMarshal.AsSpan(picture.Lamps), areLive: true);
        if (Profile.IsFine || chunk.IsFloor)
            choice.Offer(CollectionsMarshal.AsSpan(shining), areLive: false);
        return choice.Count;
    }

    private void UseShader(ShaderTraits traits, bool floors, int lampCount)
    {
        if (lampCount == 0)
            choice.Begin(default, 0);

        var (name, variant) = Profile.IsFine
            ? ("scenery", new ShaderVariant(traits | (floors ? ShaderTraits.Floor : 0), LampChoice.Most))
            : (floors ? "floor-baked" : "scenery-baked", new ShaderVariant(traits, lampCount));
        choice.HandTo(workshop.Shaders.Get(name, variant).Use(), variant.Lamps);
    }
}
