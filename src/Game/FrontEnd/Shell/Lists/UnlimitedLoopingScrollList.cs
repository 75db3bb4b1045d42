namespace FE;

/// <summary>An endless list with objects only for the items in view.</summary>
public sealed class UnlimitedLoopingScrollList : UnlimitedScrollListBase
{
    public RecyclingList scrollRect = null!;

    /// <param name="position">0 at the top, 1 at the end.</param>
    public void OnScroll(Vector2 position)
    {
        float item = 1f / scrollData.Count;
        if (debugPos != null && debugPos.Object.Active)
            debugPos.Text = $"{position.Y:F} : {item:F}";
        if (position.Y > 1 + PULL * item && scrollRect.Velocity.Y > 0)
            GetMoreData();
    }

    protected override void GenerateItems()
    {
        (scrollRect.Items, scrollRect.TotalCount) = (scrollData, scrollData.Count);
        scrollRect.Refresh();
    }

    protected override void ClearItems() => scrollRect.Clear();
}
