/*
 * Hands out textures by kind, that is size, format, mipmaps and readability, and takes them back
 * for reuse. Get pops an idle texture from the stack of its kind or, after making room, creates
 * one; Release pushes it back if it still matches its kind. _createdFromPool knows each living
 * texture, in use or idle, while the stacks hold the idle ones alone. AllocatedMemory rises in Get
 * and falls in Destroy by the same TextureBytes, so the count stays balanced.
 */
namespace CorvaneVantorSDK;

public static partial class VantorInGameAds
{
    /// <summary>
    /// Keeps textures that were given back for the next request of their kind. Beyond the pooled limit it frees idle ones, and beyond the
    /// allocated limit it refuses new ones; those in use are never taken away.
    /// </summary>
    public sealed class Texture2DPool
    {
        public const long MB2B = VantorTextureCache.MB2B;

        private readonly Dictionary<Texture, Pool> _createdFromPool = [];
        private readonly Dictionary<Kind, Pool> _poolsDict = [];

        /// <summary>The kind that was asked for longest ago comes first.</summary>
        private readonly List<Pool> _poolsList = [];

        public long AllocatedMemoryLimit { get; private set; } = 256 * MB2B;

        public long PooledMemoryLimit { get; private set; } = 128 * MB2B;

        /// <summary>Of all its textures, in use or idle.</summary>
        public long AllocatedMemory { get; private set; }

        /// <summary>Of the idle ones.</summary>
        public long PooledMemory => _poolsList.Sum(pool => pool.Stack.Count * pool.TextureBytes);

        public Texture? Get(int width, int height, TextureFormat format, bool mipChain, bool isReadable)
        {
            Pool pool = Access(new Kind(new IntSize(width, height), format, mipChain, isReadable));
            string kind = $"({width}x{height}, isReadable:{isReadable})";
            if (pool.Stack.TryPop(out Texture? idle))
            {
                LogIfDebugging($"Using pooled texture {kind}");
                // Neither Release nor Get clears its pixels or its name, so the caller has to
                // overwrite them.
                return idle;
            }

            // Makes room before the new texture is counted. With a pooled limit of 128 MB, 120 MB
            // allocated and 16 MB asked for, idle textures go until 112 MB are left or none is
            // idle.
            DestroyOldTextures(PooledMemoryLimit - pool.TextureBytes);
            if (AllocatedMemory > AllocatedMemoryLimit - pool.TextureBytes)
            {
                Log.Error(
                    $"Failed to allocate {width}x{height} texture. Texture size {MemoryText.Megabytes(pool.TextureBytes)} MB exceeds maximum memory limit. {GetCurrentMemoryString()}."
                );
                return null;
            }

            var texture = new Texture(width, height) { Mips = mipChain };
            AllocatedMemory += pool.TextureBytes;
            LogIfDebugging($"Created new texture {kind} {GetCurrentMemoryString()}");
            if (!isReadable)
                texture.Upload();
            _createdFromPool[texture] = pool;
            return texture;
        }

        /// <summary>A stranger, and one that is idle already, are left alone: else two callers could be handed the same texture.</summary>
        public void Release(Texture texture)
        {
            if (!_createdFromPool.TryGetValue(texture, out Pool? pool) || pool.Stack.Contains(texture))
                return;

            // Size, mipmaps and readability are compared with the pool's kind; the format is not,
            // because the with expression takes it over from that kind.
            if (pool.Kind == pool.Kind with { Size = texture.Size, HasMipChain = texture.Mips, IsReadable = texture.IsReadable })
                pool.Stack.Push(texture);
            else
                Destroy(texture, $"'{texture.Name}' as it was modified and would likely not get reused");
            DestroyOldTextures(PooledMemoryLimit);
        }

        public bool IsCreatedFromPool(Texture texture) => _createdFromPool.ContainsKey(texture);

        /// <summary>
        /// Keeps the pooled limit no higher than the allocated one. From 256 and 128 MB, going to
        /// 200 changes the first alone and frees nothing, while going to 100 lowers both.
        /// </summary>
        public void SetAllocatedMemoryLimit(long value)
        {
            AllocatedMemoryLimit = value;
            if (value < PooledMemoryLimit)
                SetPooledMemoryLimit(value);
        }

        public void SetPooledMemoryLimit(long value)
        {
            if (value > AllocatedMemoryLimit)
                throw new ArgumentException("PooledMemoryLimit must be less than AllocatedMemoryLimit", nameof(value));

            PooledMemoryLimit = value;
            DestroyOldTextures(value);
        }

        public string GetCurrentMemoryString() =>
            $"{MemoryText.Used(AllocatedMemory, AllocatedMemoryLimit)}, {MemoryText.Megabytes(PooledMemory)}/{MemoryText.Megabytes(PooledMemoryLimit)} MB pooled";

        private Pool Access(Kind kind)
        {
            if (!_poolsDict.TryGetValue(kind, out Pool? pool))
                _poolsDict[kind] = pool = new Pool(kind);
            // Removing and adding again moves the pool to the end, which keeps the order that
            // DestroyOldTextures relies on.
            _poolsList.Remove(pool);
            _poolsList.Add(pool);
            return pool;
        }

        /// <summary>
        /// Measures all memory, in use and idle, against the limit but destroys idle textures only,
        /// so the total may stay above it.
        /// </summary>
        private void DestroyOldTextures(long limit)
        {
            foreach (Pool pool in _poolsList)
            {
                while (AllocatedMemory > limit && pool.Stack.TryPop(out Texture? texture))
                    Destroy(texture, $"pooled texture '{texture.Name}' as memory limit was exceeded");
            }
        }

        private void Destroy(Texture texture, string whatAndWhy)
        {
            // Read before the entry is removed, as the entry is what leads to the size.
            AllocatedMemory -= _createdFromPool[texture].TextureBytes;
            _createdFromPool.Remove(texture);
            texture.Destroy();
            LogIfDebugging($"Destroyed {whatAndWhy}. {GetCurrentMemoryString()}");
        }

        private readonly record struct Kind(IntSize Size, TextureFormat Format, bool HasMipChain, bool IsReadable);

        private sealed class Pool(Kind kind)
        {
            public Kind Kind => kind;

            public Stack<Texture> Stack { get; } = [];

            public long TextureBytes { get; } =
                TextureUtils.GetTextureMemorySize(kind.Size.Width, kind.Size.Height, kind.Format, kind.HasMipChain);
        }
    }
}
