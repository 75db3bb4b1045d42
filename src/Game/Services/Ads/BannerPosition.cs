namespace Ads;

/// <summary>The edge of the window at which a banner lies.</summary>
public enum BannerPosition
{
    Top,
    Bottom,
}
