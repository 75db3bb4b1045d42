using System.Text.Json.Nodes;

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
        campaignId = json.Text("campaign_id");
        displayDurationSeconds = (float)json.Number("display_duration");
        _useTestTexture = json.IsTrue("use_test_texture");
        if (_useTestTexture)
        {
            _testTextureIndex = json.Int("test_texture_index");
            _testTextureSize = new IntSize(json.Int("test_texture_width"), json.Int("test_texture_height"));
            _imageUrl = $"TestTexture_{_testTextureSize.Width}x{_testTextureSize.Height}_{_testTextureIndex}";
        }
        else
        {
            _imageUrl = json.NullableText("asset_image");
        }

        _clickUrl = json.NullableText("click_url");
        _impressionUrls =
        [
            .. json.Field("impression_urls")
                .Elements()
                .Select(url => VantorConnectInternal.ReturnValues.ParseNullable(url.AsText()))
                .OfType<string>(),
        ];
        if (_impressionUrls.Count == 0 && json.NullableText("impression_url") is { } single)
            _impressionUrls.Add(single);
    }

    public override string? sessionId { get; set; }

    public override string? campaignId { get; set; }

    public override float displayDurationSeconds { get; set; }

    private static VantorAssetCache? Cache => VantorConnectInternal.baseInstance.Live()?.assetCache;

    public string? GetImageURL() => _imageUrl;

    public string? GetClickURL() => _clickUrl;

    public List<string> GetImpressionURLs() => _impressionUrls;

    public bool IsTestAsset() => _useTestTexture;

    public override void GetTexture(string? cookie, VantorConnect.OnTextureGet? onGet)
    {
        if (_useTestTexture)
            onGet?.Invoke(cookie, VantorTestInGameAds.GetTestInGameAdTexture(_testTextureSize, _testTextureIndex));
        else if (_imageUrl != null && Cache is { } cache)
            cache.GetTexture(_imageUrl, null, (_, texture) => onGet?.Invoke(cookie, texture));
        else
            onGet?.Invoke(cookie, null);
    }

    public override void PreDownloadTexture()
    {
        if (!_useTestTexture && _imageUrl != null)
            Cache?.PreDownloadTexture(_imageUrl);
    }

    public override void ReleaseTexture() => Cache?.ReleaseTexture(_imageUrl, force: false);

    public override void ClearCache()
    {
        if (!_useTestTexture)
            VantorAssetCache.DeleteTextureFromDiskCache(_imageUrl);
    }

    public override bool Matches(VantorInGameAdAssetData? other) =>
        other is VantorInGameAdAssetDataInternal same && same.campaignId == campaignId && same._imageUrl == _imageUrl;
}
