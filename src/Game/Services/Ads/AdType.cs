namespace Ads;

/// <summary>The kinds of advert.</summary>
public enum AdType
{
    RewardedVideo,
    Interstitial,
    Offerwall,
    Banner,
}
