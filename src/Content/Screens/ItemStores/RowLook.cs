/*
 * Looks at its cell late in each frame, sums up what the row depends on in an Entry and rewrites
 * the texts and colours only when that differs from the Entry shown last. The cell is either a
 * GearCell, with a standing and perhaps a price, or a part, which shows its description.
 */
using FE;
using static Content.Screens.ItemStoreParts;

namespace Content.Screens;

/// <summary>Writes a row's name, grade and standing: in use, owned, its price or the level it waits for.</summary>
public sealed class RowLook : Component
{
    private static readonly string[] Grades = ["TIER_0", "TIER_1", "TIER_2", "TIER_3"];

    /// <summary>
    /// Starts without a thing, so the first commodity always counts as a change.
    /// </summary>
    private Entry shown;

    private enum Standing
    {
        Part,
        InUse,
        Owned,
        TooEarly,
        ForSale,
    }

    public BagRifleStore Store { get; set; } = null!;

    public FE.Cell Cell { get; set; } = null!;

    public Tile Tile { get; set; } = null!;

    public Label Title { get; set; } = null!;

    public Label Grade { get; set; } = null!;

    public Image Emblem { get; set; } = null!;

    public Label Line { get; set; } = null!;

    protected override void OnLateStep()
    {
        var gear = Cell as GearCell;
        Standing standing = StandingOf(gear);
        // Only a row for sale asks for its price; the others carry 0. When a price falls from 500
        // to 400 the entries differ, and the line is written anew.
        var now = new Entry(Cell.commodity, standing, Price: standing == Standing.ForSale ? Store.PriceOf(gear!.productBundle!) : 0);
        if (now == shown || now.Thing is not { } thing)
            return;
        shown = now;

        // Gear is graded by where its tier sprite stands in tierIcon, a part by its quality.
        // Anything above the last grade counts as the last: quality 4 becomes 3.
        int grade = Math.Min(Grades.Length - 1, gear != null ? Array.IndexOf(gear.tierIcon, gear.iconTier.Sprite) : (int)thing.quality);
        (Tile.Quality, Tile.IsGreyed) = (grade, standing == Standing.TooEarly);
        Title.Text = thing.name;
        Grade.Text = Text[Grades[grade]];
        Grade.Colour = Theme.QualityTexts[grade];
        (Line.Text, Line.Colour) = standing switch
        {
            Standing.InUse => (Text["IN_USE"].Text, Theme.Mint),
            Standing.Owned => (Text["OWNED"].Text, Theme.Quiet),
            Standing.TooEarly => (TextHelper.FormatGeneralText("LEVEL_SHORT", thing.minRank), Theme.Dim),
            Standing.ForSale => (BagRifleStore.PriceText(gear!.productBundle!, now.Price), Theme.Text),
            _ => (thing.description, Theme.Quiet),
        };
    }

    /// <summary>
    /// The first match wins, so gear that is both equipped and owned reads as in use.
    /// </summary>
    private static Standing StandingOf(GearCell? gear) =>
        gear == null ? Standing.Part
        : gear.equipped.Active ? Standing.InUse
        : gear.owned.Active ? Standing.Owned
        : BagRifleStore.IsPurchasable(gear) ? Standing.ForSale
        : Standing.TooEarly;

    private readonly record struct Entry(Constants.Commodity? Thing, Standing Standing, int Price);
}
