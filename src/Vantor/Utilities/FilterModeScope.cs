/*
 * Sets a texture's filter and puts the old one back on Dispose, so a using statement limits the
 * change.
 */
namespace CorvaneVantorSDK;

/// <summary>Gives a texture another filter until it is disposed.</summary>
public readonly struct FilterModeScope : IDisposable
{
    private readonly Texture? _texture;
    private readonly TextureFilter _previous;

    public FilterModeScope(Texture? texture, TextureFilter filterMode)
    {
        _texture = texture;
        // The right side is read first, so the old filter is saved before it is replaced.
        if (texture != null)
            (_previous, texture.Filter) = (texture.Filter, filterMode);
    }

    public void Dispose() => _texture.Live()?.Filter = _previous;
}
