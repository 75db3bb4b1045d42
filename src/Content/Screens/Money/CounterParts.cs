/*
 * Extension methods that lay out the frame and the repeated parts of a money screen, without
 * keeping any state. AddCounter comes first and returns the panel, which takes title, footnote and
 * free-money button, and the row, which takes the pack cards.
 */
namespace Content.Screens;

/// <summary>What the cash store and the gold store have alike: a panel with six packs in a row.</summary>
internal static class CounterParts
{
    /// <summary>
    /// Six packs and five gaps of 10 take 1106 of the panel's 1160, so there is little room to
    /// widen them.
    /// </summary>
    public const float PackWidth = 176;

    private const float Width = 1160;

    /// <summary>Where the counters' icons are in the top bar.</summary>
    public static Place CashCounter => Place.TopRight(352, 44, 0, 0);

    public static Place GoldCounter => Place.TopRight(188, 44, 0, 0);

    public static Place Caption => Place.Row(24, 36, 70).Indented(270);

    public static (SceneObject Panel, SceneObject Row) AddCounter(this SceneObject root, float packHeight, Action close)
    {
        // Added before the panel so that it lies beneath; a click on it closes the store, while
        // the panel catches its own clicks.
        root.AddCounterVeil("Outside").OnClick(close);
        // The extra 168 is 92 above the packs and 76 below them for the footnote, so packs of 300
        // give a panel of 468.
        SceneObject panel = root.AddShape("Counter", Place.Middle(0, -36, Width, packHeight + 168), Shapes.Dialog).Catching().Object;
        panel.AddClose(close);
        panel.Sounding("panel-open");
        return (panel, panel.AddRow("Packs", Place.Row(92, packHeight, 20), 10));
    }

    public static SceneObject AddCounterTitle(this SceneObject panel, Words title, string icon)
    {
        SceneObject row = panel.AddRow("Heading", Place.TopLeft(28, 18, 300, 48), 8, Align.Start);
        row.AddIcon(icon, Place.Square(48));
        row.AddLabel(title, default, Theme.Title.Left).Yielding();
        return row;
    }

    public static void AddFootnote(this SceneObject panel, Words text, string icon)
    {
        SceneObject row = panel.AddRow("Footnote", Place.BottomLeft(32, 22, 820, 30), 8, Align.Start);
        row.AddIcon(icon, Place.Square(26), Theme.Mint);
        row.AddLabel(text, default, Theme.Body.Left).Yielding();
    }

    /// <summary>
    /// Returned hidden, so the caller has to keep the object in order to show it.
    /// </summary>
    public static SceneObject AddFreeMoney(this SceneObject panel, Words text, Action open) =>
        panel.AddButton(text, Place.BottomRight(28, 20, 230, 40), Face.Crew, "gift").OnClick(open).Object.Hidden();

    /// <summary>A pack's picture in its glow.</summary>
    public static Image AddPackPicture(this SceneObject card, Place place, Colour glow)
    {
        SceneObject spot = card.AddNode("Display", place);
        // The negative inset lets the rays reach 14 beyond the picture on each side.
        spot.AddRays("Rays", Place.Inset(-14), glow.WithAlpha(0.45f));
        return spot.AddIcon(null, Place.All);
    }

    /// <summary>
    /// At -11 with a height of 23, the tag straddles the card's top edge. It starts hidden.
    /// </summary>
    public static SceneObject AddPackTag(this SceneObject card, Words text, Colour colour) =>
        card.AddTag(text, Place.Top(0, -11, 0, 23), colour).Chip().Hidden();
}
