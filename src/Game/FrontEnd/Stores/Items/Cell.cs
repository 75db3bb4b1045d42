/*
 * Base of the store rows: it holds the commodity, its icon, the selection mark and the badge for
 * new items.
 */
namespace FE;

/// <summary>A row of a store's list, which shows one commodity.</summary>
public abstract class Cell : Component
{
    public Image icon = null!;
    public SceneObject selected = null!;
    public Badge newBadge = null!;

    private bool _isSelected;

    public Constants.Commodity? commodity { get; set; }

    public bool isSelected => _isSelected;

    /// <summary>
    /// Overrides should call this first, since it sets the commodity they read. It also clears the
    /// selection left on a reused row.
    /// </summary>
    public virtual void Configure(Constants.Commodity c)
    {
        commodity = c;
        LoadSprite(c.icon);
        SetSelected(false);
    }

    public void LoadSprite(string? name) => icon.ShowSprite(name);

    public void SetSelected(bool isSelected) => selected.Active = _isSelected = isSelected;

    public void ShowNewBadge(int delayIndex) => newBadge.Show(delayIndex);

    public void HideNewBadge(bool quick) => newBadge.Hide(quick);
}
