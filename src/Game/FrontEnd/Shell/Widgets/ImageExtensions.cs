namespace FE;

public static class ImageExtensions
{
    /// <summary>Has the hub load the sprite. The image is disabled until it is there, and stays so for an unknown name.</summary>
    public static void ShowSprite(this Image image, string? spriteName, Action<Sprite>? onShown = null)
    {
        NamedSprite request = image.Object.GetOrAdd<NamedSprite>();
        request.wanted = string.IsNullOrEmpty(spriteName) ? Core.UnknownSpriteName : spriteName;
        image.Enabled = false;

        // A round has no hub.
        if (Core.instance == null)
            Show(request.wanted, Resources.TryLoad<Sprite>(request.wanted));
        else
            Core.instance.LoadSprite(request.wanted, Show);

        void Show(string name, Sprite? sprite)
        {
            if (image == null || sprite == null || name != request.wanted)
                return;
            (image.Sprite, image.Enabled) = (sprite, true);
            onShown?.Invoke(sprite);
        }
    }

    /// <summary>The same, but without a name the image stays empty, whatever is still on its way to it.</summary>
    public static void ShowSpriteIfAny(this Image image, string? spriteName, Action<Sprite>? onShown = null)
    {
        if (!string.IsNullOrEmpty(spriteName))
        {
            image.ShowSprite(spriteName, onShown);
            return;
        }
        image.Object.Get<NamedSprite>()?.wanted = "";
        image.Enabled = false;
    }
}
