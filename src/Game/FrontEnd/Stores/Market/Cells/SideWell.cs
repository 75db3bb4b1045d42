namespace FE;

/// <summary>The ground that goods stand on, in the colours of their theme. Safes twinkle with stars, everything else with dots.</summary>
public sealed class SideWell : Component
{
    public Image wellBase = null!;
    public Image back = null!;
    public Image? staticOverlay;
    public ItemTypeBanner? typeBar;
    public Glitter dots = null!;
    public Glitter stars = null!;
    public Graphic beams = null!;

    public void SetBkgColors(BlackMarketCellColorSet set, int themeId)
    {
        (wellBase.Colour, back.Colour) = (set.sidebanner_base, set.sidebanner_back);
        staticOverlay.Live()?.Colour = set.sidebanner_static_overlay;
        typeBar.Live()?.bar.Colour = set.sidebanner_type_bar;
        typeBar.Live()?.description.Colour = set.sidebanner_type_text;
        stars.Object.Active = themeId >= GreyMarket.FirstSafeTheme;
        dots.Object.Active = !stars.Object.Active;
        stars.Colour = beams.Colour = set.sidebanner_fx;
    }
}
