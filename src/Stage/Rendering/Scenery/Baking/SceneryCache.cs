using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Stage;

/// <summary>Keeps baked sceneries in the cache folder. A file that is stale or damaged is baked anew.</summary>
internal static class SceneryCache
{
    // Whoever wants a file that is being baked waits for it, and does not bake it a second time.
    private static readonly ConcurrentDictionary<string, Lock> InUse = [];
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
        if (scenery.CacheName == null)
            return SceneryBaker.Bake(scenery.Build, scenery.Field, full);

        (string path, byte[] stamp) = FileOf(scenery, full);
        lock (LockOf(path))
            return Read(path, stamp, scenery.Field) ?? BakeAndKeep(scenery, full, path, stamp);
    }

    private static Lock LockOf(string path) => InUse.GetOrAdd(path, static _ => new Lock());

    private static (string Path, byte[] Stamp) FileOf(Scenery scenery, bool full)
    {
        string origin =
            $"{typeof(SceneryCache).Module.ModuleVersionId} {scenery.Build.Method.Module.ModuleVersionId} "
            + $"{scenery.Field.Min} {scenery.Field.Max} {scenery.CacheKey}";
        string path = Path.Combine(Folders.Cache, "scenery", $"{scenery.CacheName}-{(full ? "full" : "simple")}.bin");
        return (path, SHA256.HashData(Encoding.UTF8.GetBytes(origin)));
    }

    private static BakedScenery BakeAndKeep(Scenery scenery, bool full, string path, byte[] stamp)
    {
        var baked = SceneryBaker.Bake(scenery.Build, scenery.Field, full);
        Write(path, stamp, baked);
        return baked;
    }

    private static BakedScenery? Read(string path, byte[] stamp, Bounds field)
    {
        try
        {
            using var file = new BinaryReader(File.OpenRead(path));
            if (!ReadArray<byte>(file).AsSpan().SequenceEqual(stamp))
                return null;

            var baked = new BakedScenery(
                ReadArray<Vertex>(file),
                ReadArray<int>(file),
                ReadArray<SceneryChunk>(file),
                new FloorMap(field, ReadArray<float>(file), ReadArray<uint>(file)),
                ReadArray<Lamp>(file),
                ReadArray<GlowSpot>(file),
                ReadArray<GlowSpot>(file),
                ReadArray<GlowBeam>(file)
            );
            return IsSound(baked) ? baked : null;
        }
        catch (Exception error) when (AtomicFile.IsStorageFailure(error))
        {
            return null;
        }
    }

    /// <summary>Nothing in it may lead the graphics card beyond the end of a buffer.</summary>
    private static bool IsSound(BakedScenery baked) =>
        !baked.Indices.AsSpan().ContainsAnyExceptInRange(0, baked.Vertices.Length - 1)
        && baked.Chunks.All(chunk => chunk.FirstIndex >= 0 && (long)chunk.FirstIndex + chunk.IndexCount <= baked.Indices.Length)
        && baked.Floors is { Heights.Length: FloorMap.Side * FloorMap.Side, Light.Length: FloorMap.Side * FloorMap.Side };

    private static T[] ReadArray<T>(BinaryReader file)
        where T : unmanaged
    {
        int length = file.ReadInt32();
        if (length < 0 || (long)length * Unsafe.SizeOf<T>() > file.BaseStream.Length)
            throw new EndOfStreamException();

        var items = GC.AllocateUninitializedArray<T>(length);
        file.BaseStream.ReadExactly(MemoryMarshal.AsBytes(items.AsSpan()));
        return items;
    }

    private static void Write(string path, byte[] stamp, BakedScenery baked)
    {
        using var bytes = new MemoryStream();
        void Put<T>(T[] items)
            where T : unmanaged
        {
            bytes.Write(BitConverter.GetBytes(items.Length));
            bytes.Write(MemoryMarshal.AsBytes(items.AsSpan()));
        }

        Put(stamp);
        Put(baked.Vertices);
        Put(baked.Indices);
        Put(baked.Chunks);
        Put(baked.Floors.Heights);
        Put(baked.Floors.Light);
        Put(baked.Lamps);
        Put(baked.Glows);
        Put(baked.Halos);
        Put(baked.Beams);
        try
        {
            AtomicFile.Write(path, bytes.GetBuffer().AsSpan(0, (int)bytes.Length));
        }
        catch (Exception error) when (AtomicFile.IsStorageFailure(error))
        {
            Log.Warning($"The scenery could not be kept in {path}: {error.Message}");
        }
    }
}
