namespace CorvaneVantorSDK;

/// <summary>One ad: a picture of a campaign, and how long it stays.</summary>
public abstract class VantorInGameAdAssetData
{
    public abstract string? sessionId { get; set; }

    public abstract string? campaignId { get; set; }

    public abstract float displayDurationSeconds { get; set; }

    /// <summary>Takes a reference on the picture, which <see cref="ReleaseTexture"/> gives back. The answer may come inside the call.</summary>
    public abstract void GetTexture(string? cookie, VantorConnect.OnTextureGet? onGet);

    public abstract void PreDownloadTexture();

    public abstract void ReleaseTexture();

    public abstract void ClearCache();

    /// <summary>Whether it is the same ad, though it may come from another reply.</summary>
    public abstract bool Matches(VantorInGameAdAssetData? other);
}
