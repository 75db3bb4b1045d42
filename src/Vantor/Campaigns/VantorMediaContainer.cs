namespace CorvaneVantorSDK;

/// <summary>A record with a picture or a video. Either is delivered inside the call or on a later frame, and as null when there is none.</summary>
public interface VantorMediaContainer
{
    string? id { get; }
    bool hasImageMedia { get; }
    bool hasVideoMedia { get; }

    /// <summary>Takes a reference on the cached picture, which the caller gives back.</summary>
    void GetTexture(string? cookie, VantorConnect.OnTextureGet? onGet);

    void GetVideoURL(string? cookie, VantorConnect.OnVideoGet? onGet);

    /// <summary>Deletes its files; what is in memory stays.</summary>
    void ClearCache();
}
