namespace Heist;

public static partial class Constants
{
    /// <summary>Milliseconds between two gifts for the hub's video.</summary>
    public const long MAIN_VIDEO_PAUSE = 4 * TimeSpan.MillisecondsPerHour;

    /// <summary>Milliseconds between two questions whether there is one: without it the hub would ask every second.</summary>
    public const long MAIN_VIDEO_QUESTION_PAUSE = TimeSpan.MillisecondsPerMinute;

    private static Dictionary<string, InterstitialDef> _adsInterstitials = [];
    private static Dictionary<string, RewardedVideoDef> _adsRewardedVideos = [];
    private static Dictionary<string, BannerDef> _adsBanners = [];
    private static List<AdConfig> _adConfigs = [];

    public static void LoadVideoAds()
    {
        LoadDefs("adsinterstitials", out _adsInterstitials);
        LoadDefs("adsoptinvideos", out _adsRewardedVideos);
        LoadDefs("adsbanners", out _adsBanners);
        AdsConstants.Load();
    }

    public static void LoadAdConfigs() => LoadDefs("ad_config", out _adConfigs);

    public static AdConfig? FindAdConfig(HouseAdDefinition ad) =>
        _adConfigs.Find(row => !string.IsNullOrEmpty(row.Key) && ad.imageUrl.EndsWith(row.Key, StringComparison.Ordinal));
}
