/*
 * Hands out baked sceneries, from stock if one was prepared and otherwise through Fetch, which
 * goes to the file cache or bakes directly. LoadOrBake does this on the calling thread, while
 * Stock chains the same work behind earlier requests. Read and Write define the layout of the file
 * and must change together.
 */
namespace Stage;

/// <summary>Keeps baked sceneries in the cache folder.</summary>
internal static class SceneryCache
{
    /// <summary>
    /// The tail of the queue; it starts out completed, so the first request need not wait.
    /// </summary>
    private static Task stocking = Task.CompletedTask;

    public static BakedScenery LoadOrBake(Scenery scenery, bool full) => scenery.TakeStock(full) ?? Fetch(scenery, full);

    /// <summary>One at a time, and on a thread of its own: baking uses the pool itself.</summary>
    public static Task<BakedScenery> Stock(Scenery scenery, bool full)
    {
        Task<BakedScenery> next = stocking.ContinueWith(
            _ => Fetch(scenery, full),
            CancellationToken.None,
            TaskContinuationOptions.LongRunning,
            TaskScheduler.Default
        );

        // The queue must not keep the last one's megabytes alive.
        stocking = next.ContinueWith(static _ => { }, TaskContinuationOptions.ExecuteSynchronously);
        return next;
    }

    private static BakedScenery Fetch(Scenery scenery, bool full)
    {
        BakedScenery Bake() => SceneryBaker.Bake(scenery.Build, scenery.Field, full);
        // Without a name nothing is read or written, and each call bakes anew.
        if (scenery.CacheName == null)
            return Bake();

        string path = Path.Combine(Folders.Cache, "scenery", $"{scenery.CacheName}-{(full ? "full" : "simple")}.bin");
        // Changes with the code that holds Build, the field or the key, which tells a file of
        // other ingredients apart.
        string origin = $"{Hashes.OfCode(scenery.Build.Method.Module)} {scenery.Field.Min} {scenery.Field.Max} {scenery.CacheKey}";
        return FileCache.Fetch(path, origin, Bake, file => Read(file, scenery.Field), Write);
    }

    /// <summary>
    /// Arguments are evaluated from left to right, so their order is the order in the file. The
    /// field is not stored but passed in.
    /// </summary>
    private static BakedScenery Read(BinaryReader file, Bounds field) =>
        new(
            file.ReadArray<Vertex>(),
            file.ReadArray<int>(),
            file.ReadArray<SceneryChunk>(),
            new FloorMap(field, file.ReadArray<float>(), file.ReadArray<uint>()),
            file.ReadArray<Lamp>(),
            file.ReadArray<GlowSpot>(),
            file.ReadArray<GlowSpot>(),
            file.ReadArray<GlowBeam>()
        );

    /// <summary>
    /// Glows and halos have the same type, so swapping them here alone would go unnoticed by Read.
    /// </summary>
    private static void Write(BinaryWriter file, BakedScenery baked)
    {
        file.WriteArray(baked.Vertices);
        file.WriteArray(baked.Indices);
        file.WriteArray(baked.Chunks);
        file.WriteArray(baked.Floors.Heights);
        file.WriteArray(baked.Floors.Light);
        file.WriteArray(baked.Lamps);
        file.WriteArray(baked.Glows);
        file.WriteArray(baked.Halos);
        file.WriteArray(baked.Beams);
    }
}
