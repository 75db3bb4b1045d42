/*
 * StartLoading swaps the picture for the spinner, and FinishLoading swaps them back. A null
 * texture ends the spinner as well, so callers can use it for a failed load.
 */
namespace CorvaneVantorSDK;

/// <summary>A picture, or a spinner in its place.</summary>
public class VantorImage : Component
{
    public RawImage? _image;
    public SceneObject? _spinner;

    public virtual void StartLoading()
    {
        _image.Live()?.Object.Active = false;
        _spinner.Live()?.Active = true;
    }

    public virtual void FinishLoading(Texture? texture)
    {
        _image.Live()?.Texture = texture;
        _image.Live()?.Object.Active = true;
        _spinner.Live()?.Active = false;
    }
}
