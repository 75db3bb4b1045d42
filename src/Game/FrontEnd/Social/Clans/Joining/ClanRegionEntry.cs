/*
 * Serves both as a row in a list of regions and as the template for those rows. Fill clones it for
 * each region key and Configure gives the clone its key and texts. A row does not know which other
 * row is selected, so the caller keeps the row that Fill or TakeSelectionFrom returns and passes
 * it in at the next click.
 */
using FE;

namespace Heist;

/// <summary>A region to choose.</summary>
public sealed class ClanRegionEntry : Component
{
    public SceneObject selectedInfo = null!;
    public SceneObject unselectedInfo = null!;
    public Label selectedRegionName = null!;
    public Label unselectedRegionName = null!;

    public string region { get; private set; } = "";

    public void Configure(string regionKey)
    {
        region = regionKey;
        selectedRegionName.Text = unselectedRegionName.Text = TextHelper.GetClanRegion(regionKey);
        OnSelect(false);
    }

    public void OnSelect(bool selected) => (selectedInfo.Active, unselectedInfo.Active) = (selected, !selected);

    /// <summary>Replaces the list's rows by a copy of this template for each region. Answers the one that is selected.</summary>
    internal ClanRegionEntry? Fill(SceneObject list, string selectedKey)
    {
        list.DestroyChildren();
        list.DetachChildren();
        // Stays null when no key equals selectedKey; then no row is lit.
        ClanRegionEntry? selected = null;
        foreach (string key in TextBible.instance!.GetKeys(TextHelper.ClanRegions))
        {
            ClanRegionEntry row = Object.Clone(list).Get<ClanRegionEntry>()!;
            row.Configure(key);
            if (key == selectedKey)
                selected = row.TakeSelectionFrom(null);
        }
        return selected;
    }

    /// <summary>
    /// The former row goes dark first, so clicking the selected row again leaves it lit. Null is
    /// accepted for a first selection.
    /// </summary>
    internal ClanRegionEntry TakeSelectionFrom(ClanRegionEntry? former)
    {
        former.Live()?.OnSelect(false);
        OnSelect(true);
        return this;
    }
}
