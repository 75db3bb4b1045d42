/*
 * Asks the record for its video addresses and hands them to the player component when they come.
 * The id serves as the cookie of the request, so an answer that arrives after another Configure or
 * after Release no longer matches and is dropped.
 */
namespace CorvaneVantorSDK;

/// <summary>Shows a record's film.</summary>
public class VantorVideoView : VantorVideoViewBase
{
    public VantorVideo? _video;

    private string? _id;

    public override void Configure(VantorMediaContainer data)
    {
        ArgumentNullException.ThrowIfNull(data);
        // Stored before the request, so that the comparison also holds if the answer comes at
        // once.
        _id = data.id;
        _video.Live()?.StartLoading();
        data.GetVideoURL(_id, OnVideoURLReceived);
    }

    public override void Release()
    {
        _id = null;
        _video.Live()?.Release();
    }

    protected virtual void OnVideoURLReceived(string? cookie, string? webUrl, string? fileUrl, bool isLooping)
    {
        // The answer lists the web address first, while StartPlayingFromUrl takes the local file
        // first.
        if (IsAlive && Object.ActiveInWorld && cookie == _id)
            _video.Live()?.StartPlayingFromUrl(fileUrl, webUrl, isLooping);
    }
}
