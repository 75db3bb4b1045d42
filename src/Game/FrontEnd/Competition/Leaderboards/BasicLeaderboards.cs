/*
 * Offers four ranking tables behind tabs, opening on the first. ShowTab turns a tab's index into a
 * table name and requests the list, the leaders beside it and the player's card for that table.
 */
using FE;

namespace Heist;

/// <summary>The four tables of all time.</summary>
public sealed class BasicLeaderboards : TabbedLeaderboards
{
    /// <summary>
    /// Entries pair by index with Tabs and ActiveTab: 2 is HeadShots, tabHeadshots and HEADSHOTS.
    /// Reorder all three together.
    /// </summary>
    private static readonly (string Table, EffortIndex Icon)[] Tables =
    [
        ("ThievesContained", EffortIndex.ThievesContained),
        ("CashCareerStolen", EffortIndex.Cash),
        ("HeadShots", EffortIndex.HeadShots),
        ("ThiefEscaped", EffortIndex.ThiefEscaped),
    ];

    public UITab tabTopSnipers = new();
    public UITab tabTopThieves = new();
    public UITab tabHeadshots = new();
    public UITab tabEscapes = new();

    public enum ActiveTab
    {
        TOP_SNIPERS,
        TOP_THEIVES,
        HEADSHOTS,
        ESCAPES,
    }

    protected override UITab[] Tabs => [tabTopSnipers, tabTopThieves, tabHeadshots, tabEscapes];

    public void OnSeasonPressed() => eventListener.OnEvent(Noteable.RequestEliteLeaderboards);

    public void OnClansPressed() => eventListener.OnEvent(Noteable.RequestCartelLeaderboards);

    protected override void PerformInvoke()
    {
        base.PerformInvoke();
        SetActiveTab((int)ActiveTab.TOP_SNIPERS);
    }

    protected override void ShowTab(int t)
    {
        ShowLeaderboard(true, Tables[t].Table);
        UpdateSidebarLeaders(Tables[t].Table);
        nType = Tables[t].Icon;
        // Comes after ShowLeaderboard, which sets the currentSelectedTable that the card's request
        // reads.
        UpdatePlayerCardData();
    }
}
