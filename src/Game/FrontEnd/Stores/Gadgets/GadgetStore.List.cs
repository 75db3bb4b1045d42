/*
 * Builds the row of gadgets for the role and the current filter, along with the numbers on the
 * filter buttons. SelectFilter leads the way: it ends the show, drops the selection, has
 * UpdateCommodityList rebuild the list and its starting index, and then refills the cells.
 * GetGadgetData wraps each index around that list, so with five gadgets index -1 gives number 4
 * and index 5 gives number 0. SwitchToFilterOf picks a filter under which a given gadget is
 * listed.
 */
namespace Heist;

// Which gadgets the carousel holds, and in which order.
public sealed partial class GadgetStore
{
    /// <summary>In the order of the buttons.</summary>
    public GadgetFilter[] thiefFilters = [];
    public GadgetFilter[] sniperFilters = [];
    public GadgetFilter defaultThiefFilter = GadgetFilter.status;
    public GadgetFilter defaultSniperFilter = GadgetFilter.ammo;
    public GadgetFilterButton[] gadgetFilterButtons = [];

    /// <summary>First levels.</summary>
    private readonly List<GadgetData> gadgetDataList = [];

    /// <summary>How many of the role's gadgets, listed or not, can be unlocked or upgraded now.</summary>
    private readonly Dictionary<GadgetFilter, int> upgradableCounts = [];
    private GadgetFilter currentFilter;
    /// <summary>
    /// False holds for a single SelectFilter call, which sets it back to true.
    /// </summary>
    private bool clearSelected = true;
    private GadgetData? tutorialGadget;

    /// <summary>The list's index at position 0 of the carousel. It changes only together with a refill, or new cells would not continue the row.</summary>
    public int gadgetIndexOffset { get; private set; }

    private GadgetFilter[] filters => isThief ? thiefFilters : sniperFilters;

    private GadgetFilter defaultFilter => isThief ? defaultThiefFilter : defaultSniperFilter;

    /// <summary>The list repeats in both directions. None when it is empty.</summary>
    public GadgetData? GetGadgetData(int index) =>
        gadgetDataList.Count is > 0 and var count ? gadgetDataList[(index % count + count) % count] : null;

    public void SelectFilter(GadgetFilter filter)
    {
        // Comes before the filter changes, because ShowOutcome adds a new unlock to the button of
        // currentFilter.
        CancelUpgradePresentation();
        if (clearSelected)
        {
            SelectCell(null);
            selectedSlot.Live()?.ShowUpgradeFX(false);
            selectedSlot = null;
        }
        (clearSelected, currentFilter) = (true, filter);
        // The list goes first, as it also sets the index from which the refilled cells count.
        UpdateCommodityList();
        RefillCells();
        UpdateContents();
    }

    public void OnSelectTutorialGadget()
    {
        // The field is set before the switch of filter, since RankOf uses it to put this gadget at
        // the front.
        if ((tutorialGadget = FindTutorialGadget()) == null)
            return;
        SwitchToFilterOf(tutorialGadget);
        if (GetGadgetCell(tutorialGadget.GetPlayerInventoryItem()).Live() is not { } cell)
            return;
        // The click makes the cell the target of the carousel and clears the selection; SelectCell
        // then selects it without waiting for the row to arrive.
        OnGadgetCellClicked(cell);
        SelectCell(cell);
    }

    public void UpdateUpgradeBadges()
    {
        foreach ((int i, GadgetFilterButton button) in gadgetFilterButtons.Index())
        {
            GadgetFilter filter = FilterOfButton(i);
            // One more button than the role has filters stands for "any", unless the role lists
            // that itself. With four filters and six buttons, button 4 is "any" and button 5 is
            // hidden.
            button.Object.Active = i < filters.Length || (i == filters.Length && !filters.Contains(filter));
            button.Configure(filter, filter == currentFilter && button.Object.Active, SelectFilter);
            button.CanUpgrade(Math.Max(upgradableCounts.GetValueOrDefault(filter), upgradableCounts.GetValueOrDefault(GadgetFilter.any)));
        }
    }

    public void RemoveGadgetFomUpgradableCounts(GadgetData gadget)
    {
        // A count of 3 becomes 2, while a count of 1 loses its entry and reads as 0. The buttons
        // take up the change at the next UpdateUpgradeBadges.
        if (upgradableCounts.Remove(gadget.filter, out int count) && count > 1)
            upgradableCounts[gadget.filter] = count - 1;
    }

    private static GadgetData? FindTutorialGadget() => Constants.FindGadget(Constants.GameGlobals.thiefTutorialGadget ?? "", 0);

    private GadgetFilter FilterOfButton(int index) => index < filters.Length ? filters[index] : GadgetFilter.any;

    private void SwitchToFilterOf(GadgetData gadget)
    {
        // A gadget for any filter is listed under each of them, so the role's default serves. A
        // filter that the role lacks falls back to "any", which lists everything.
        GadgetFilter wanted = gadget.filter == GadgetFilter.any ? defaultFilter : gadget.filter;
        SelectFilter(filters.Contains(wanted) ? wanted : GadgetFilter.any);
    }

    private void UpdateCommodityList()
    {
        // A series without a level 0 yields null here, and OfType drops it.
        GadgetData[] all =
        [
            .. (isThief ? Constants.Thief.gadgetSeries : Constants.Sniper.gadgetSeries)
                .Values.Select(series => series.levels.GetValueOrDefault(0))
                .OfType<GadgetData>()
                .Where(first => first.available),
        ];
        upgradableCounts.Clear();
        foreach (GadgetData gadget in all.Where(Constants.CanUpgradeGadget))
            upgradableCounts[gadget.filter] = upgradableCounts.GetValueOrDefault(gadget.filter) + 1;

        // A pressed slot goes before the selected cell. Both are null after an ordinary change of
        // filter, and then no gadget gets rank 1.
        string? selected = selectedSlot.Live()?.invItem?.commodity.productID ?? selectedCell.Live()?.gadgetData?.productID;
        gadgetDataList.Clear();
        // The product ID settles equal ranks, so the order is the same at each rebuild and does
        // not depend on the language.
        gadgetDataList.AddRange(
            all.Where(gadget => currentFilter == GadgetFilter.any || gadget.filter == GadgetFilter.any || gadget.filter == currentFilter)
                .OrderBy(gadget => RankOf(gadget, selected))
                .ThenBy(gadget => gadget.productID, StringComparer.Ordinal)
        );
        // FindIndex gives -1 when nothing is selected or the gadget is not listed, and the row
        // then starts at 0, the best rank.
        gadgetIndexOffset = Math.Max(0, gadgetDataList.FindIndex(gadget => gadget.productID == selected));

        int unlocked = gadgetDataList.Count(gadget => gadget.GetPlayerInventoryItem().IsUnlocked);
        foreach ((int i, GadgetFilterButton button) in gadgetFilterButtons.Index())
        {
            if (FilterOfButton(i) == currentFilter)
                button.ConfigureNumUnlocked(unlocked, gadgetDataList.Count);
        }
    }

    /// <summary>
    /// The first match decides: an unlocked gadget that can be upgraded gets 2, not 3.
    /// </summary>
    private int RankOf(GadgetData gadget, string? selected) =>
        gadget.productID == tutorialGadget?.productID ? 0
        : gadget.productID == selected ? 1
        : Constants.CanUpgradeGadget(gadget) ? 2
        : gadget.GetPlayerInventoryItem().IsUnlocked ? 3
        : 4;
}
