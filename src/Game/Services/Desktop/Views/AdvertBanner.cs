namespace Ads;

/// <summary>The strip of advertising at the window's upper or lower edge.</summary>
public sealed class AdvertBanner : PlatformView
{
    public SceneObject top = null!;
    public SceneObject bottom = null!;

    public static AdvertBanner Show(BannerPosition position)
    {
        AdvertBanner banner = Open<AdvertBanner>();
        banner.top.Active = position == BannerPosition.Top;
        banner.bottom.Active = position == BannerPosition.Bottom;
        return banner;
    }
}
