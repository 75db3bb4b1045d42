/*
 * Registers one tinted icon for each pairing of a title variety with a metal, fifteen in all,
 * under the name that ProfileTitle forms for the pair, so that whoever looks that name up in
 * Resources finds it.
 */
using FE;
using static Heist.Constants;

namespace Content.Screens;

/// <summary>The sign of each kind of title, in each metal.</summary>
internal static class TitleVarieties
{
    private static readonly (TitleVariety Variety, string Icon)[] Signs =
    [
        (TitleVariety.GenericChallenge, "star"),
        (TitleVariety.ThiefChallenge, "boot"),
        (TitleVariety.SniperChallenge, "scope"),
        (TitleVariety.MetaChallenge, "crown"),
        (TitleVariety.Community, "heart"),
    ];

    private static readonly (CommodityQuality Quality, string Colour)[] Metals =
    [
        (CommodityQuality.Bronze, "#D08A52"),
        (CommodityQuality.Silver, "#C4D0E6"),
        (CommodityQuality.Gold, "#FFC23C"),
    ];

    [Recipes]
    private static void Register()
    {
        // The icon is registered as a function, and both loops declare their variables afresh in
        // each pass, so each function keeps its own sign and colour.
        foreach ((TitleVariety variety, string icon) in Signs)
        {
            foreach ((CommodityQuality quality, string colour) in Metals)
                Resources.Register(ProfileTitle.FormTitleVarietyIconName(variety, quality), () => Icons.Tinted(icon, colour));
        }
    }
}
