/*
 * Ties each mesh, texture and render target to a copy on the graphics card, which the asset refers
 * to and the list here owns. The Of methods and TargetOf make a missing copy, except that a target
 * never drawn into is shown as black, and they renew one whose version differs from its asset's.
 * Each use stamps the copy with the current frame. NextFrame advances that count and looks at a
 * few copies in turn, while Sweep looks at all of them, to free what is unwanted.
 */
using System.Runtime.InteropServices;

namespace Stage.Window;

/// <summary>Brings meshes and textures to the graphics card when they are used, and frees those that nobody holds or shows any more.</summary>
internal sealed class DeviceCopies : IDisposable
{
    /// <summary>
    /// Counted in calls of NextFrame: at 60 a second, 7200 are two minutes.
    /// </summary>
    private const int IdleFrames = 7200;
    /// <summary>
    /// Spreads the search over many frames: with 800 copies, each has its turn about every 100
    /// frames.
    /// </summary>
    private const int LooksPerFrame = 8;
    private const int UvLocation = 6;
    private const int Uv3Location = 7;
    private const int ExactColourLocation = 8;

    private readonly List<DeviceCopy> all = [];
    private int frame;
    private int cursor;

    public VertexArray Of(Mesh mesh)
    {
        MeshCopy copy = Used(mesh.DeviceCopy as MeshCopy ?? Keep(mesh, new MeshCopy(mesh)));
        if (copy.Version != mesh.Version)
            copy.Fill(mesh);
        return copy.Array;
    }

    public GlTexture Of(Texture texture)
    {
        var target = texture as RenderTexture;

        // Making room for a target here would unbind the one that is being drawn into.
        if (target != null && target.DeviceCopy is null)
            return Of(Texture.Black);

        // A target is taken as it was last drawn; only a plain texture may need its pixels
        // uploaded first.
        GlTexture held = target != null ? Used((TargetCopy)target.DeviceCopy!).Buffer.Texture : Upload(texture);
        held.Sample(texture.Filter, texture.Wrap, texture.Mips && target == null);
        return held;
    }

    /// <summary>A new one starts clear, and is left bound.</summary>
    public FrameBuffer TargetOf(RenderTexture texture)
    {
        // The buffer's size is fixed when it is made, so a changed target needs a new one. The
        // lookup below relies on Dispose having cleared texture.DeviceCopy.
        if (texture.DeviceCopy is TargetCopy stale && stale.Version != texture.Version)
            stale.Dispose();
        texture.Create();
        return Used(texture.DeviceCopy as TargetCopy ?? Keep(texture, new TargetCopy(texture))).Buffer;
    }

    public void NextFrame()
    {
        frame++;
        for (int looks = Math.Min(LooksPerFrame, all.Count); looks > 0; looks--)
        {
            // A look removes one copy at most, and there are no more looks than copies, so the
            // count cannot be zero here: three copies that all go are counted as 3, 2 and 1.
            cursor = (cursor + 1) % all.Count;
            FreeIfUnwanted(cursor);
        }
    }

    public void Sweep()
    {
        // Going backwards, the copy that fills a freed place comes from the end and has been
        // looked at already, so none is missed.
        for (int i = all.Count - 1; i >= 0; i--)
            FreeIfUnwanted(i);
    }

    public void Dispose() => all.ForEach(copy => copy.Dispose());

    private void FreeIfUnwanted(int index)
    {
        DeviceCopy copy = all[index];
        // Idling frees only what can be made again from its asset. A copy disposed of elsewhere,
        // as a stale one is, stays listed until it is found here, and is then disposed of a second
        // time.
        if (!copy.IsDisposed && !copy.IsOrphan && !(copy.CanBeRemade && frame - copy.LastUsedFrame > IdleFrames))
            return;

        copy.Dispose();
        // The last copy fills the gap, which spares moving the others; the order of the list has
        // no meaning.
        all[index] = all[^1];
        all.RemoveAt(all.Count - 1);
    }

    private GlTexture Upload(Texture texture)
    {
        // The card's texture is made for one size, so another size needs a new copy, while new
        // pixels alone only need Fill.
        if (texture.DeviceCopy is TextureCopy stale && (stale.Texture.Width, stale.Texture.Height) != (texture.Width, texture.Height))
            stale.Dispose();
        TextureCopy copy = Used(texture.DeviceCopy as TextureCopy ?? Keep(texture, new TextureCopy(texture)));
        if (copy.Version != texture.Version || texture.Mips && !copy.HasMips)
            copy.Fill(texture);
        // Without readable pixels in the asset nothing could restore the copy, so it must not be
        // freed for idling. This is set at each use, as the asset may have changed.
        copy.IsOnlyCopy = !texture.IsReadable;
        return copy.Texture;
    }

    private T Keep<T>(GraphicsAsset asset, T copy)
        where T : DeviceCopy
    {
        asset.DeviceCopy = copy;
        all.Add(copy);
        return copy;
    }

    /// <summary>
    /// Every copy handed out has to pass through here, or it would count as idle while still in
    /// use.
    /// </summary>
    private T Used<T>(T copy)
        where T : DeviceCopy
    {
        copy.LastUsedFrame = frame;
        return copy;
    }

    private sealed class MeshCopy(Mesh mesh) : DeviceCopy(mesh)
    {
        private GlBuffer? uv;
        private GlBuffer? uv3;
        private GlBuffer? colours;

        public VertexArray Array { get; } = new(VertexArray.MeshFields);

        public void Fill(Mesh source)
        {
            // False for the first fill and true for later ones, as long as the mesh's own versions
            // are not zero.
            bool changes = Version != 0;
            Array.Vertices.Fill<Vertex>(source.Vertices, changes);
            Array.Indices.Fill<int>(source.Indices, changes);
            // A stream is added only once the mesh has data for it. One with fewer entries than
            // there are vertices is left out, since drawing would read past its end.
            if (source.Uv is { } coordinates && coordinates.Length >= source.Vertices.Length)
                (uv ??= Array.AddStream(UvLocation, VertexField.Floats(2))).Fill<Vector2>(coordinates, changes);
            if (source.GetUv(3) is { } further && further.Length >= source.Vertices.Length)
                (uv3 ??= Array.AddStream(Uv3Location, VertexField.Floats(4))).Fill<Vector4>(further, changes);
            if (source.Colours is { } exact && exact.Length >= source.Vertices.Length)
                (colours ??= Array.AddStream(ExactColourLocation, VertexField.Floats(4))).Fill<Colour>(exact, changes);
            Version = source.Version;
        }

        protected override void Free() => Array.Dispose();
    }

    private sealed class TextureCopy(Texture texture) : DeviceCopy(texture)
    {
        public GlTexture Texture { get; } = new(texture.Width, texture.Height, PixelLayout.Colour, texture.Mips);

        public bool HasMips { get; private set; }

        public bool IsOnlyCopy { get; set; }

        public override bool CanBeRemade => !IsOnlyCopy;

        public void Fill(Texture source)
        {
            // Only a blank texture that is not readable goes without this write. Its version is
            // noted all the same, so that it does not come back here at each use.
            if (source.IsReadable || !source.IsBlank)
                Texture.Write<byte>(source.Pixels);
            (Version, HasMips) = (source.Version, source.Mips);
            if (HasMips)
                Texture.WriteMips(MemoryMarshal.Cast<byte, uint>(source.Pixels));
        }

        protected override void Free() => Texture.Dispose();
    }

    private sealed class TargetCopy : DeviceCopy
    {
        public TargetCopy(RenderTexture texture)
            : base(texture)
        {
            Version = texture.Version;
            Buffer = new FrameBuffer(texture.Width, texture.Height, [PixelLayout.Colour]);
            Buffer.Bind();
            RenderState.Clear(Colour.Clear, depth: false);
        }

        public FrameBuffer Buffer { get; }

        /// <summary>
        /// What was drawn into a target exists only on the card, so idling never frees it.
        /// </summary>
        public override bool CanBeRemade => false;

        protected override void Free() => Buffer.Dispose();
    }
}
