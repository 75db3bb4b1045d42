/*
 * Dresses a GadgetCell from its own state and its store's, late in each step. It remembers nothing
 * between steps, so a cell that is given another gadget is right at the next one; without gadget
 * data the last look stays.
 */
namespace Content.Screens;

/// <summary>Gives a gadget's cell the frame and colours of what it shows, and fades it towards the ends of the carousel.</summary>
public sealed class GadgetCellLook : Component
{
    private const float FadeLength = 28;

    private static readonly Shape Filling = Shapes.Filling(Face.Plain);
    private static readonly Shape Full = Shapes.Filling(Face.Go);

    /// <summary>
    /// Indexed by the gadget's rarity value, so the order must follow that enum.
    /// </summary>
    public static IReadOnlyList<Colour> Rarities { get; } = [Theme.Quiet, Theme.Blue.Lighter(0.2f), Theme.Violet.Lighter(0.2f)];

    public GadgetCell Cell { get; set; } = null!;

    public Tile Tile { get; set; } = null!;

    public Group Edge { get; set; } = null!;

    public FE.ChangeSortPosition Order { get; set; } = null!;

    public static void ShowFullness(Image bar) => bar.Shape = bar.FillAmount >= 1 ? Full : Filling;

    protected override void OnLateStep()
    {
        if (Cell.gadgetData is not { } gadget)
            return;
        // The quality is found back from the emblem: its sprite's place in qualitySprites, or -1
        // if it isn't there.
        Tile.Quality = Array.IndexOf(Cell.qualitySprites, Cell.gadgetQuality.Sprite);
        Tile.IsGreyed = Cell.invItem == null;
        Cell.gadgetQuality.Enabled = Cell.invItem != null;
        Cell.rarityText.Colour = Rarities[(int)gadget.rarity];
        ShowFullness(Cell.gadgetBar);

        // The cell is sorted to the top only as the cheer begins, while both glows are still off.
        bool isCheered = Cell.gadgetStore.isPresentingUpgrade && Cell.gadgetStore.selectedCell == Cell;
        // Its cheer reaches over its neighbours.
        if (isCheered && !Cell.celebrateUnlock.Active && !Cell.celebrateUpgrade.Active)
            Order.SortToTop();
        Cell.celebrateUnlock.Active = isCheered && Cell.unlockText.Active;
        Cell.celebrateUpgrade.Active = isCheered && !Cell.unlockText.Active;

        // The distance from the cell's middle to the viewport's edge: at 56 or more the cell is
        // opaque, at 42 half faded, at 28 or less gone.
        float room = Cell.gadgetStore.itemScroll.Viewport.Rect.Width / 2 - MathF.Abs(Cell.GetScrollPos().X);
        Edge.Alpha = Maths.Clamp01(room / FadeLength - 1);
    }
}
