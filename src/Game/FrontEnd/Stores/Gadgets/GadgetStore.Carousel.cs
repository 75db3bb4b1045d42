/*
 * Brings a cell of the carousel to the middle and selects it. FollowCarousel drives this at each
 * call: while the row is dragged or glides, it drops the selection; otherwise it pulls the cell in
 * centerOnCell inwards, or picks the nearest one when nothing is selected. ComeToRestAt ends the
 * movement and hands the cell to SelectCell, which updates the highlight, the slots and the panel.
 * A click joins the same path by filling centerOnCell.
 */
namespace Heist;

// The cell that comes to rest in the middle is the selected one.
public sealed partial class GadgetStore
{
    public RecyclingList itemScroll = null!;
    public SceneObject itemContainer = null!;
    public float centerTime = 0.5f;
    public float centerSpeed = 10;
    public float minSnapSpeed = 5;

    /// <summary>The frame around the selected cell.</summary>
    public SceneObject highlight = null!;

    private readonly List<GadgetCell> cells = [];
    private GadgetCell? centerOnCell;
    private float currentCenterTime;

    public GadgetCell? selectedCell { get; private set; }

    public void OnGadgetCellClicked(GadgetCell cell)
    {
        (centerOnCell, currentCenterTime) = (cell, 0);
        // The show has to end while the old cell is still selected, since RefreshGadgetInfo reads
        // that cell to bring the panel up to date.
        CancelUpgradePresentation();
        SelectCell(null);
    }

    /// <summary>Of several cells that show the item, the one nearest to the middle.</summary>
    public GadgetCell? GetGadgetCell(InventoryItem? item) =>
        item == null ? null : Cells().Where(cell => cell.invItem == item).MinBy(DistanceOf);

    public void RefillCells()
    {
        foreach (GadgetCell cell in Cells())
            cell.Reset();

        // After the refill that cell stands for another gadget.
        centerOnCell = null;
        itemScroll.Refill();
    }

    public void SelectCell(GadgetCell? cell)
    {
        // Selecting the same cell again also leaves a running slot choice and selectedSlot as they
        // are.
        if (cell == selectedCell)
            return;
        selectedCell.Live()?.SetSelected(false, instant: false);
        selectedCell = cell;
        highlight.Active = cell != null;
        foreach (GadgetEquipSlot slot in equippedGadgets)
        {
            slot.ShowUpgradeFX(
                slot.invItem is { isCoolingDown: false } item
                    && cell != null
                    && item == cell.invItem
                    && Constants.CanUpgradeGadget(cell.gadgetData)
            );
        }

        if (cell != null && cell.gadgetData is { } gadget)
        {
            cell.SetSelected(true, instant: false);
            UpdateGadgetInfo(gadget);
        }
        else
        {
            HideActions();
        }
        CancelEquip();
        selectedSlot = null;
        unlockedGadget = null;
    }

    private static float DistanceOf(GadgetCell cell) => MathF.Abs(cell.GetScrollPos().X);

    /// <summary>Those in use. The list is the same at every call.</summary>
    private List<GadgetCell> Cells()
    {
        // A second call inside a loop over the result would change the list under its enumerator,
        // which throws.
        cells.Clear();
        foreach (SceneObject child in itemContainer.Children)
        {
            if (child.Active && child.Get<GadgetCell>() is { } cell)
                cells.Add(cell);
        }
        return cells;
    }

    private void RefillAround(int listIndex)
    {
        gadgetIndexOffset = listIndex;
        RefillCells();
    }

    private void FollowCarousel()
    {
        if (itemScroll.IsDragging || itemScroll.IsGliding)
        {
            CancelUpgradePresentation();
            SelectCell(null);
            // A drag overrules an earlier click, or the row would jump back to that cell once it
            // is let go.
            centerOnCell = null;
        }
        else if (centerOnCell != null)
        {
            Centre(centerOnCell);
        }
        else if (selectedCell == null && MathF.Abs(itemScroll.Velocity.X) < minSnapSpeed && Cells().MinBy(DistanceOf).Live() is { } nearest)
        {
            // A cell at 0.5 is too far off here and becomes the target; the next call goes to
            // Centre, whose wider limit of 1 accepts it and selects it.
            if (DistanceOf(nearest) <= 0.01f)
                ComeToRestAt(nearest);
            else
                centerOnCell = nearest;
        }
    }

    private void Centre(GadgetCell cell)
    {
        float x = cell.GetScrollPos().X;
        if (MathF.Abs(x) <= 1)
        {
            ComeToRestAt(cell);
            return;
        }

        // The last argument is the share of centerTime that has passed: 0.25 of 0.5 seconds gives
        // 0.5. It is not capped here and goes beyond 1 on a long way.
        itemScroll.Centre(x, centerSpeed, currentCenterTime / centerTime);
        currentCenterTime += Clock.Delta;
    }

    private void ComeToRestAt(GadgetCell cell)
    {
        centerOnCell = null;
        itemScroll.Stop();
        SelectCell(cell);
    }
}
