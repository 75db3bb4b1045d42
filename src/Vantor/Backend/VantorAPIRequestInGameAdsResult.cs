namespace CorvaneVantorSDK;

/// <summary>The ads for a scene, and what it takes for one to count as seen.</summary>
/// <param name="ScreenTimeImpressionMinScreenArea">A share of the screen.</param>
/// <param name="ScreenTimeImpressionMaxAngle">In degrees.</param>
public sealed record VantorAPIRequestInGameAdsResult(
    string? UserId,
    string? SessionId,
    List<VantorInGameAdTextureInfoData> TextureInfos,
    double ScreenTimeImpressionMinScreenArea,
    bool ScreenTimeImpressionMaxDistanceEnabled,
    float ScreenTimeImpressionMaxDistance,
    bool ScreenTimeImpressionMaxAngleEnabled,
    float ScreenTimeImpressionMaxAngle
);
