/*
 * Fills the gear list and the mod list from what the player may see, and keeps track of the chosen
 * row in each. FillGear and FillMods remember the chosen product's id, configure rows from the
 * top, hide the spare ones and select the product again through OnCellClick. That is also the path
 * of a real click: it clears the badge of something new, and SelectCell then updates the buttons,
 * texts and places. CentreOnCell moves the gear list towards the row that SelectGear left in
 * centerOnCell.
 */
using static Heist.Constants;

namespace FE;

// The two lists, whose rows are reused in order, and what is selected in them.
public sealed partial class BagRifleStore
{
    /// <summary>
    /// The share of the remaining way covered per second. At 10, a frame of 0.02 s covers a fifth
    /// of it, and a frame of 0.1 s or longer covers it all.
    /// </summary>
    private const float CENTRING_RATE = 10;

    public GearCell gearCellTemplate = null!;
    public ModCell modCellTemplate = null!;
    public ScrollView gearScroll = null!;
    public ScrollView modScroll = null!;
    public SceneObject gearContent = null!;
    public SceneObject modContent = null!;
    public SceneObject noMods = null!;
    public Badge newModBadge = null!;

    /// <summary>The rows that wear the badge of something new, with their product ids, and in their order.</summary>
    private readonly Dictionary<Cell, string> newCells = new(30);
    private readonly List<Cell> newGear = new(30);
    private Cell? centerOnCell;
    /// <summary>
    /// The product id that FillGear last treated as equipped.
    /// </summary>
    private string? listedAsEquipped;

    public GearCell? selectedGear { get; private set; }
    public ModCell? selectedMod { get; private set; }

    public void OnCellClick(Cell cell)
    {
        // A row of gear sets this again in SelectGear, whereas a click on a mod ends the centring.
        centerOnCell = null;
        if (newCells.Remove(cell, out string? productID))
        {
            player.SetGadgetSeen(productID, true);
            // Set here before SelectCell runs, because UpdateFilterBadges takes an entry of 0 as
            // something new.
            player.GadgetsSeen?[productID] = 1;
            newGear.Remove(cell);
            cell.HideNewBadge(quick: false);
        }

        bool isModRow = cell.Live() is ModCell;
        if (!isModRow)
            selectedMod = null;
        SelectCell(cell, isModRow);
    }

    private static T RowAt<T>(SceneObject content, int index, T template)
        where T : Cell
    {
        // Callers count up from 0, so existing rows are used first and the template is cloned only
        // past the last one.
        SceneObject row = index < content.Children.Count ? content.Children[index] : template.Object.Clone(content);
        row.Active = true;
        return row.Get<T>()!;
    }

    private static void HideRowsFrom(SceneObject content, int first)
    {
        // Spare rows are kept for the next filling, and still hold what they were last configured
        // with.
        for (int i = first; i < content.Children.Count; i++)
            content.Children[i].Active = false;
    }

    private static bool IsListed(ProductBundle bundle) =>
        bundle.available
        && (bundle.paymentModel != PaymentModel.RewardedHidden || player.GetAvailableItems(bundle.contents.Keys.First()) > 0);

    /// <summary>A selection follows its thing, not its row: rows move up when one before them goes.</summary>
    private void FillGear()
    {
        // The id is taken before any row is configured anew, since the same row may show other
        // gear afterwards.
        string? selected = selectedGear.Live()?.commodity?.productID;
        selectedGear = null;
        listedAsEquipped = equippedGear?.productID;
        noMods.Active = false;
        ForgetNewRows();

        int count = 0;
        foreach (ProductBundle bundle in (bagMode ? BagBundles : RifleBundles).Values.Where(IsListed))
        {
            Commodity gear = bundle.contents.Keys.First();
            bool isEquipped = gear.productID == listedAsEquipped;
            GearCell row = RowAt(gearContent, count++, gearCellTemplate);
            if (gear is UpgradableBag bag)
                row.Configure(bag, bundle, isEquipped);
            else
                row.Configure((UpgradableRifle)gear, bundle, isEquipped);
            // The equipped gear is a fallback until the remembered one turns up. If the equipped
            // row is second and the remembered one fifth, the fifth replaces it; if the remembered
            // one comes first, the equipped one no longer gets in.
            if (gear.productID == selected || (isEquipped && selectedGear == null))
                selectedGear = row;
            MarkIfNew(row);
        }

        HideRowsFrom(gearContent, count);
        bagComparison.Active = rifleComparison.Active = false;
        if (selectedGear != null)
            OnCellClick(selectedGear);
    }

    private void FillMods()
    {
        // As in FillGear, but with no fallback: if the last of the chosen mod has been used, no
        // mod is selected and the gear is described instead.
        string? selected = selectedMod.Live()?.commodity?.productID;
        selectedMod = null;
        ForgetNewRows();

        IEnumerable<Commodity> mods = bagMode
            ? Constants.Thief.bagMods.Values.Where(mod => mod.feVisible)
            : Constants.Sniper.rifleMods.Values.Where(mod => mod.feVisible);
        int count = 0;
        foreach (Commodity mod in mods.Where(mod => player.GetAvailableItems(mod) >= 1))
        {
            ModCell row = RowAt(modContent, count++, modCellTemplate);
            row.Configure(mod);
            row.SetQuantity(player.GetAvailableItems(mod));
            if (mod.productID == selected)
                selectedMod = row;
            MarkIfNew(row);
        }

        HideRowsFrom(modContent, count);
        noMods.Active = count == 0;
        if (selectedMod != null)
            OnCellClick(selectedMod);
        else
            Describe(selectedGear.Live()?.commodity);
    }

    /// <summary>
    /// Hidden rows are passed over because they can still carry the bundle of an earlier filling.
    /// Null when the bundle is not listed.
    /// </summary>
    private GearCell? FindRow(ProductBundle bundle) =>
        gearContent
            .Children.Where(row => row.Active)
            .Select(row => row.Get<GearCell>()!)
            .FirstOrDefault(row => row.productBundle == bundle);

    private void ForgetNewRows()
    {
        newCells.Clear();
        newGear.Clear();
    }

    private void MarkIfNew(Cell row)
    {
        string productID = row.commodity!.productID;
        row.Name = productID;
        // Only an entry of exactly 0 is new. A product without an entry counts as 1, and without
        // the dictionary the comparison is with null, so neither gets a badge.
        if (player.GadgetsSeen?.GetValueOrDefault(productID, 1) != 0)
        {
            row.HideNewBadge(quick: true);
            return;
        }

        // The count is passed before the row is added, so the first new row gets 0 and the second
        // 1.
        row.ShowNewBadge(newGear.Count);
        newCells[row] = productID;
        newGear.Add(row);
    }

    private void SelectCell(Cell c, bool modMode)
    {
        if (modMode)
            SelectMod((ModCell)c);
        else
            SelectGear((GearCell)c);
        // Comes after the old row was deselected. The other way round, choosing the same row twice
        // would leave it unselected.
        c.SetSelected(true);
        Describe(c.commodity);
        CancelEquip();
        UpdateFilterBadges();
    }

    private void SelectMod(ModCell row)
    {
        selectedMod.Live()?.SetSelected(false);
        selectedMod = row;
        equipButton.Interactable = true;
        sellButton2.Interactable = player.GetAvailableItems(row.commodity!) >= 1;
    }

    private void SelectGear(GearCell row)
    {
        selectedGear.Live()?.SetSelected(false);
        centerOnCell = selectedGear = row;

        int held = player.GetAvailableItems(row.commodity!);
        bool isEquipped = row.commodity!.productID == equippedGear?.productID;
        (buyButtonRoot.Active, upgradeButtonRoot.Active) = (held < 1, held > 0);
        equipButton.Interactable = held > 0 && !isEquipped;
        upgradeButton.Interactable = held > 0;
        // The equipped copy cannot be sold: with one held and equipped the button is off, with two
        // it is on. Gear with a base cost of 0 is not sold at all.
        sellButton.Interactable = held > (isEquipped ? 1 : 0) && row.productBundle!.baseCost > 0;
        if (held < 1)
            ShowPrice(row);
        UpdateStats();
        UpdateModSlots();
    }

    private void Describe(Commodity? thing) => (title.Text, description.Text) = (thing?.name ?? "", thing?.description ?? "");

    private void UpdateFilterBadges()
    {
        ProductType modType = bagMode ? ProductType.BagMod : ProductType.RifleMod;
        // Entries cover more than mods, so each unseen one is looked up and its type compared with
        // the mods of the current mode.
        bool hasNewMod = player.GadgetsSeen?.Any(entry => entry.Value == 0 && FetchCommodity(entry.Key)?.productType == modType) ?? false;
        if (hasNewMod && selectedItem != null)
            newModBadge.Show(0);
        else
            newModBadge.Hide(quick: false);
    }

    /// <summary>The list runs downwards. The player's own scrolling ends the way at once.</summary>
    private void CentreOnCell()
    {
        if (centerOnCell == null || !gearScroll.IsRunning)
            return;
        float view = gearScroll.Viewport.Rect.Height;
        float travel = gearScroll.Content.Rect.Height - view;
        if (gearScroll.IsDragging || gearScroll.IsGliding)
            centerOnCell = null;
        // A list that fits its view has no way to travel, and dividing by it would give no usable
        // target.
        if (centerOnCell == null || travel <= 0)
            return;

        // Position 1 is the top and 0 the bottom. With a view of 400 and content of 1000, travel
        // is 600, and a row at Y -500 gives (500 - 200) / 600 = 0.5. A row at -100 falls below 0,
        // is clamped, and gives the top.
        float target = 1 - Maths.Clamp01((-centerOnCell.Object.LocalPosition.Y - view / 2) / travel);
        gearScroll.VerticalPosition += (target - gearScroll.VerticalPosition) * Maths.Clamp01(Clock.Delta * CENTRING_RATE);
        if (MathF.Abs(target - gearScroll.VerticalPosition) <= 0.001f)
            centerOnCell = null;
    }
}
