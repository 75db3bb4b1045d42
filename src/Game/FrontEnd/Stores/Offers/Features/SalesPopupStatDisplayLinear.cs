/*
 * Deals the stats out to a fixed row of lines, in order. With four lines and three stats the last
 * line is hidden; with five stats the fifth is not shown.
 */
namespace FE;

/// <summary>A line for each stat.</summary>
public sealed class SalesPopupStatDisplayLinear : SalesPopupStatDisplay
{
    public SalesPopupStatLineItem[] _displayItems = [];

    public override void Show(List<SalesPopupFeatureItem.StatDisplayItem> stats)
    {
        Object.Active = true;
        foreach ((int i, SalesPopupStatLineItem line) in _displayItems.Index())
        {
            if (i < stats.Count)
                line.Show(stats[i]);
            else
                line.Hide();
        }
    }
}
