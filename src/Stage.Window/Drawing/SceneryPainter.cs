using System.Runtime.InteropServices;

namespace Stage.Window;

/// <summary>One scenery on the graphics card, in one quality.</summary>
internal sealed partial class SceneryPainter : IDisposable
{
    /// <summary>The zoom of a camera that sees 44 degrees.</summary>
    private const float UsualZoom = 2.475f;
    private const int MostOnFloors = 3;
    private const int MostOnSolids = 2;

    /// <summary>A halo hangs this much nearer to the eye than its piece, clear of the wall around it.</summary>
    private const float HaloLead = 0.45f;

    /// <summary>As far as lib/dissolve.glsl reaches, in the corner of a picture.</summary>
    private const float DissolveReach = 2.4f;

    private const float LargestRoom = 30;

    private static readonly ShaderTraits[] Kinds = [ShaderTraits.None, ShaderTraits.Dissolving, ShaderTraits.Floor];

    private readonly Workshop workshop;
    private readonly Scenery scenery;
    private readonly VertexArray array = new(VertexArray.MeshFields);
    private readonly SceneryChunk[] chunks;
    private readonly List<float> nearness = [];
    private readonly GlowSpot[] glows;
    private readonly GlowSpot[] halos;
    private readonly GlowBeam[] beams;
    private readonly LampChoice choice = new();
    private readonly List<int> seen = [];
    private readonly List<int> special = [];
    private readonly List<Lamp> shining = [];

    public SceneryPainter(Workshop workshop, Scenery scenery, QualityProfile profile)
    {
        this.workshop = workshop;
        this.scenery = scenery;
        Profile = profile;
        BakedScenery baked = SceneryCache.LoadOrBake(scenery, full: profile.IsFine);
        chunks = baked.Chunks;
        glows = baked.Glows;
        halos = profile.IsFine ? [] : baked.Halos;
        beams = baked.Beams;
        Floors = baked.Floors;
        Lamps = baked.Lamps;
        vertexCount = baked.Vertices.Length;
        steps = Steps(baked);
        groups =
        [
            .. chunks
                .Where(chunk => chunk.Group != 0)
                .GroupBy(chunk => chunk.Group)
                .Select(group => (group.Key, group.Aggregate(Bounds.Empty, (box, chunk) => box.Including(chunk.Box)), true)),
        ];
    }

    /// <summary>How many variants of its shaders there are.</summary>
    public static int Looks => Kinds.Length * (MostOnFloors + 1);

    public QualityProfile Profile { get; }
    public FloorMap Floors { get; }
    public Lamp[] Lamps { get; }

    public bool HasBeenShown { get; set; }

    /// <summary>A place so small is shown without a loading screen, and needs fewer texels than a level for sharper light.</summary>
    public bool IsRoom => MathF.Max(scenery.Field.Size.X, scenery.Field.Size.Z) <= LargestRoom;

    /// <summary>Finds what the picture sees, for <see cref="DrawChunks"/>.</summary>
    public void Look(Picture picture)
    {
        FindSeen(picture);
        FindShining(picture.Eye);
    }

    /// <summary>
    /// Plain chunks come first, as they share the cheapest shader. Wide floors come last: they mostly lie under others.
    /// </summary>
    public void DrawChunks(Picture picture, ShaderTraits traits, bool floors)
    {
        ShaderTraits kind = traits | (floors ? ShaderTraits.Floor : 0);
        special.Clear();
        choice.Begin(default, 0);
        UseShader(kind, 0);
        foreach (int index in seen)
        {
            ref readonly SceneryChunk chunk = ref chunks[index];
            if (chunk.IsFloor != floors)
                continue;

            if (ChooseLamps(picture, chunk) > 0 || (floors ? chunk.Range == ChunkRange.Always : Dissolves(picture, chunk)))
                special.Add(index);
            else
                array.Draw(chunk.FirstIndex, chunk.IndexCount);
        }

        foreach (int index in special)
        {
            ref readonly SceneryChunk chunk = ref chunks[index];
            UseShader(kind | (Dissolves(picture, chunk) ? ShaderTraits.Dissolving : 0), ChooseLamps(picture, chunk));
            array.Draw(chunk.FirstIndex, chunk.IndexCount);
        }
    }

    /// <summary>Draws a triangle in one of its <see cref="Looks"/>.</summary>
    public void WarmUp(int look, ShaderTraits traits)
    {
        UseShader(traits | Kinds[look % Kinds.Length], look / Kinds.Length);
        array.Draw(0, chunks.Length > 0 ? 3 : 0);
    }

    public void AddGlows(Picture picture)
    {
        bool IsSeen(in GlowSpot glow) =>
            scenery.IsShown(glow.Group) && picture.Frustum.Touches(Bounds.Around(glow.Position, new(glow.Radius)));

        foreach (ref readonly GlowSpot glow in glows.AsSpan())
        {
            if (IsSeen(glow))
                picture.Sprites.Add(glow);
        }

        foreach (ref readonly GlowSpot halo in halos.AsSpan())
        {
            if (IsSeen(halo))
                picture.Sprites.Add(halo, HaloLead);
        }

        foreach (GlowBeam beam in beams)
            picture.Sprites.Add(beam);
    }

    public void Dispose()
    {
        scenery.DeviceCopy = null;
        array.Dispose();
        shadow?.Dispose();
        lamplight?.Dispose();
        heights?.Dispose();
        floorLight?.Dispose();
    }

    private void FindSeen(Picture picture)
    {
        seen.Clear();
        nearness.Clear();
        float near = Profile.NearMetres * picture.Projection.M22 / UsualZoom;
        for (int i = 0; i < chunks.Length; i++)
        {
            ref readonly SceneryChunk chunk = ref chunks[i];
            ChunkRange range =
                Vector3.DistanceSquared(picture.Eye, chunk.Cell.NearestPoint(picture.Eye)) < near * near ? ChunkRange.Near : ChunkRange.Far;
            if (
                (chunk.Range == ChunkRange.Always || chunk.Range == range)
                && picture.Frustum.Touches(chunk.Box)
                && scenery.IsShown(chunk.Group)
            )
            {
                seen.Add(i);
                nearness.Add(chunk.IsFloor ? i : Vector3.DistanceSquared(picture.Eye, chunk.Box.Centre));
            }
        }

        // Near things first, so that what they hide is never shaded. Floors keep their order, the highest first.
        CollectionsMarshal.AsSpan(nearness).Sort(CollectionsMarshal.AsSpan(seen));
    }

    /// <summary>The lamps near the eye shine back from baked floors, ever less towards the edge of that reach.</summary>
    private void FindShining(Vector3 eye)
    {
        shining.Clear();
        foreach (Lamp lamp in Lamps)
        {
            float distance = Vector3.Distance(eye, lamp.Position);
            float strength = Profile.IsFine ? 1 : Maths.SmoothStep(Profile.ShineMetres, Profile.ShineMetres * 0.6f, distance);
            if (strength > 0)
                shining.Add(lamp with { Colour = lamp.Colour * strength });
        }
    }

    private static bool Dissolves(Picture picture, in SceneryChunk chunk) =>
        !chunk.IsFloor && !picture.IsParallel && Vector3.Distance(picture.Eye, chunk.Box.NearestPoint(picture.Eye)) < DissolveReach;

    private int ChooseLamps(Picture picture, in SceneryChunk chunk)
    {
        choice.Begin(
            chunk.Box,
            Profile.IsFine ? LampChoice.Most
                : chunk.IsFloor ? MostOnFloors
                : MostOnSolids
        );
        choice.Offer(CollectionsMarshal.AsSpan(picture.Lamps), areLive: true);
        if (Profile.IsFine || chunk.IsGlossy)
            choice.Offer(CollectionsMarshal.AsSpan(shining), areLive: false);
        return choice.Count;
    }

    private void UseShader(ShaderTraits traits, int lampCount)
    {
        (string name, int places) =
            Profile.IsFine ? ("scenery", LampChoice.Most)
            : (traits & ShaderTraits.Floor) != 0 ? ("floor-baked", lampCount)
            : ("scenery-baked", lampCount > 0 ? MostOnSolids : 0);
        choice.HandTo(workshop.Shaders.Get(name, new ShaderVariant(traits, places)).Use(), places);
    }
}
