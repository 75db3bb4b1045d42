namespace CorvaneVantorSDK;

/// <summary>Borrows a render texture until it is disposed.</summary>
public readonly struct TemporaryRenderTextureScope(int width, int height, int depthBuffer = 0) : IDisposable
{
    public RenderTexture RenderTexture { get; } = RenderTexture.Borrow(width, height, depthBuffer);

    public void Dispose() => RenderTexture.Live()?.GiveBack();
}
