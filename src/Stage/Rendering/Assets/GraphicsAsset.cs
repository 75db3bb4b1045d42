namespace Stage;

/// <summary>An asset of which the graphics card holds a copy.</summary>
public abstract class GraphicsAsset : Asset
{
    /// <summary>Counts changes, so that the device knows when its copy is stale.</summary>
    internal int Version { get; private protected set; } = 1;

    internal IDisposable? DeviceCopy { get; set; }

    protected override void OnDestroy() => DropDeviceCopy();

    private protected void DropDeviceCopy()
    {
        DeviceCopy?.Dispose();
        DeviceCopy = null;
    }
}
