namespace Stage.Window;

/// <summary>What the graphics card holds of one asset. It does not keep the asset alive.</summary>
internal abstract class DeviceCopy(GraphicsAsset asset) : IDisposable
{
    private readonly WeakReference<GraphicsAsset> owner = new(asset);

    public int Version { get; set; }

    public int LastUsedFrame { get; set; }

    public bool IsDisposed { get; private set; }

    public bool IsOrphan => !owner.TryGetTarget(out _);

    /// <summary>Whether the asset holds all that is needed to make it again.</summary>
    public virtual bool CanBeRemade => true;

    public void Dispose()
    {
        if (IsDisposed)
            return;

        IsDisposed = true;
        if (owner.TryGetTarget(out GraphicsAsset? asset))
            asset.DeviceCopy = null;
        Free();
    }

    protected abstract void Free();
}
