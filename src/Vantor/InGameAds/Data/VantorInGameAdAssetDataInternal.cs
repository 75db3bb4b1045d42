/*
 * Reads one ad from a reply, with its picture, click address and impression addresses. Its
 * constructor settles whether it is a test ad, and the texture methods branch on that: a test ad's
 * picture comes from VantorTestInGameAds, any other through RecordMedia and the asset cache. A
 * receiver that got a cached picture gives it back with ReleaseTexture.
 */
using System.Text.Json.Nodes;
using Keys = CorvaneVantorSDK.VantorConnectInternal.ReturnValueKeys;

namespace CorvaneVantorSDK;

public sealed class VantorInGameAdAssetDataInternal : VantorInGameAdAssetData
{
    private readonly bool _useTestTexture;
    private readonly int _testTextureIndex;
    private readonly IntSize _testTextureSize;
    private readonly string? _imageUrl;
    private readonly string? _clickUrl;
    private readonly List<string> _impressionUrls;

    public VantorInGameAdAssetDataInternal(string? sessionId, JsonNode json)
    {
        ArgumentNullException.ThrowIfNull(json);
        this.sessionId = sessionId;
        campaignId = json.Text(Keys.CampaignId);
        displayDurationSeconds = (float)json.Number(Keys.DisplayDurationSeconds);
        _useTestTexture = json.IsTrue(Keys.UseTestTexture);
        if (_useTestTexture)
        {
            _testTextureIndex = json.Int(Keys.TestTextureIndex);
            _testTextureSize = new IntSize(json.Int(Keys.TestTextureWidth), json.Int(Keys.TestTextureHeight));
            // Not an address but a name that tells test ads apart in Matches: width 320, height 50
            // and index 2 give TestTexture_320x50_2. Downloading and deleting therefore skip test
            // ads.
            _imageUrl = $"TestTexture_{_testTextureSize.Width}x{_testTextureSize.Height}_{_testTextureIndex}";
        }
        else
        {
            _imageUrl = json.NullableText(Keys.AssetImage);
        }

        _clickUrl = json.NullableText(Keys.ClickUrl);
        // Entries that ParseNullable turns into null are dropped by OfType, so the list holds only
        // usable strings.
        _impressionUrls =
        [
            .. json.Field(Keys.ImpressionUrls)
                .Elements()
                .Select(url => VantorConnectInternal.ReturnValues.ParseNullable(url.Text()))
                .OfType<string>(),
        ];
        // The single address counts only when the list gave nothing, so a reply with both does not
        // report one impression twice.
        if (_impressionUrls.Count == 0 && json.NullableText(Keys.ImpressionUrl) is { } single)
            _impressionUrls.Add(single);
    }

    public override string? sessionId { get; set; }

    public override string? campaignId { get; set; }

    public override float displayDurationSeconds { get; set; }

    /// <summary>
    /// Null when no facade is running, in which case preloading and releasing do nothing.
    /// </summary>
    private static VantorAssetCache? Cache => VantorConnectInternal.baseInstance.Live()?.assetCache;

    public string? GetImageURL() => _imageUrl;

    public string? GetClickURL() => _clickUrl;

    public List<string> GetImpressionURLs() => _impressionUrls;

    public bool IsTestAsset() => _useTestTexture;

    public override void GetTexture(string? cookie, VantorConnect.OnTextureGet? onGet)
    {
        if (_useTestTexture)
            onGet?.Invoke(cookie, VantorTestInGameAds.GetTestInGameAdTexture(_testTextureSize, _testTextureIndex));
        else
            RecordMedia.GetTexture(_imageUrl, cookie, onGet, isReleasedByUrl: true);
    }

    public override void PreDownloadTexture()
    {
        if (!_useTestTexture && _imageUrl != null)
            Cache?.PreDownloadTexture(_imageUrl);
    }

    /// <summary>
    /// Goes by address, not by texture, so it also works when the load failed. Call it once for
    /// each GetTexture of a cached picture that had a receiver; without one, no reference was
    /// taken.
    /// </summary>
    public override void ReleaseTexture() => Cache?.ReleaseTexture(_imageUrl, force: false);

    public override void ClearCache()
    {
        if (!_useTestTexture)
            VantorAssetCache.DeleteTextureFromDiskCache(_imageUrl);
    }

    /// <summary>
    /// Compares the campaign and the picture only; session, duration and click address may differ
    /// between replies for the same ad.
    /// </summary>
    public override bool Matches(VantorInGameAdAssetData? other) =>
        other is VantorInGameAdAssetDataInternal same && same.campaignId == campaignId && same._imageUrl == _imageUrl;
}
