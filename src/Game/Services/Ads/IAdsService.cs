namespace Ads;

/// <summary>Adverts by the game's own placement names. A show call may report its failure before it returns: listen first.</summary>
public interface IAdsService
{
    AdStateCallback? OnInterstitialStateChanged { get; set; }
    AdStateCallback? OnRewardedVideoStateChanged { get; set; }
    AdStateCallback? OnOfferwallStateChanged { get; set; }

    void Initialize();

    string GetCurrentPlacementForID(AdType type, string id);

    bool IsEnabled();

    bool IsAdAvailable(AdType type);

    bool IsAdPlacementAvailable(AdType type, string id);

    bool IsAdPlacementCapped(AdType type, string id);

    void ShowRewardedVideo(string id);

    bool AreInterstitialsEnabled();

    void LoadInterstitial();

    void ShowInterstitial(string id);

    void ShowOfferwall(string id);

    int GetOfferwallReward();

    void ResetOfferwallReward();

    bool AreBannersEnabled();

    void ShowBanner(string id, BannerPosition position);

    void HideBanner(string id);

    void OnUserAccountSwitched();
}
