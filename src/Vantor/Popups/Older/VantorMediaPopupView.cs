/*
 * Holds the parts of a view that can show a picture or a video, one root for each, with a shared
 * spinner. The media popup reads them through the short read-only properties, while the public
 * fields hold the actual references.
 */
namespace CorvaneVantorSDK;

/// <summary>A view with room for a picture or a video.</summary>
public class VantorMediaPopupView : VantorPopupView
{
    public SceneObject mediaImageRoot = null!;
    public Image mediaImage = null!;
    public SceneObject mediaVideoRoot = null!;
    public VideoPlayer mediaVideoPlayer = null!;
    public RawImage mediaVideoRenderImage = null!;
    public Image mediaSpinner = null!;

    public SceneObject imageRoot => mediaImageRoot;

    public Image image => mediaImage;

    public SceneObject videoRoot => mediaVideoRoot;

    public VideoPlayer videoPlayer => mediaVideoPlayer;

    public RawImage renderImage => mediaVideoRenderImage;

    public Image spinner => mediaSpinner;
}
