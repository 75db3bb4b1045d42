/*
 * Turns one inbox message into a popup with the final standing and a row of reward cells. Setup
 * hides all cells, reads the standing from the message text, then walks the item list and lights
 * the cell that fits each item. The cells pop in one after another, because each animated one
 * takes its delay from a shared counter that Setup resets. HideCells plays the way out for those
 * that were lit.
 */
using FE;

namespace Heist;

/// <summary>Where the player ended a season, and what waits for him in the inbox.</summary>
public sealed class SeasonGiftPopup : BasicPopup
{
    private const float FirstCellDelay = 1.2f;
    private const int UnknownCustomers = 2;
    private const int UnknownPlace = -1;
    private const int LastOfPodium = 3;

    public RankSeasonBadge rankSeasonBadgeTemplate = null!;
    public SceneObject rankSeasonBadgeLocator = null!;
    public Label rankSeasonRank = null!;
    public Colour topThreeColor;
    public Colour belowThreeColor;
    public SceneObject cashObj = null!;
    public SceneObject goldObj = null!;
    public SceneObject maskObj = null!;

    /// <summary>For a bag too: no place wins both.</summary>
    public SceneObject rifleObj = null!;
    public Label cashAmount = null!;
    public Label goldAmount = null!;
    public Label maskName = null!;
    public Label rifleName = null!;
    public Image mask = null!;
    public Image rifle = null!;

    /// <summary>Seconds between two cells.</summary>
    public float timing_gap = 0.1f;

    private RankSeasonBadge? rankSeasonBadge;
    /// <summary>
    /// The delay for the next cell, in seconds from Setup. It grows as cells are shown.
    /// </summary>
    private float timing_count;

    private SceneObject[] RewardCells => [cashObj, goldObj, maskObj, rifleObj];

    /// <param name="message">Its text is "season:customers:place".</param>
    /// <param name="callback">Called when the popup has gone.</param>
    public void Setup(InboxMessage message, Action? callback)
    {
        Setup(callback);
        // Cells from an earlier message would otherwise stay lit beside the new ones.
        foreach (SceneObject cell in RewardCells)
            cell.Active = false;
        timing_count = FirstCellDelay;

        // "7:120:3" gives 120 customers and place "3"; the season is skipped and further fields
        // are ignored. With no text or fewer than three fields the fallback below applies, while a
        // customer field that is no number falls back alone.
        if (message.Text?.Split(':') is [_, var customers, var place, ..])
            ShowStanding(NumberIn(customers) ?? UnknownCustomers, place);
        else
            ShowStanding(UnknownCustomers, "???");
        foreach ((string id, int amount) in message.RawItemList)
            ShowReward(id, amount);
    }

    public void HideCells()
    {
        foreach (SceneObject cell in RewardCells.Where(cell => cell.Active))
            cell.Get<SeasonGiftPopupAnimCell>()?.Hide();
    }

    private static int? NumberIn(string text) => Cells.TryInt(text, out int number) ? number : null;

    private void ShowStanding(int customers, string placeText)
    {
        Constants.PlayerRank rank = Constants.PlayerRanks[Constants.ComputePlayerRankIndex(customers)];
        // The badge is created once and reused by later calls, so that badges don't pile up in the
        // locator.
        rankSeasonBadge = rankSeasonBadge.Live() ?? rankSeasonBadgeTemplate.PlacedIn(rankSeasonBadgeLocator);
        rankSeasonBadge.Configure(rank.iconBase, rank.iconStars);

        // Text that is no number, such as "???", becomes -1. That is outside 1 to 3, so the text
        // itself goes into the "place_nth" phrase.
        int place = NumberIn(placeText) ?? UnknownPlace;
        rankSeasonRank.Text = place is >= 1 and <= LastOfPodium
            ? RankingParts.PlaceName(place)
            : TextHelper.FormatLeaderboardsText("place_nth", placeText);
        rankSeasonRank.Colour = place > LastOfPodium ? belowThreeColor : topThreeColor;

        // Only the elite have a place.
        rankSeasonRank.Object.Active = placeText != "";
    }

    private void ShowReward(string id, int amount)
    {
        // The product type is tried before the plain ids "cash" and "gold". An item that matches
        // none of them is passed over without a cell.
        Constants.Commodity? commodity = Constants.FetchCommodity(id);
        if (commodity?.productType == Constants.ProductType.Mask)
            ShowThing(maskObj, mask, maskName, commodity);
        else if (commodity?.productType is Constants.ProductType.Rifle or Constants.ProductType.Bag)
            ShowThing(rifleObj, rifle, rifleName, commodity);
        else if (id == "cash")
            ShowCell(cashObj, cashAmount, Constants.FormatPrefixCashFigure(amount));
        else if (id == "gold")
            ShowCell(goldObj, goldAmount, Constants.FormatCurrency(amount));
    }

    private void ShowThing(SceneObject cell, Image picture, Label caption, Constants.Commodity thing)
    {
        ShowCell(cell, caption, thing.name);
        picture.ShowSprite(thing.icon);
    }

    private void ShowCell(SceneObject cell, Label caption, string text)
    {
        (cell.Active, caption.Text) = (true, text);
        // The cell was activated first because enabling it resets its animation, which would undo
        // a delay started earlier. A cell without the component appears at once and uses up no
        // delay.
        if (cell.Get<SeasonGiftPopupAnimCell>() is not { } motion)
            return;
        motion.ShowWithDelay(timing_count);
        // With the default gap the cells start at 1.2, 1.3 and 1.4 seconds, in the order of the
        // item list.
        timing_count += timing_gap;
    }
}
