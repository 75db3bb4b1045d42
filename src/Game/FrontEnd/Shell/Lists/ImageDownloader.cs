/*
 * Downloads a picture in a routine that looks at the request once a frame, decodes the bytes into
 * a sprite, shows it in place of the spinner and then reports to the caller. The downloaded flag
 * decides which of the two shows when the component is enabled again.
 */
namespace FE;

/// <summary>Fetches a picture into its image, with a spinner meanwhile.</summary>
public sealed class ImageDownloader : Component
{
    /// <summary>
    /// Larger pictures are cropped, not scaled: one of 1200 × 500 gives a sprite of its first 960 ×
    /// 500 pixels.
    /// </summary>
    private const int MOST_WIDTH = 960;
    private const int MOST_HEIGHT = 540;

    public Image? image;
    public SceneObject spinner = null!;

    public bool downloaded { get; private set; }

    /// <param name="url">Where the picture is.</param>
    /// <param name="done">Told whether it failed, and otherwise the sprite.</param>
    public void StartDownloadFromUrl(string url, Action<bool, Sprite?>? done) => StartRoutine(Download(url, done));

    protected override void OnEnable()
    {
        image.Live()?.Object.Active = downloaded;
        spinner.Active = !downloaded;
    }

    private static Sprite? Decode(HttpFetch request)
    {
        var texture = new Texture(2, 2);
        if (request.Error == "" && texture.Load(request.Bytes))
            return new Sprite(texture, new Rect(0, 0, Math.Min(texture.Width, MOST_WIDTH), Math.Min(texture.Height, MOST_HEIGHT)));
        Debug.LogError(request.Error != "" ? request.Error : "The download is not a picture");
        return null;
    }

    private IEnumerator Download(string url, Action<bool, Sprite?>? done)
    {
        using HttpFetch request = new HttpFetch(url).Start();
        while (!request.IsDone)
            yield return null;

        Sprite? sprite = Decode(request);
        spinner.Active = false;
        // A success is kept, so a later failure leaves the earlier picture in place.
        downloaded |= sprite != null;
        if (image != null && sprite != null)
            (image.Sprite, image.Object.Active) = (sprite, true);
        done?.Invoke(sprite == null, sprite);
    }
}
