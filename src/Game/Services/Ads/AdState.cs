namespace Ads;

/// <summary>What became of an advert that was asked for.</summary>
public enum AdState
{
    Open,

    /// <summary>For a rewarded video: the reward was earned, and the screen may claim it.</summary>
    Closed,
    Failed,
    InterstitialReady,
}
