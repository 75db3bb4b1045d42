/*
 * Configure hands the record to the video view or the image view, activates that one, and releases
 * and deactivates the other. The two active fields remember which view was put to use, so Release
 * reaches just that one. A release can be repeated, since it clears both fields.
 */
namespace CorvaneVantorSDK;

/// <summary>Shows a record's film if it has one, else its picture.</summary>
public class VantorMediaView : VantorMediaViewBase
{
    public VantorVideoViewBase? _videoView;
    public VantorImageViewBase? _imageView;

    /// <summary>
    /// At most one of these two is set once Configure has run.
    /// </summary>
    private VantorVideoViewBase? _activeVideoView;
    private VantorImageViewBase? _activeImageView;

    public override void Configure(VantorMediaContainer data)
    {
        ArgumentNullException.ThrowIfNull(data);
        if (data.hasVideoMedia)
            ConfigureVideo(data);
        else
            ConfigureImage(data);
    }

    public override void Release()
    {
        ReleaseVideo();
        ReleaseImage();
    }

    protected virtual void ConfigureVideo(VantorMediaContainer data)
    {
        // Set before the view is configured, so that a later Release finds it.
        _activeVideoView = _videoView;
        _videoView.Live()?.Object.Active = true;
        _videoView.Live()?.Configure(data);
        ReleaseImage();
        _imageView.Live()?.Object.Active = false;
    }

    protected virtual void ConfigureImage(VantorMediaContainer data)
    {
        // The film is let go before its object is deactivated and the picture takes over.
        ReleaseVideo();
        _videoView.Live()?.Object.Active = false;
        _activeImageView = _imageView;
        _imageView.Live()?.Object.Active = true;
        _imageView.Live()?.Configure(data);
    }

    private void ReleaseVideo()
    {
        _activeVideoView.Live()?.Release();
        _activeVideoView = null;
    }

    private void ReleaseImage()
    {
        _activeImageView.Live()?.Release();
        _activeImageView = null;
    }
}
