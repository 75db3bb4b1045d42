/*
 * Each Configure ends in the one that takes an id and a getter: it stores the id, shows the
 * spinner and asks for the texture. The answer comes to OnTextureReceived, which compares its
 * cookie with the stored id and then shows the texture or gives it back.
 */
namespace CorvaneVantorSDK;

/// <summary>Shows a record's picture. It holds at most one reference in the texture cache, and gives back at once what comes too late.</summary>
public class VantorImageView : VantorImageViewBase
{
    public VantorImage? _image;
    public AspectFitter? _imageAspectRatioFitter;

    private string? _id;
    private Texture? _texture;

    public override void Configure(VantorMediaContainer data)
    {
        ArgumentNullException.ThrowIfNull(data);
        Configure(data.id, data.GetTexture);
    }

    public override void Configure(VantorCampaignShowcaseData data)
    {
        ArgumentNullException.ThrowIfNull(data);
        Configure(data.id, data.GetTexture);
    }

    public override void Configure(string? id, Action<string?, VantorConnect.OnTextureGet>? getTexture)
    {
        // Stored before the request, so that an answer arriving during the call already matches.
        _id = id;
        _image.Live()?.StartLoading();
        getTexture?.Invoke(id, OnTextureReceived);
    }

    public override void Release()
    {
        // Without this, an answer still on its way would match and be held after the release.
        _id = null;
        Hold(null);
    }

    protected override void OnDestroy() => Release();

    protected virtual void OnTextureReceived(string? cookie, Texture? texture)
    {
        if (!IsAlive || cookie != _id)
        {
            CachedPictures.GiveBack(texture);
            return;
        }

        Hold(texture);
        _image.Live()?.FinishLoading(texture);
        TryMatchTextureAspectRatio(texture);
    }

    protected virtual void TryMatchTextureAspectRatio(Texture? texture) => _imageAspectRatioFitter.Match(texture);

    private void Hold(Texture? texture)
    {
        // The former texture is given back when its successor arrives, not when that is asked for.
        // Each delivery carries its own reference, so this is right even if both are the same
        // texture.
        CachedPictures.GiveBack(_texture);
        _texture = texture;
    }
}
